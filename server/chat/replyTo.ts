import { OWN } from "#contract/groups.ts";
import { chartedYear } from "#engines/bazi/index.ts";
import { charted } from "../bazi/readChart.ts";
import { yearAt } from "../readings/moments.ts";
import { type Person, personOf, yearsOld } from "../readings/Person.ts";
import { countRecords, type findRecord } from "../records/recordStore.ts";
import type { Member } from "../Services.ts";
import { settingsOf } from "../settings.ts";
import { messagesFor } from "./askModel.ts";
import { helpBeside } from "./help.ts";
import type { Message } from "./messages.ts";
import { tell } from "./tell.ts";
import { staysHere } from "./understanding/danger.ts";
import type { Understood } from "./understanding/Understood.ts";
import { understand } from "./understanding/understand.ts";

type Found = NonNullable<Awaited<ReturnType<typeof findRecord>>>;

/** What the program says to a question about a record, and the model that may say it better, with what that is given. */
export async function replyTo(asking: Member, found: Found, question: string, before: readonly Message[]) {
  const now = asking.now() + asking.ahead;
  const person = await askedAbout(asking, found);
  const meant = meantBy(before, person, asking.ahead);
  const readAfter = (last: Understood | undefined) => understand(question, last, now, chartedYear(person.chart));
  const asked: Understood = question ? readAfter(meant.at(-1)?.asked) : { topic: "问候" };
  const told = before.map(({ content }) => content).join("\n");
  const tellAs = (taken: Understood) => tell({ ...taken, question }, person, told, now);
  const reply = tellAs(asked);
  const model = question && !staysHere(asked, meant.at(-1)?.asked) ? await chosenModel(asking) : undefined;
  if (!model) return { reply };
  // What was said before may have led astray.
  const alone: Understood = { ...readAfter(undefined), whose: asked.whose };
  const others = [alone, ...(alone.either ?? []), ...(asked.either ?? [])].map(tellAs);
  const asksModel = {
    model,
    messages: messagesFor(question, [...others, reply], person, before.filter(isForModel(meant)), now),
    /** Who helps beside what it answers, if somebody may need it. */
    helpBeside: (answer: string) => helpBeside(answer, { ...asked, told }),
  };
  return { reply, asksModel };
}

/** The language model, if there is one and the member has agreed to it. */
async function chosenModel(asking: Member) {
  const { aiModel } = await settingsOf(asking);
  return asking.languageModel?.host === aiModel ? asking.languageModel : undefined;
}

/** Whoever is younger does not use the app alone. */
const ALONE = 14;

/**
 * The person of a record. Whoever has a single one, and none marked as their own, means themselves. About a small child
 * somebody else asks, also where nobody else is kept, or the child's record was marked as their own by mistake.
 */
async function askedAbout(asking: Member, { tag, record }: Found): Promise<Person> {
  const records = tag === OWN.id ? undefined : await countRecords(asking);
  const birth = charted(record, await settingsOf(asking));
  const isSmall = yearsOld(birth, yearAt(asking.now())) < ALONE;
  const isOwn = !isSmall && (records === undefined || (records.all === 1 && records.own === undefined));
  const person = personOf(birth, isOwn, asking.now());
  return { ...person, isOwnElsewhere: records?.own !== undefined };
}

/** A question of a talk by its key, and what it asked after those before it. */
interface Meant {
  readonly key: string;
  readonly asked: Understood;
}

function meantBy(before: readonly Message[], { chart }: Person, ahead: number): Meant[] {
  const meant: Meant[] = [];
  for (const { type, key, content, created } of before) {
    if (type !== 2) continue;
    meant.push({ key, asked: understand(content, meant.at(-1)?.asked, created + ahead, chartedYear(chart)) });
  }
  return meant;
}

/** Danger stays here, and so does what the program has told of the time of a birth. */
const isForModel = (meant: readonly Meant[]) => {
  const kept = meant
    .filter(({ asked }, i) => staysHere(asked, meant[i - 1]?.asked) || asked.topic === "生辰")
    .map(({ key }) => key);
  return ({ key }: Message) => !kept.includes(key);
};
