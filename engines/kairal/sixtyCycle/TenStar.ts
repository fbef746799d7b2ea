import { NameLoop } from "../culture/NameLoop.ts";

/** What one stem is to another: the ten gods. */
export class TenStar extends NameLoop {
  static override readonly names = ["比肩", "劫财", "食神", "伤官", "偏财", "正财", "七杀", "正官", "偏印", "正印"];
}
