import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { t } from "#app/core/i18n/t.ts";
import type { QimenChuanRenItem } from "#engines/qimen/index.ts";
import styles from "./QimenChuanRen.module.css";

const SIDES = { top: "巳午未", right: "申酉戌", bottom: "丑子亥", left: "辰卯寅" };

/** 穿壬: the twelve branches around the board, each with what stands over it. */
export const QimenChuanRen = observer(function QimenChuanRen({
  ring,
  children,
}: {
  /** 子 to 亥 */
  ring: readonly QimenChuanRenItem[];
  children: ReactNode;
}) {
  return (
    <div className={styles.frame}>
      {Object.entries(SIDES).map(([side, branches]) => (
        <div key={side} className={styles[side]}>
          {Array.from(branches, (branch) => ring.find((item) => item.branch === branch)).map(
            (item) => item && <Item key={item.branch} {...item} />,
          )}
        </div>
      ))}
      {children}
    </div>
  );
});

const Item = observer(function Item({ branch, general, heavenBranch, noble, officer }: QimenChuanRenItem) {
  return (
    <span className={styles.item}>
      <span>{branch}</span>
      <span>{t(general)}</span>
      <b>
        {heavenBranch}
        {t(noble)}
      </b>
      <span>{t(officer)}</span>
    </span>
  );
});
