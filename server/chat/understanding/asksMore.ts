import { isOpen } from "./isOpen.ts";
import { withoutTime } from "./timeIn.ts";

/** Nothing but a wish to hear more of the same. */
const MORE =
  /^那?[我你]?[该要]?(怎么办(才?好)?|然后|还有|继续|再说说?|再说一遍|(刚才?|前面)说.{1,4}来着|换一?个?说法|(详细|具体|仔细)?(说说|讲讲|展开说?说?)|[说讲](详细|具体|仔细|清楚)(一?[点些])?)(呢|吗|吧|看)?$/;
/** 还有别的办法吗, 那有什么影响 and 除了这些呢 name nothing besides, and 说了没用 wants another way. */
const ANOTHER_WAY =
  /办法|化解|影响|[好坏]处|怎么[办做弄]|具体|详细|除了|[说讲谈试劝做]过?了?[也都]?(没用|不行|不听|不管用)/g;

export function asksMore(text: string): boolean {
  const rest = text.replace(ANOTHER_WAY, "");
  return MORE.test(text) || (rest !== text && withoutTime(rest) === rest && isOpen(rest));
}
