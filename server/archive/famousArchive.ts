import type { ArchiveList, ArchiveSearch, ArchiveVoList } from "#contract/archiveList.ts";
import { famousPeople } from "../records/famousPeople.ts";
import type { Member } from "../Services.ts";
import { inScript } from "../script/toTraditional.ts";
import type { Store } from "../store/Store.ts";
import { allOf, type Statement, sql } from "../store/sql.ts";
import { listBirths } from "./listBirths.ts";
import { renewFacts } from "./renewFacts.ts";

const KEEPER = 1;

/** Famous people are found as a member's own births are: they are the archive of one who keeps nobody else. */
async function libraryLike(store: Store): Promise<Store> {
  const library = await store.emptyCopy();
  await library.writeAll([
    sql`insert into member (id, nickname, created) values (${KEEPER}, '', 0)`,
    ...Array.from(
      famousPeople(),
      ([id, record]) =>
        sql`insert into record (id, member, tag, body, created) values (${id}, ${KEEPER}, '', ${JSON.stringify(record)}, 0)`,
    ),
  ]);
  return library;
}
let library: Promise<Store> | undefined;

/** Famous people as they are by the settings that everybody begins with. */
export async function listFamousPeople(
  asking: Member,
  wanted: readonly Statement[],
  page: Pick<ArchiveSearch, "pageNum" | "pageSize">,
): Promise<ArchiveList> {
  library ??= libraryLike(asking.store);
  const archive = { ...asking, store: await library, member: KEEPER };
  await renewFacts(archive);
  const { script } = asking;
  const list = await listBirths(archive, allOf(wanted), page);
  const inWords = (row: ArchiveVoList) => ({
    ...row,
    name: inScript(script, row.name),
    identity: inScript(script, row.identity),
  });
  return {
    ...list,
    groups: list.groups.map(({ firstPinyin, archiveVoList }) => ({
      firstPinyin,
      archiveVoList: archiveVoList.map(inWords),
    })),
  };
}
