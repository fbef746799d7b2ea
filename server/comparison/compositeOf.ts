import { type Dimension, type HepanArchive, ofEachDimension } from "#contract/comparison.ts";
import type { SettingConfig } from "#contract/settings/SettingConfig.ts";
import { compareSigns, elementsOf, type SignKind } from "#engines/bazi/index.ts";
import { EarthBranch, Element, Zodiac } from "#engines/kairal/index.ts";
import { judge } from "../bazi/judgements.ts";
import { birthWords, chartOf, knownPillars, type StoredRecord } from "../records/StoredRecord.ts";
import type { Compared } from "./comparisonStore.ts";

const kinds: Readonly<Record<Dimension, SignKind>> = {
  wuXingZuiQiang: "element",
  wuXingZuiRuo: "element",
  shengXiao: "animal",
  riYuan: "element",
  fuQiGong: "branch",
  shiYeGong: "branch",
  ziNvGong: "branch",
  yongShen: "element",
  jiShen: "element",
  nianGan: "stem",
  nianZhi: "branch",
  yueGan: "stem",
  yueZhi: "branch",
  riGan: "stem",
  riZhi: "branch",
  shiGan: "stem",
  shiZhi: "branch",
  nianNaYin: "element",
  riNaYin: "element",
};

/** By what a text is compared. Those of elements end with them: 癸水, 白蜡金. */
const signOf: Readonly<Record<SignKind, (text: string) => string>> = {
  stem: (text) => text,
  branch: (text) => text,
  animal: (text) => EarthBranch.names[Zodiac.names.indexOf(text)] ?? "",
  element: (text) => text.slice(-1),
};

/** What the charts of several people say side by side, by the settings of whoever compares them. */
export function compositeOf(people: readonly Compared[], config: SettingConfig) {
  const readings = people.map(({ record }) => record && readingOf(record, config));
  return {
    archiveList: people.map(
      ({ archiveId, name, gender }, place): HepanArchive => ({
        ...{ archiveId, name, gender },
        ...(readings[place]?.person ?? { birthday: "", tianGan: [], diZhi: [], wuXingRadio: [] }),
      }),
    ),
    ...ofEachDimension((dimension) => {
      const textList = readings.map((reading) => reading?.texts[dimension] ?? "");
      const kind = kinds[dimension];
      const signs = textList.map((text) => (text ? signOf[kind](text) : undefined));
      return { textList, relationVoList: compareSigns(signs, kind) };
    }),
  };
}

/** What one chart says. An hour that nobody knows says nothing. */
function readingOf(record: StoredRecord, config: SettingConfig) {
  const chart = chartOf(record, config);
  const pillars = knownPillars(record, chart);
  const tianGan = pillars.map((pillar) => pillar.getHeavenStem().getName());
  const diZhi = pillars.map((pillar) => pillar.getEarthBranch().getName());
  const [year, , day] = pillars;
  const { wuXing, wxxqs } = elementsOf(chart.pillars);
  // Of equal shares the season decides.
  const inSeason = (name: string) => wxxqs.findIndex((each) => each.startsWith(name));
  const elements = wuXing.toSorted((a, b) => b.ratio - a.ratio || inSeason(a.name) - inSeason(b.name));
  const roles = new Map(judge(chart, config, record.judgements).xiJiList.map(({ title, wuXing }) => [title, wuXing]));
  const texts: Readonly<Record<Dimension, string | undefined>> = {
    wuXingZuiQiang: elements.at(0)?.name,
    wuXingZuiRuo: elements.at(-1)?.name,
    shengXiao: year.getEarthBranch().getZodiac().getName(),
    riYuan: `${tianGan[2]}${day.getHeavenStem().getElement()}`,
    fuQiGong: diZhi[2],
    shiYeGong: diZhi[1],
    ziNvGong: diZhi[3],
    yongShen: roles.get("用神"),
    jiShen: roles.get("忌神"),
    nianGan: tianGan[0],
    nianZhi: diZhi[0],
    yueGan: tianGan[1],
    yueZhi: diZhi[1],
    riGan: tianGan[2],
    riZhi: diZhi[2],
    shiGan: tianGan[3],
    shiZhi: diZhi[3],
    nianNaYin: year.getSound().getName(),
    riNaYin: day.getSound().getName(),
  };
  return {
    texts,
    person: {
      birthday: birthWords(record, chart).yangli,
      tianGan,
      diZhi,
      wuXingRadio: Element.names.map((name) => wuXing.find((each) => each.name === name)?.ratio ?? 0),
    },
  };
}
