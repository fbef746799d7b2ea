/** Makes a table when somebody first asks for it, when all classes are ready. */
export function atFirstUse<Table>(make: () => Table): () => Table {
  let made: Table | undefined;
  return () => {
    made ??= make();
    return made;
  };
}
