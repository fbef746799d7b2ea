import { asksWhether } from "../../readings/Talk.ts";

const REQUESTS =
  /[？?呢不]$|吗|行不|问你|^[再请那你]?(?:[说讲](?![得出])|起|取|挑|选|换|推荐|写|编|列|排)|怎|什么|啥|咋|如何|哪|谁|几|多[少久]|真的|假的|[帮给]我|[列排]一?[下个]|(?:^|[我你他她佢咁系问])点(?:同(?!意)|[跟讲做温搞拣知])|(?<![这那身旁两])边[个度年月科间]|(?:^|[你您])就[要说选挑]|看看|(?<!不打)算(?!了)/;

/** 我问的是搭伙 and 问你烧不烧衣服，没问梦 */
export const isCorrecting = (question: string): boolean => /[问说讲]的[就可]?是|没问(?!题)|不是问/.test(question);

/** Whether something is asked, and not only told. */
export const isAsking = (question: string): boolean =>
  isCorrecting(question) || asksWhether(question) || REQUESTS.test(question);
