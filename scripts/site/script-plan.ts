import { groupedBy } from "../../core/grouped-by.ts";

/** The cost of one more script: on a slow line it takes as long as so many characters of source. */
const perScript = 30_000;

export interface Page {
  /** The modules at which the page's imports begin. */
  modules: string[];
  /** Whether the page must fetch nothing that it doesn't need. */
  isLean: boolean;
}

export interface Module {
  imports: readonly string[];
  /** The length of its source in characters. */
  size: number;
}

/** A set of pages, as a number with one bit for each. */
type Pages = bigint;

const bitOf = (at: number): Pages => 1n << BigInt(at);
const count = (pages: Pages): number => pages.toString(2).replaceAll("0", "").length;

/** Modules that are fetched together. */
interface Script {
  modules: string[];
  size: number;
  /** The pages that fetch it. */
  pages: Pages;
  /** The scripts that its modules import from. */
  imports: Set<Script>;
}

/** These things, all that they import, and all that those import in turn. */
function withImports<Thing>(things: Thing[], importsOf: (thing: Thing) => Iterable<Thing>): Set<Thing> {
  const found = new Set(things);
  for (const thing of found) for (const imported of importsOf(thing)) found.add(imported);
  return found;
}

const fetchedWith = (script: Script) => withImports([script], ({ imports }) => imports);

/** How many more characters these pages would fetch together if they fetched the script, too. */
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

/** The pages that need each module. */
function usersOf(pages: Page[], moduleOf: (id: string) => Module): Map<string, Pages> {
  const users = new Map<string, Pages>();
  for (const [at, { modules }] of pages.entries()) {
    const needed = withImports(modules, (id) => moduleOf(id).imports);
    for (const id of needed) users.set(id, (users.get(id) ?? 0n) | bitOf(at));
  }
  return users;
}

/**
 * Says which modules are put into one script. Modules that the same pages need always stay together. Such a group joins
 * the script with which it saves most: one request less for every page that needs both, against what other pages then
 * fetch for nothing. Where joining saves nothing, the group becomes a script of its own. Scripts that most pages need
 * come first, and none imports from a later one.
 */
export function planScripts(pages: Page[], moduleOf: (id: string) => Module): string[][] {
  const lean = pages.reduce((all, { isLean }, at) => (isLean ? all | bitOf(at) : all), 0n);
  const lots = groupedBy([...usersOf(pages, moduleOf)], ([, users]) => users);
  const scripts: Script[] = [];
  const scriptOf = new Map<string, Script>();
  for (const [users, entries] of [...lots].sort(([one], [other]) => count(other) - count(one))) {
    const modules = entries.map(([id]) => id);
    const size = modules.reduce((sum, id) => sum + moduleOf(id).size, 0);
    const imported = modules.flatMap((id) => moduleOf(id).imports);
    const lot: Script = {
      modules,
      size,
      pages: users,
      imports: new Set(imported.flatMap((id) => scriptOf.get(id) ?? [])),
    };
    let script = lot;
    let most = 0;
    for (const other of scripts) {
      if ((other.pages & lean) !== (users & lean)) continue;
      const saved = perScript * count(other.pages & users) - added(lot, other.pages) - added(other, users);
      if (saved > most) [script, most] = [other, saved];
    }
    if (script === lot) scripts.push(lot);
    else addTo(script, lot);
    for (const id of modules) scriptOf.set(id, script);
    for (const fetched of fetchedWith(script)) fetched.pages |= script.pages;
  }
  return scripts.sort((one, other) => count(other.pages) - count(one.pages)).map((script) => script.modules);
}
