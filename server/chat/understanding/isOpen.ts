import { withoutTime } from "./timeIn.ts";

/** Without a topic these still ask how things stand. */
export const OPEN = /怎么样|如何|好不好|好吗|注意|发生|怎样|好消息|好事|算算|我的命|建议/;

/** Words that ask without saying what about. */
const EMPTY =
  /大概|左右|[以之]前|前(?=[呢行可能吗])|具体|如果|万一|(?:拖|推迟?|改|换|放|定)[到成在]|^那?放|的话|几号(?=呢|好|合适)|哪天(?=最好)|(?<!我.*)最[旺强弱晚早]|比较|比(?=呢)|到底|究竟|其实|然后|现在|合适|适合|顺利?|多久|一[下点些个]|(机会|希望)大?|别的|其他|结果|[我你您他她它自己帮给请问想看算说讲觉得的了吗呢啊吧呀嘛么嗯呃等和那这还也都就又再更最太很会能要应该可以是不有没怎样为什哪个几年月份时候点些好坏差行到成情况]/g;

/** Whether a question names nothing but a time: 那明年怎么样 */
export const isOpen = (text: string): boolean => withoutTime(text).replace(OPEN, "").replace(EMPTY, "") === "";

const NUMBER = "[\\d一二两三四五六七八九十几]+";
/** What people say of days while they choose one: 对方说下周一, 我只有周末有空, 太晚了, 能早点吗, 月底呢 */
const OF_DAYS = new RegExp(
  [
    `初?${NUMBER}(?:[号日]|个?(?:天|周|星期|礼拜))|初${NUMBER}`,
    "(?:春节|过年|(?<!\\d)年|(?<=[节月庆一旦明秋午至宵夕阳]))(?:前后|期间|假期|以?[前后内]|初(?![一-十])|[底末][之以]?前?|[上中下]旬)",
    "好?日子|吉[日利]|黄道|黑道|农历|周末|双休日?|工作日|[哪几]一?天|[这那当]天|提前|推迟|换|[太更][早晚]|[早晚]一?点",
    "早上|上午|中午|下午|晚上",
  ].join("|"),
  "g",
);

/** What may stand beside that: 我爸说3号, 只有周六有空 */
const BESIDE_DAYS = /^.{1,3}说(?!说)|有空|有时间|只有|节|不.{1,2}的话|[来去走办定选挑放]/g;

/** After a wedding 十一月有没有好日子 and 要周末的 ask for one to marry; 十一月哪天适合种树 does not. */
export const wantsAnyDay = (text: string): boolean =>
  [text, withoutTime(text)].some((each) => isOpen(each.replace(OF_DAYS, "").replace(BESIDE_DAYS, "")));

/** Whether it says anything at all of days. */
export const speaksOfDays = (text: string): boolean => wantsAnyDay(text) && text.search(OF_DAYS) >= 0;
