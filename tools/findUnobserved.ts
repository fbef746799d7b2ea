import { childrenOf, type SourceFile, type SyntaxNode } from "./syntax.ts";

/** What reads the chosen script or theme. */
const readers = ["t", "tWords", "getWxColor", "getGanZhiColor", "getColorMaps"];

/**
 * The components that call a reader while they render and are no observers: they would keep their old texts and colours
 * when the user changes the script or the theme. Handlers run later and do not count.
 */
export function findUnobserved(files: readonly SourceFile[]): string[] {
  const functions = files.flatMap((file) => functionsOf(file.program.body).map((found) => ({ ...found, file })));
  const reading = new Set(readers);
  for (let known = 0; known < reading.size; ) {
    known = reading.size;
    for (const { name, code } of functions) if (!isComponent(name) && reads(code, reading)) reading.add(name);
  }
  return functions
    .filter(({ name, code }) => isComponent(name) && reads(code, reading))
    .map(({ name, code, file }) => `${file.placeOf(code)} ${name}`);
}

const isComponent = (name: string) => /^[A-Z]/.test(name);
const nameOf = (node: unknown) => String((node as SyntaxNode | null | undefined)?.name ?? "");
const isFunction = (node: unknown) =>
  /^(ArrowFunction|Function)Expression$/.test((node as SyntaxNode | null | undefined)?.type ?? "");

/** The functions that some statements name. Whatever `observer` was given is not among them. */
function functionsOf(statements: unknown): { name: string; code: SyntaxNode }[] {
  return (statements as SyntaxNode[]).flatMap((statement): { name: string; code: SyntaxNode }[] => {
    if (statement.type === "ExportNamedDeclaration") return functionsOf([statement.declaration].filter(Boolean));
    if (statement.type === "FunctionDeclaration") return [{ name: nameOf(statement.id), code: statement }];
    if (statement.type !== "VariableDeclaration") return [];
    return (statement.declarations as SyntaxNode[]).flatMap(({ id, init }) =>
      isFunction(init) ? [{ name: nameOf(id), code: init as SyntaxNode }] : [],
    );
  });
}

/** Whether a function calls one of the readers while it runs, not in a handler or an effect that it makes. */
function reads(code: SyntaxNode, reading: ReadonlySet<string>): boolean {
  const statements = (code.body as SyntaxNode).body;
  const inner = Array.isArray(statements) ? functionsOf(statements) : [];
  const called = new Set(reading);
  for (const { name, code } of inner) if (reads(code, reading)) called.add(name);
  return childrenOf(code).some((part) => readsIn(part, called));
}

function readsIn(node: SyntaxNode, reading: ReadonlySet<string>): boolean {
  const name = nameOf(node.name ?? node.key);
  const isLater = /^(JSXAttribute|Property)$/.test(node.type) && /^on[A-Z]/.test(name);
  const isNamed = node.type === "FunctionDeclaration" || (node.type === "VariableDeclarator" && isFunction(node.init));
  if (isLater || isNamed) return false;
  if (node.type === "CallExpression") {
    const callee = nameOf(node.callee);
    if (reading.has(callee)) return true;
    if (/^use[A-Z]/.test(callee))
      return (node.arguments as SyntaxNode[]).some((part) => !isFunction(part) && readsIn(part, reading));
  }
  return childrenOf(node).some((part) => readsIn(part, reading));
}
