import { NameLoop } from "../culture/NameLoop.ts";

export class Zodiac extends NameLoop {
  static override readonly names = ["鼠", "牛", "虎", "兔", "龙", "蛇", "马", "羊", "猴", "鸡", "狗", "猪"];
}
