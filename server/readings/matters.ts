import matterSentences from "./data/matters.json" with { type: "json" };
import type { Topic } from "./topics.ts";

/** Sentences for a time that is good or hard for a matter, and for any. */
interface Matter {
  readonly good?: readonly string[];
  readonly hard?: readonly string[];
  readonly any: readonly string[];
  /** Whether these are the whole answer: the chart has nothing to say of it. */
  readonly whole?: boolean;
  /** Whether it is about somebody else, like a child, of whom the next questions are too. */
  readonly other?: boolean;
  /** Whether it weighs so heavily that nothing else is offered after it, and no model asked. */
  readonly grave?: boolean;
}

const matters = matterSentences as { readonly [Name in Topic]?: Readonly<Record<string, Matter>> };

/** What there is to say to 事业/跳槽, if it is anything but what the chart tells. */
export const matterOf = ({ topic, matter = "" }: { topic: Topic; matter?: string | undefined }): Matter | undefined =>
  matters[topic]?.[matter];
