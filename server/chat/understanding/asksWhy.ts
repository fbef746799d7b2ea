import { isOpen } from "./isOpen.ts";
import { withoutTime } from "./timeIn.ts";

const WHY = /^[那这]?是?为什么([这那]么.|.{1,2}这个|是[^我你他她]{1,6})?[呢啊]?$/;
/** 怎么会这样 and 你为什么这么说, but neither 为什么是我 nor 为什么明年好 */
const WHY_SO = /^[那你]?(为什么|怎么会)(?!.*[我他她])/;

/** Whoever asks only this wants to know how the last answer came about. */
export function asksWhy(question: string): boolean {
  const text = question.replace(/[？?]/g, "");
  return WHY.test(text) || (WHY_SO.test(text) && withoutTime(text) === text && isOpen(text));
}
