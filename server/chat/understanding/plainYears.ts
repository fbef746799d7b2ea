import { runningYear } from "#engines/bazi/index.ts";
import { modulo } from "#engines/modulo.ts";
import { ANIMALS } from "../../readings/animals.ts";
import { dayAt, yearAt } from "../../readings/moments.ts";
import { FEASTS } from "./feasts.ts";

/** 二〇二八, 一百二十 */
const figuresIn = (text: string): string =>
  text
    .replace(/十$/, "零")
    .replace(/[百十]/g, "")
    .replace(/[〇零一二三四五六七八九]/g, (each) => String("零一二三四五六七八九".indexOf(each.replace("〇", "零"))));

/** The Republic began with 1912. */
const REPUBLIC = 1911;

/** 蛇年那会儿 has been. */
const IS_OVER = /那会|那时|当时|为什么|对不对|对吗|[怎这那]么(?![样办])|了(?!.*[会能])/;

/** The year of an animal that is now or comes next, or that was last. */
function yearOf(animal: string, isOver: boolean, now: number): number {
  const present = runningYear(now);
  const ahead = modulo(ANIMALS.indexOf(animal) - (present - 4), 12);
  return present + (isOver && ahead > 0 ? ahead - 12 : ahead);
}

/** 20年了 and 30年的房贷 say how long something lasts. */
const LASTS =
  "了|来|没|前|后|以|之|内|里|间|多|左右|过去|才|如一|还清|的?(?:房贷|贷款|老|婚|夫妻|感情|交情|合同|工|租|产权|属|出?生|人)";

const inFigures = (found: string): string => `20${figuresIn(found)}`;
const ofRepublic = (found: string): string => String(REPUBLIC + Number(figuresIn(found.replace("民国", ""))));

/** How people name years in their own way. */
const YEARS: readonly (readonly [RegExp, (found: string, question: string, now: number) => string])[] = [
  // Before 春节 whoever says 过了年 means the year that has begun already.
  [
    /(翻过?|过[了完]|翻了)年(?![纪龄轻底中货假夜])|开年(以?后)?|(?<![^我等想到])年后/g,
    (_, __, now) => (dayAt(now) < (FEASTS.春节?.(yearAt(now)) ?? 0) ? "今年年后" : "明年年后"),
  ],
  [/[〇零一二三四五六七八九]{4}(?=年)/g, figuresIn],
  // 二三年 is two or three of them.
  [/(?<![\d〇零一二三四五六七八九十])(二[〇零五六七八九]|三[〇零一二])(?=年)/g, inFigures],
  [/(?<![\d〇零一二三四五六七八九])[〇零0][〇零一二三四五六七八九\d](?=年)/g, inFigures],
  [/民国[〇零一二三四五六七八九十百\d]+(?=年)|(?<!\d)1[1-4]\d(?=年)/g, ofRepublic],
  [new RegExp(`(?<![^我那到等在从和跟说讲问看算想是])[2-5]\\d(?=年(?!${LASTS}))`, "g"), inFigures],
  [
    new RegExp(`(?<![属命])[${ANIMALS}](?=年(?!马月|出?生|的人|快乐|大吉|吉祥))`, "g"),
    (animal, question, now) => String(yearOf(animal, IS_OVER.test(question), now)),
  ],
];

/** 28年, 二〇二八年, 民国117年 and 猴年 as 2028年. */
export const plainYears = (question: string, now: number): string =>
  YEARS.reduce((text, [named, read]) => text.replace(named, (found) => read(found, question, now)), question);
