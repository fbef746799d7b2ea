import { observer } from "mobx-react-lite";
import { useState } from "react";
import type { FilterKey } from "#contract/archiveFilters.ts";
import type { ArchiveSearch } from "../ArchiveSearch.ts";
import styles from "./ChoiceSection.module.css";
import { choicesIn, withToggled } from "./FilterParams.ts";
import { FilterSection } from "./FilterSection.tsx";
import { OptionGrid } from "./OptionGrid.tsx";

interface ChoiceSectionProps {
  search: ArchiveSearch;
  title: string;
  filter: FilterKey;
  options: readonly string[] | undefined;
  columns?: number;
  /** What the bar below a few options says while the others are hidden, and while they are not. */
  more?: readonly [string, string];
}

/** So many options are there from the start. */
const FEW = 6;

/** Any number of options, of which a birth has all or one. */
export const ChoiceSection = observer(function ChoiceSection(props: ChoiceSectionProps) {
  const { search, title, filter, options = [], columns = 3, more } = props;
  const [isOpen, setOpen] = useState(false);
  if (options.length === 0) return null;
  const chosen = choicesIn(search.filter, filter);
  const few = options.slice(0, more ? FEW : undefined);
  return (
    <FilterSection title={title}>
      <OptionGrid
        options={isOpen ? options : few}
        columns={columns}
        chosen={chosen}
        onTap={(option) => search.setFilter(withToggled(search.filter, filter, option))}
      />
      {more && options.length > FEW && (
        <button
          type="button"
          className={styles.more}
          aria-expanded={isOpen}
          // A choice that nobody sees shows here.
          data-chosen={!isOpen && chosen.some((choice) => !few.includes(choice))}
          onClick={() => setOpen(!isOpen)}
        >
          {more[isOpen ? 1 : 0]}
        </button>
      )}
    </FilterSection>
  );
});
