import { parseSync } from "vite";

/** The columns of each table, by its name. */
export type Columns = Map<string, Set<string>>;

/** A part of the syntax tree; `type` says which of the fields it has. */
type Node = { type: string; start: number } & Record<string, unknown>;

const isNode = (value: unknown): value is Node => typeof value === "object" && value !== null && "type" in value;

const partsOf = (node: Node): Node[] => Object.values(node).flat().filter(isNode);

const allIn = (node: Node): Node[] => [node, ...partsOf(node).flatMap(allIn)];

const textOf = (node: unknown): string | null =>
  isNode(node) && node.type === "Literal" && typeof node.value === "string" ? node.value : null;

/** `rows.eq("id", 1)` as `rows`, `eq` and its arguments; null for anything else. */
function callOf(node: unknown) {
  if (!isNode(node) || node.type !== "CallExpression" || !isNode(node.callee)) return null;
  const { type, object, property } = node.callee;
  if (type !== "MemberExpression" || !isNode(property)) return null;
  return { object, method: String(property.name), args: node.arguments as Node[] };
}

type TableOf = (node: unknown) => string | null;

/** Finds the table that a chain of calls begins with: `from("signals").select().eq(…)`, or `signals().select().eq(…)`. */
function findTables(all: Node[]): TableOf {
  const shortcuts = new Map<unknown, string | null>();
  const tableOf: TableOf = (node) => {
    const call = callOf(node);
    if (call) return call.method === "from" ? textOf(call.args[0]) : tableOf(call.object);
    return (isNode(node) && isNode(node.callee) && shortcuts.get(node.callee.name)) || null;
  };
  for (const { type, id, init } of all) {
    const table = type === "VariableDeclarator" && isNode(init) && tableOf(init.body);
    if (!table || !isNode(id)) continue;
    shortcuts.set(id.name, (shortcuts.get(id.name) ?? table) === table ? table : null); // two of one name say nothing
  }
  return tableOf;
}

/** All parts of a piece of work, also of the file's own functions that it calls. */
function findWork(all: Node[]): (work: Node) => Node[] {
  const functions = new Map<unknown, Node>();
  for (const node of all) {
    const work = node.type === "VariableDeclarator" ? node.init : node;
    if (isNode(node.id) && isNode(work) && /Function/.test(work.type)) functions.set(node.id.name, work);
  }
  return (work) => {
    const found = new Set([work]);
    for (const piece of found) {
      for (const { type, name } of allIn(piece)) {
        const called = type === "Identifier" && functions.get(name);
        if (called) found.add(called);
      }
    }
    return [...found].flatMap(allIn);
  };
}

const fieldsOf = (node: unknown): Map<string, Node> => {
  const fields = isNode(node) && node.type === "ObjectExpression" ? (node.properties as Node[]) : [];
  return new Map(fields.flatMap(({ key, value }) => (isNode(key) && isNode(value) ? [[String(key.name), value]] : [])));
};

const filters = /^(n?eq|[gl]te?|i?like|is|in|not|order|contains|overlaps|filter)$/;
const writes = /^(insert|upsert|update|delete)$/;

/** The columns in `id, name:full_name, providers(name)`, without the embedded tables and theirs. */
function selectedIn(columns: string): string[] {
  let own = columns;
  for (let whole = ""; whole !== own; ) {
    whole = own;
    own = whole.replace(/[^,()]*\([^()]*\)/g, ""); // the innermost ones first
  }
  return own.split(",").flatMap((part) => /^\s*(?:\w+:)?(\w+)\s*$/.exec(part)?.[1] ?? []);
}

/** The columns that a call asks for, or by which it chooses or orders rows. Those of embedded tables are left out. */
function chosenBy({ method, args: [first, ...rest] }: NonNullable<ReturnType<typeof callOf>>): string[] {
  if (method === "match") return [...fieldsOf(first).keys()];
  if (method === "select") return selectedIn(textOf(first) ?? "");
  const column = filters.test(method) && !rest.some((one) => fieldsOf(one).has("referencedTable")) && textOf(first);
  return column && /^\w+$/.test(column) ? [column] : [];
}

/** Tables that a read or a write goes to, though its `meta` doesn't name them. */
function unnamedIn(node: Node, columns: Columns, tableOf: TableOf, workOf: (work: Node) => Node[]): string[] {
  const fields = fieldsOf(node);
  return (["shows", "changes"] as const).flatMap((field) => {
    const work = fields.get(field === "shows" ? "queryFn" : "mutationFn");
    const list = fieldsOf(fields.get("meta")).get(field);
    const names = list?.type === "ArrayExpression" ? (list.elements as Node[]).map(textOf) : [null];
    if (!work || names.includes(null) || names.length === 0) return []; // an empty list says that nothing is meant
    const reached = workOf(work).flatMap((part) => {
      const isMeant = field === "shows" || writes.test(callOf(part)?.method ?? "");
      return isMeant ? (tableOf(part) ?? []) : [];
    });
    return [...new Set(reached)]
      .filter((table) => columns.has(table) && !names.includes(table))
      .map((table) => `"${table}" is missing in ${field}`);
  });
}

/** Names in reads and writes that the client's types let pass: columns of filters, and tables of `shows` and `changes`. */
export function unknownNames(path: string, source: string, columns: Columns): string[] {
  const all = allIn(parseSync(path, source).program as unknown as Node);
  const tableOf = findTables(all);
  const workOf = findWork(all);
  return all.flatMap((node) => {
    const call = callOf(node);
    const table = call && tableOf(call.object);
    const known = table && columns.get(table);
    const wrong = call && known ? chosenBy(call).filter((column) => !known.has(column)) : [];
    const lineOf = () => source.slice(0, node.start).split("\n").length;
    return [
      ...wrong.map((column) => `"${table}" has no column "${column}"`),
      ...unnamedIn(node, columns, tableOf, workOf),
    ].map((fault) => `${path}:${lineOf()}: ${fault}`);
  });
}
