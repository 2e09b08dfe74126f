import { groupedBy } from "../../core/grouped-by.ts";

/** On a slow line one more script keeps a page waiting as long as so many characters of source. */
const perScript = 30_000;

export interface Page {
  /** Where its imports begin. */
  modules: string[];
  /** Whether it must fetch nothing that it doesn't need. */
  isLean: boolean;
}

export interface Module {
  imports: readonly string[];
  /** Characters of source. */
  size: number;
}

/** Some of the pages, as a number with one bit for each. */
type Pages = bigint;

const count = (pages: Pages): number => pages.toString(2).replaceAll("0", "").length;

/** Modules that come together. */
interface Script {
  modules: string[];
  size: number;
  /** Who fetches it. */
  pages: Pages;
  /** The scripts that its modules import from. */
  imports: Set<Script>;
}

/** Some things with all that they import, and all that this imports. */
function withImports<Thing>(things: Thing[], importsOf: (thing: Thing) => Iterable<Thing>): Set<Thing> {
  const found = new Set(things);
  for (const thing of found) for (const imported of importsOf(thing)) found.add(imported);
  return found;
}

const fetchedWith = (script: Script) => withImports([script], ({ imports }) => imports);

/** How much more pages would fetch if they had to fetch this script, too. */
function added(script: Script, pages: Pages): number {
  let size = 0;
  for (const fetched of fetchedWith(script)) size += fetched.size * count(pages & ~fetched.pages);
  return size;
}

function addTo(script: Script, { modules, size, pages, imports }: Script): void {
  script.modules.push(...modules);
  script.size += size;
  script.pages |= pages;
  for (const imported of imports) script.imports.add(imported);
}

/**
 * Says which modules come in one script. What the same pages need stays together. It goes, beginning with what most pages
 * need, where all of them together save most: a script each, less what some then fetch for nothing. Where that saves
 * nothing it becomes a script of its own. Each script stands after those that it imports from.
 */
export function planScripts(pages: Page[], moduleOf: (id: string) => Module): string[][] {
  const users = new Map<string, Pages>();
  let lean: Pages = 0n;
  for (const [at, { modules, isLean }] of pages.entries()) {
    const page: Pages = 1n << BigInt(at);
    if (isLean) lean |= page;
    for (const id of withImports(modules, (id) => moduleOf(id).imports)) users.set(id, (users.get(id) ?? 0n) | page);
  }
  const scripts: Script[] = [];
  const scriptOf = new Map<string, Script>();
  const lots = [...groupedBy([...users.keys()], (id) => users.get(id) ?? 0n)];
  for (const [pages, modules] of lots.sort(([one], [other]) => count(other) - count(one))) {
    const size = modules.reduce((sum, id) => sum + moduleOf(id).size, 0);
    const imports = new Set(
      modules.flatMap((id) => moduleOf(id).imports.flatMap((other) => scriptOf.get(other) ?? [])),
    );
    const lot: Script = { modules, size, pages, imports };
    let script = lot;
    let most = 0;
    for (const other of scripts) {
      if ((other.pages & lean) !== (pages & lean)) continue;
      const saved = perScript * count(other.pages & pages) - added(lot, other.pages) - added(other, pages);
      if (saved > most) [script, most] = [other, saved];
    }
    if (script === lot) scripts.push(lot);
    else addTo(script, lot);
    for (const id of modules) scriptOf.set(id, script);
    for (const fetched of fetchedWith(script)) fetched.pages |= script.pages;
  }
  return scripts.sort((one, other) => count(other.pages) - count(one.pages)).map((script) => script.modules);
}
