import { text } from "#app/core/i18n/t.ts";
import { ChoicePage } from "#app/widgets/choices/ChoicePage.tsx";
import { LIUYAO_METHODS } from "#contract/liuyao.ts";
import type { LiuyaoSettings } from "#contract/settings/LiuyaoSettings.ts";
import { changeLiuyaoSettings, liuyaoSettings } from "./changeLiuyaoSettings.ts";

type Method = LiuyaoSettings["defaultMethod"];

const methods = Array.from(LIUYAO_METHODS, ([value, label]) => ({ value: value as Method, label }));

/** The way to cast that the start page offers first. */
export const LiuyaoDefaultMethodPage = () => (
  <ChoicePage
    title={text("默认排盘方式")}
    choices={methods}
    chosen={() => liuyaoSettings().defaultMethod}
    onChoose={(defaultMethod) => changeLiuyaoSettings({ defaultMethod }, { immediateSave: true })}
  />
);
