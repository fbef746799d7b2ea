/*
 * Lists the shensha pillar by pillar and explains a few of them. Names found in `HELPERS` come
 * first, both in the title and among the explanations; without any, the title gives the number of
 * different names.
 */
import { PILLAR_TITLES } from "#engines/bazi/index.ts";
import { columnsOf, HELPERS, meaningOf } from "../../readings/topics/spirits.ts";
import { Section } from "../parts/Section.tsx";
import type { Reader } from "../Reader.ts";

const TOLD = 3;

/** The shensha of each pillar, and what some of them stand for. */
export function Spirits({ person }: Reader) {
  const columns = columnsOf(person);
  // A name may stand in several pillars but is counted and explained once.
  const names = [...new Set(columns.flatMap(({ shenSha }) => shenSha))];
  const helpers = names.filter((name) => HELPERS.includes(name));
  // Names without a meaning drop out before the cut, so they do not use up one of the three
  // places.
  const meanings = [...helpers, ...names.filter((name) => !helpers.includes(name))]
    .map((name) => ({ name, old: meaningOf(name)[1] }))
    .filter(({ old }) => old)
    .slice(0, TOLD);
  return (
    <Section
      about="神煞"
      title={helpers.length > 0 ? `命里带着${helpers.slice(0, 2).join("、")}` : `四柱里有${names.length}种神煞`}
    >
      <dl>
        {columns.map(({ shenSha, tianGan, diZhi }, place) => [
          <dt key={`${PILLAR_TITLES[place]}`}>
            {PILLAR_TITLES[place]} {tianGan + diZhi}
          </dt>,
          <dd key={`${PILLAR_TITLES[place]}的神煞`}>{shenSha.join("、") || "无"}</dd>,
        ])}
      </dl>
      {meanings.map(({ name, old }) => (
        <p key={name}>
          <b>{name}</b>　{old}
        </p>
      ))}
      <p className="small">名字有的吓人，说的大多是脾气和喜好。</p>
    </Section>
  );
}
