import { NameLoop } from "../culture/NameLoop.ts";

/** The twelve stages of growth that a stem passes through on the branches. */
export class Terrain extends NameLoop {
  static override readonly names = ["长生", "沐浴", "冠带", "临官", "帝旺", "衰", "病", "死", "墓", "绝", "胎", "养"];
}
