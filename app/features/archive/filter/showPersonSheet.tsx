/*
 * Lets the member pick one birth from a searchable list that loads in pages. The search state
 * holds the typed name and the paged list, whose loader reads that name at each request; a new
 * name therefore starts again at the first page. A tapped row closes the sheet with the whole
 * record, so the caller gets id and name together.
 */
import { makeAutoObservable } from "mobx";
import { observer } from "mobx-react-lite";
import { InfoApi } from "#app/core/api/InfoApi.ts";
import { t } from "#app/core/i18n/t.ts";
import { PagedList } from "#app/core/PagedList.ts";
import { usePage, usePageState } from "#app/core/router/usePage.ts";
import { ChoiceRow } from "#app/widgets/choices/ChoiceRow.tsx";
import { SheetFrame } from "#app/widgets/dialogs/SheetFrame.tsx";
import { Loading } from "#app/widgets/Loaded.tsx";
import { PagedListView } from "#app/widgets/pagedList/PagedListView.tsx";
import { SearchBox } from "#app/widgets/SearchBox.tsx";
import type { ArchiveVoList } from "#contract/archiveList.ts";
import { showFilterSheet } from "./showFilterSheet.tsx";
import styles from "./showPersonSheet.module.css";

const PAGE = 10;

/** Asks for one of the member's births. */
export const showPersonSheet = (chosen: string) => showFilterSheet<ArchiveVoList>(<Persons chosen={chosen} />);

/** Births by pages, those with a name or all of them. */
class PersonSearch {
  name = "";
  /**
   * The loader reads `this.name` when it runs, so later pages are asked for with the name in force
   * then.
   */
  readonly list = new PagedList<ArchiveVoList>(async (pageNum, pageSize) => {
    const answer = await InfoApi.searchArchive({ pageNum, pageSize, name: this.name });
    // The answer comes in groups, but the sheet shows one flat list: groups of two and three
    // births become five rows. A failed answer has no such data and is passed on unchanged for the
    // list to deal with.
    return answer.success ? { ...answer, data: answer.data.flatMap(({ archiveVoList }) => archiveVoList) } : answer;
  }, PAGE);

  constructor() {
    // With `deep` off, only the fields themselves are observed, and the objects they hold are not
    // converted.
    makeAutoObservable(this, {}, { deep: false });
  }

  setName(name: string) {
    // Must come before the reload, which would otherwise ask with the old name.
    this.name = name;
    void this.list.loadFirst();
  }

  dispose() {
    // The list is owned by this search, so it ends together with it.
    this.list.dispose();
  }
}

const Persons = observer(function PersonSheet({ chosen }: { chosen: string }) {
  const page = usePage();
  // The state is made by a factory and kept across renders; a new one each time would lose the
  // typed name and the loaded pages.
  const search = usePageState(() => new PersonSearch());
  return (
    <SheetFrame title={t("为谁选择贵人")}>
      <div className={styles.search}>
        <SearchBox value={search.name} onChanged={(name) => search.setName(name)} hint={t("搜索")} />
      </div>
      <div className={styles.persons}>
        <PagedListView list={search.list} emptyText={t("暂无数据")} placeholder={<Loading />}>
          {(person) => (
            <ChoiceRow name={person.id} isChosen={person.id === chosen} onTap={() => page.close(person)}>
              {person.name || t("未命名")}
            </ChoiceRow>
          )}
        </PagedListView>
      </div>
    </SheetFrame>
  );
});
