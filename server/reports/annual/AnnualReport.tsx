import { yearAt, yearsOf } from "../../chat/moments.ts";
import { isChild } from "../audience.ts";
import type { Reader } from "../Reader.ts";
import { Decade, Subjects } from "./AmongTen.tsx";
import { AtBirth } from "./AtBirth.tsx";
import { Months } from "./Months.tsx";
import { TaiSui } from "./TaiSui.tsx";
import { TheYear } from "./TheYear.tsx";
import { ZiweiYear } from "./ZiweiYear.tsx";

/** The running calendar year. Of a life without such a year it tells the calendar alone. */
export function AnnualReport({ person, now }: Reader) {
  const present = yearAt(now);
  const year = yearsOf(person, "运势").find((each) => each.year === present);
  if (!year)
    return (
      <>
        <TheYear year={present} />
        <p className="small">这张命盘的大运走到{person.luck.periods.at(-1)?.endYear}年为止，往后的年份不推算。</p>
      </>
    );
  const reader = { person, now, year };
  return (
    <>
      <TheYear year={present} />
      <AtBirth {...reader} />
      <TaiSui {...reader} />
      <Decade {...reader} />
      <Subjects {...reader} />
      <Months {...reader} />
      {!person.record.hourUnknown && !isChild(person, present) && <ZiweiYear {...reader} />}
    </>
  );
}
