/*
 * Plans scripts for four invented pages and checks what each page would then fetch. Sizes are
 * chosen against the cost of a request in `planScripts`: all are far below it but that of `form`,
 * which is far above.
 */
import { expect, it } from "vitest";
import { planScripts } from "./script-plan";

/** Each module with its size in characters, and what it imports. */
const modules: Record<string, [size: number, ...imports: string[]]> = {
  home: [900, "button", "prices"],
  list: [900, "button", "card", "filter"],
  record: [900, "button", "card", "badge", "form"],
  settings: [900, "badge", "form"],
  button: [500, "icon"],
  icon: [100],
  prices: [100],
  card: [300, "badge"],
  badge: [200, "icon"],
  filter: [400],
  form: [200_000, "button"],
};
const plan = (...leanPages: string[]) =>
  planScripts(
    ["home", "list", "record", "settings"].map((page) => ({ modules: [page], isLean: leanPages.includes(page) })),
    (id) => {
      const [size = 0, ...imports] = modules[id] ?? [];
      return { size, imports };
    },
  );

/** The modules in the scripts that a page fetches. */
function fetchedBy(page: string, scripts: string[][]): string[] {
  const found = new Set([page]);
  // A loop over a set also reaches what is added meanwhile, so this follows imports of imports to
  // the end.
  for (const id of found) {
    const [, ...imports] = modules[id] ?? [];
    // A script is fetched whole, so one needed module brings along its neighbours and their
    // imports.
    for (const other of [...imports, ...(scripts.find((script) => script.includes(id)) ?? [])]) found.add(other);
  }
  return [...found].sort();
}

it("puts together what is small, and leaves apart what is large and not for all", () => {
  const scripts = plan();
  expect(scripts.find((script) => script.includes("badge"))).toContain("button");
  // Joining `form` with the script of `button` would save 2 pages 30,000 characters each, but cost
  // the 2 others 200,000 each.
  expect(fetchedBy("list", scripts)).not.toContain("form");
});

it("gives lean pages nothing that they don't need", () => {
  expect(fetchedBy("home", plan())).toContain("badge");
  // A group joins only scripts that the same lean pages fetch, so `badge`, which `home` doesn't
  // need, stays out.
  expect(fetchedBy("home", plan("home"))).toEqual(["button", "home", "icon", "prices"]);
});

it("names each script after those that it imports from", () => {
  const scripts = plan("home", "list");
  const at = (id: string) => scripts.findIndex((script) => script.includes(id));
  for (const [id, [, ...imports]] of Object.entries(modules)) {
    // Equal positions are fine, since both modules may lie in the same script.
    for (const imported of imports) expect(at(imported), `${id} imports ${imported}`).toBeLessThanOrEqual(at(id));
  }
});
