/*
 * Shows how the five groups of gods weigh and what the chart says of each subject fit for the
 * person's age. The subjects come from `subjectsFor`, are read in that order, and the first one
 * lends its title to the whole section.
 */
import { cardsOf, tradesOf } from "../../readings/cards.ts";
import { yearAt } from "../../readings/moments.ts";
import { elementAs } from "../../readings/Person.ts";
import { CALLED } from "../../readings/times/wordings.ts";
import { subjectsFor } from "../audience.ts";
import type { Read } from "../findings.ts";
import { Bars } from "../parts/Bars.tsx";
import { Section } from "../parts/Section.tsx";
import type { Reader } from "../Reader.ts";

interface Parts extends Reader {
  read: Read;
}

/** Work, money and love; a child has its school, and old people have done their work. */
export function Cards({ person, now, read }: Parts) {
  const { caiYun } = cardsOf(person);
  // The order matters, as the second entry is introduced by 其次是.
  const trades = ["用神", "喜神"].map((role) => tradesOf(elementAs(person, role)));
  const groups = {
    比劫: caiYun.biJie,
    食伤: caiYun.shiShang,
    财星: caiYun.caiXing,
    官杀: caiYun.guanSha,
    印星: caiYun.yinXing,
  };
  // Serves as the full length of the bars and picks the marked one; groups that tie for it are all
  // marked.
  const most = Math.max(...Object.values(groups));
  const bars = Object.entries(groups).map(([name, score]) => ({ name, score, isMarked: score === most }));
  // The first title already heads the section, so below just the later subjects open with theirs.
  const topics = subjectsFor(person, yearAt(now)).map((subject) => ({
    name: CALLED[subject],
    ...read(subject),
  }));
  return (
    <Section about={topics.map(({ name }) => name).join("、")} title={topics[0]?.title ?? ""}>
      <Bars title="十神的比重" bars={bars} most={most} unit="%" />
      {topics.map(({ name, title, text }, place) => (
        <div key={name} className="subject">
          <h3>{name}</h3>
          <p>
            {place > 0 && `${title}。`}
            {text}
          </p>
          {name === "事业" && <p>适合的行业：{trades.join("；其次是")}。</p>}
        </div>
      ))}
    </Section>
  );
}
