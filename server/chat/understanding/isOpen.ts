import { withoutTime } from "./timeIn.ts";

/** Without a topic these still ask how things stand. */
const OPEN = /怎么样|如何|好不好|好吗|注意|发生|怎样|好消息|好事|算算|我的命|建议/;

/** Words that ask without saying what about. */
const EMPTY =
  /大概|左右|[以之]前|前(?=[呢行可能吗])|具体|如果|万一|(?:拖|推迟?|改|换|放|定)[到成在]|^那?放|的话|几号(?=呢|好|合适)|哪天(?=最好)|(?<!我.*)最[旺强弱晚早]|比较|比(?=呢)|到底|究竟|其实|然后|现在|合适|适合|顺利?|多久|一[下点些个]|(机会|希望)大?|别的|其他|结果|[我你您他她它自己帮给请问想看算说讲觉得的了吗呢啊吧呀嘛么嗯呃等和那这还也都就又再更最太很会能要应该可以是不有没怎样为什哪个几年月份时候点些好坏差行到成情况]/g;

/** Whether a question names nothing but a time: 那明年怎么样 */
export const isOpen = (text: string): boolean => withoutTime(text).replace(OPEN, "").replace(EMPTY, "") === "";

/** 那明年呢 goes on with the last question. */
export const GOES_ON =
  /^那|呢$|^(再|往)*([前后上下早晚过隔]面?[的那]?一|第二|次)个?[年月天日]|^还[有能会要该]|^怎么.{1,2}$|^[能会].{1,2}[吗么]$|^(具体|大概)?[是在]?(哪个月|哪几个月|几月|哪[一几]?天|几号|几点)/;
