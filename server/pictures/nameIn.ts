import { toSimplified } from "../script/toSimplified.ts";

const LABELLED = /(?:姓名:?|[命缘緣]主:)(.*?)(?=\([男女]\)|性[别別]|生肖|属相|屬相|年[龄齡]|出生|[乾坤]造|$)/;
/** A name before the gender; a long one is cut: 欧阳震华先生的...男. Women may be called 亚男, so the last sign counts. */
const BEFORE_GENDER = /^(?:我[是叫])?([\p{L}·]+?)(?:\.[.:]*|[,、])?\(?([男女](?!\(?[男女乾坤])|[乾坤]造)\)?[,、]?/u;
/** Whom people write about in chats, in place of a name or before it. */
const RELATIVE =
  "[男女](?=[:,、])|[我他她父母夫妻](?=[:,、\\d])|爸爸|妈妈|[父母]亲|爷爷|奶奶|哥哥|姐姐|弟弟|妹妹|外?[公婆]{1,2}|老[公婆]|丈夫|妻子|先生|太太|儿子|女儿|[长次][子女]|[男女][方命]";
const CALENDAR = "(?:[公阳国新西农阴旧][历元])?";
/** A name before the date, as people write in chats: 我是张伟，1990年… 我女儿陈思雨，2015年… 他：1988年… */
const BEFORE_DATE = new RegExp(
  `^(?:.{0,6}?[我他她]的?(?=[是叫]|${RELATIVE}))?(${RELATIVE})?[是叫]?:?(?!${CALENDAR}\\d)(\\p{Script=Han}{2,4}?)?[,、:]?(?=${CALENDAR}\\d{4}[-/.年])`,
  "u",
);
/** What stands there in charts: when terms begin, luck changes or somebody looked. */
const NO_PERSON =
  /^(立[春夏秋冬]|雨水|惊蛰|[春秋]分|清明|谷雨|[小大][满暑寒雪]|芒种|[夏冬]至|处暑|[白寒]露|霜降|今.|现在)$|[运历期]$|时间?$|日期?$|出生|生于|生辰|节气|更新|创建|开始|结束/;
/** What stands before 男 or 女, or above a date, and is no name. */
export const NO_NAME = /^(姓名|元|日元|子|[岁歲]|性[别別]|[木火土金水]|.*(日期|生日|时间|時間|[历曆]|出生.*))$/;

interface Named {
  readonly name: string;
  readonly gender?: 0 | 1 | undefined;
  /** What else the text tells. */
  readonly rest: string;
}

/** The name in a text. */
export function nameIn(text: string): Named | undefined {
  const labelled = LABELLED.exec(text);
  if (labelled) return labelled[1] ? { name: labelled[1], rest: text } : undefined;
  const plain = toSimplified(text);
  const [before = "", relative = "", writer = ""] = BEFORE_DATE.exec(plain) ?? [];
  const rest = text.slice(before.length);
  if (relative) {
    const name = /^[男女]$/.test(relative) ? "" : inside(text, plain, writer || relative);
    return { name, gender: genderOfRelative(relative), rest };
  }
  const [start = "", name = "", sign = ""] = BEFORE_GENDER.exec(text) ?? [];
  if (name) return NO_NAME.test(name) ? undefined : { name, gender: genderOf(sign), rest: text.slice(start.length) };
  return writer && !NO_PERSON.test(writer) ? { name: inside(text, plain, writer), rest } : undefined;
}

/** A part of a text in its own script. */
function inside(text: string, plain: string, part: string): string {
  const start = plain.indexOf(part);
  return text.slice(start, start + part.length);
}

const genderOf = (sign: string) => (/[男乾]/.test(sign) ? 0 : 1);

function genderOfRelative(relative: string): 0 | 1 | undefined {
  if (relative === "我") return undefined;
  return /[女母妻妈她姐妹婆奶]|太太/.test(relative) ? 1 : 0;
}

/** The gender that a text in simplified characters tells beside a name. */
export function genderIn(text: string): 0 | 1 | undefined {
  const sign = /性别:?[男女]|\([男女]\)|[乾坤]造|元[男女]|(?:^|\P{L}|[时分点半刻生])[男女]$/u.exec(text);
  return sign ? genderOf(sign[0]) : undefined;
}
