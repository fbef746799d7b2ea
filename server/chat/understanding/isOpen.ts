import { withoutTime } from "./timeIn.ts";

/** Without a topic these still ask how things stand. */
const OPEN = /怎么样|如何|好不好|好吗|注意|发生|怎样|好消息|好事|算算|我的命|建议/;

/** Words that ask without saying what about. */
const EMPTY =
  /大概|左右|[以之]前|前(?=[呢行可能吗])|具体|如果|万一|(?:拖|推迟?|改|换|放|定)[到成在]|^那?放|的话|几号(?=呢|好|合适)|哪天(?=最好)|(?<!我.*)最[旺强弱晚早]|比较|比(?=呢)|到底|究竟|其实|然后|现在|合适|适合|顺利?|多久|一[下点些个]|(机会|希望)大?|别的|其他|结果|[我你您他她它自己帮给请问想看算说讲觉得的了吗呢啊吧呀嘛么嗯呃等和那这还也都就又再更最太很会能要应该可以是不有没怎样为什哪个几年月份时候点些好坏差行到成情况]/g;

/** Whether a question names nothing but a time: 那明年怎么样 */
export const isOpen = (text: string): boolean => withoutTime(text).replace(OPEN, "").replace(EMPTY, "") === "";
