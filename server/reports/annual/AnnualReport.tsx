import { yearAt, yearsOf } from "../../readings/moments.ts";
import { isAlive, isPupil } from "../audience.ts";
import { effectsInTurn } from "../effects.ts";
import type { Reader } from "../Reader.ts";
import { Decade, Subjects } from "./AmongTen.tsx";
import { AtBirth } from "./AtBirth.tsx";
import { Months } from "./Months.tsx";
import { TaiSui } from "./TaiSui.tsx";
import { TheYear } from "./TheYear.tsx";
import { ZiweiYear } from "./ZiweiYear.tsx";

/** The running calendar year. Where luck is not reckoned so far it tells the calendar, and the living of 太岁. */
export function AnnualReport({ person, now }: Reader) {
  const present = yearAt(now);
  const year = yearsOf(person, "运势").find((each) => each.year === present);
  if (!year)
    return (
      <>
        <TheYear year={present} />
        {isAlive(person, present) && <TaiSui person={person} year={present} />}
        <p className="small">这张命盘的大运走到{person.luck.periods.at(-1)?.endYear}年为止，往后的年份不推算。</p>
      </>
    );
  const reader = { person, now, year };
  const effects = effectsInTurn(person);
  return (
    <>
      <TheYear year={present} />
      <AtBirth {...reader} effects={effects} />
      <TaiSui person={person} year={present} />
      <Decade {...reader} />
      <Subjects {...reader} effects={effects} />
      <Months {...reader} effects={effects} />
      {!person.record.hourUnknown && !isPupil(person, present) && <ZiweiYear {...reader} />}
    </>
  );
}
