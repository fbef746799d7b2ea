import { observer } from "mobx-react-lite";
import { useState } from "react";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";
import { getWxColor } from "#app/core/theme/elementColors.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import { AppRadio } from "#app/widgets/choices/AppRadio.tsx";
import { showListBelow } from "#app/widgets/dialogs/showListBelow.tsx";
import type { XiJiItem } from "#contract/archiveInfo.ts";
import { EditorFrame } from "./EditorFrame.tsx";
import { ElementDisc } from "./ElementDisc.tsx";
import styles from "./showXijiEditPopup.module.css";

interface XijiEditPopupProps {
  /** Who plays the five roles, and who does by the rules. */
  xiJiList: readonly XiJiItem[];
  defaultXiJiList: readonly XiJiItem[];
  /** Whether the choice may be written to the record. */
  canSave: boolean;
  /** Yields whether the choice is kept. Until then it stays in sight. */
  save: (chosen: readonly XiJiItem[], updateArchive: boolean) => Promise<boolean>;
}

/** Asks which element plays which role. */
export const showXijiEditPopup = (roles: XijiEditPopupProps) =>
  locator.get(Navigator).show(<XijiEditPopup {...roles} />, { kind: "sheet" });

const XijiEditPopup = observer(function XijiEditPopup(props: XijiEditPopupProps) {
  const { xiJiList, defaultXiJiList, canSave, save } = props;
  const [roles, cast] = useState(xiJiList);
  const [updateArchive, setUpdateArchive] = useState(false);
  const confirm = async () => {
    if (new Set(roles.map(({ wuXing }) => wuXing)).size === roles.length) return save(roles, updateArchive);
    SnackbarUtil.showCenterToast(t("请修改重复项后操作确认"));
    return false;
  };
  const restore = () => {
    cast(defaultXiJiList);
    setUpdateArchive(canSave);
  };
  return (
    <EditorFrame title={t("喜忌")} onConfirm={confirm} onRestore={restore}>
      <div className={styles.roles}>
        {roles.map((role, place) => (
          <RoleCell
            key={role.title}
            role={role}
            players={xiJiList}
            onChanged={({ title, ...player }) => cast(roles.with(place, { ...player, title: role.title }))}
          />
        ))}
      </div>
      {canSave && (
        <div className={styles.save}>
          {t("更新档案")}
          <AppRadio
            value={String(updateArchive)}
            options={[
              { value: "false", label: t("否") },
              { value: "true", label: t("是") },
            ]}
            onChanged={({ value }) => setUpdateArchive(value === "true")}
            width={122}
            compact
          />
        </div>
      )}
    </EditorFrame>
  );
});

interface RoleCellProps {
  role: XiJiItem;
  /** Whom the role can be given to. */
  players: readonly XiJiItem[];
  onChanged: (player: XiJiItem) => void;
}

const RoleCell = observer(function RoleCell({ role, players, onChanged }: RoleCellProps) {
  const title = t(role.title);
  const [isOpen, setOpen] = useState(false);
  const choose = async (field: Element) => {
    setOpen(true);
    const choices = players.map((player) => ({ value: player.wuXing, view: <Player {...player} /> }));
    const element = await showListBelow(field, title, choices);
    setOpen(false);
    const player = players.find(({ wuXing }) => wuXing === element);
    if (player) onChanged(player);
  };
  return (
    <div className={styles.role}>
      <span className={styles.title}>{title}</span>
      <button
        type="button"
        className={styles.value}
        aria-label={`${title} ${t(role.wuXing)}`}
        aria-expanded={isOpen}
        onClick={({ currentTarget }) => choose(currentTarget)}
      >
        <Player {...role} />
        <AppImage
          src={isOpen ? "assets/icons/shouqihui_icon.png" : "assets/icons/xialahui_icon.png"}
          width={16}
          height={16}
        />
      </button>
    </div>
  );
});

const Player = observer(function Player({ wuXing, shiShen }: XiJiItem) {
  return (
    <span className={styles.player}>
      <ElementDisc element={wuXing} size={20} />
      {shiShen && <span style={{ color: getWxColor(wuXing) }}>{t(shiShen)}</span>}
    </span>
  );
});
