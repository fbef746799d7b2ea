import { withoutTime } from "./timeIn.ts";

/** Somebody whose luck others ask about. */
const PEOPLE =
  "儿子|女儿|曾孙|孙子|孙女|外孙女?|老公|丈夫|老婆|妻子|爱人|老伴|对象|男朋友|女朋友|男友|女友|爸妈|父母|爸爸?|妈妈?|父亲|母亲|爷爷|奶奶|外公|外婆|公公|婆婆|岳父|岳母|哥哥?|姐姐?|弟弟?|妹妹?|表[哥姐弟妹]|侄子|侄女|外甥女?|儿媳妇?|媳妇|女婿|舅舅|舅妈|小舅子|叔叔|婶婶|大伯|姑姑|姑妈|阿姨|姨妈|小姨子?|嫂子|姐夫|妹夫|弟媳妇?|闺蜜|死党|朋友|同学|同事";
/** 我老公今年财运怎么样 and 帮我弟看看事业, but neither 我爸要我考公务员 nor 朋友借钱要不要借. */
const OTHERS = new RegExp(
  `^(?:[师兄请想问一下看算那我你们家的啊呀大小二三]|[帮给替](?=.*[看算测])){0,12}(${PEOPLE}|[他她])(?!.*(?:我|要不要|该不该|怎么办|怎么劝))`,
);

/** 那我老公呢, 说说我儿子 and 我问的是我自己 name somebody and ask nothing else, but 我想我妈 does not ask. */
const ONLY_WHO = new RegExp(
  `^(?=.*呢$|.*[问看算说讲聊]|还有)(?:还有|[想要](?=[问算说讲聊])|[师兄请问看算说讲聊一下那对就不是的再先我你们家帮给替大小二三])*?(${PEOPLE}|[他她我])(?:自己|本人)?(?:呢|吧|的)*(?:不是我?(?:${PEOPLE}|[他她我]))?$`,
);
/** Who alone is named: 老公, or 我 in 那我呢, but not in 说说我, which begins anew. */
function onlyWhoIn(text: string): string | undefined {
  const who = ONLY_WHO.exec(text)?.[1];
  return who === "我" && !/呢$|是|我的/.test(text) ? undefined : who;
}
export const namesOnlyWho = (text: string): boolean => onlyWhoIn(withoutTime(text)) !== undefined;

/** 我 as the one who is asked about, as neither in 我女儿 nor in 帮我看看. */
const SELF = new RegExp(`(?<![帮给替跟对让教])我(?!的?(?:家|${PEOPLE}|孩子)|想[问知看])`);
export const speaksOfSelf = (text: string): boolean => SELF.test(text);

/** 老公想买车 tells of somebody and asks nothing about his luck, but 我女朋友也想考 does after one's own. */
const ASKS = /[吗呢看算运命哪几谁会能]|也[想要没]|什么|怎么|如何|(.)[不没]\1/;

/** 我弟想创业 is no plan of one's own, but 老公想买车 is. */
const PLANS = /^.{0,3}(?:想|打算|准备)/;
export const PARTNERS = /老公|丈夫|老婆|妻子|爱人|老伴|对象|[男女]朋?友/;
const hasPlans = (text: string, name: string): boolean =>
  !PARTNERS.test(name) && PLANS.test(text.slice(text.indexOf(name) + name.length));

/** Whose luck a question is about, when it is somebody else's: 爸爸 */
export function whoseIn(text: string): string | undefined {
  const timeless = withoutTime(text);
  const only = onlyWhoIn(timeless);
  if (only === "我") return undefined;
  const name = only ?? OTHERS.exec(timeless)?.[1];
  if (!name) return undefined;
  const isAsked = only || timeless !== text || ASKS.test(text) || /[他她]/.test(name) || hasPlans(text, name);
  return isAsked ? name.replace(/^[^他她]$/, "$&$&") : undefined;
}

/** What others do to whoever asks: 他不承认 and 他靠得住吗 ask nothing about the luck of him who owes money. */
export const WITH_SOMEBODY = ["被骗", "讨债", "借出", "合伙", "同事", "领导"];
