/*
 * Draws the dimensions of a composite in one of two forms, picked by the number of people, and
 * takes both from SECTIONS, so their order is the same.
 */
import { observer } from "mobx-react-lite";
import { type HepanDetailVo, SECTIONS } from "#contract/comparison.ts";
import { CompositeTable } from "./CompositeTable.tsx";
import { HepanMultiRelationCard } from "./HepanMultiRelationCard.tsx";

/** All that a composite compares: tables for two people, a card for each dimension for more. */
export const Comparisons = observer(function Comparisons({ composite }: { composite: HepanDetailVo }) {
  if (composite.archiveList.length === 2)
    return SECTIONS.map((section) => <CompositeTable key={section.title} section={section} composite={composite} />);
  // Stays in the order of archiveList, since the cards look names up by index.
  const names = composite.archiveList.map(({ name }) => name || "—");
  return SECTIONS.flatMap(({ dimensions }) =>
    dimensions.map(([dimension, label]) => (
      <HepanMultiRelationCard key={dimension} title={label} names={names} comparison={composite[dimension]} />
    )),
  );
});
