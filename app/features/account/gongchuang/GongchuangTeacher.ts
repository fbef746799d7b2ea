import { textOf } from "../textOf.ts";

/** A co-creation astrologer whom the app thanks. */
export class GongchuangTeacher {
  private constructor(
    readonly name: string,
    readonly desc: string,
  ) {}

  static fromJson = ({ name, desc }: { name?: unknown; desc?: unknown }) =>
    new GongchuangTeacher(textOf(name), textOf(desc));
}
