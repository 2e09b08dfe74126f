import { readFileSync } from "node:fs";
import { createRequire } from "node:module";
import type { Page } from "playwright-core";
import { describe, expect, it } from "vitest";
import { type CheckedPage, checkedPages } from "./checked-pages";
import { tooSmallIn } from "./too-small";
import { useBrowser, visitAlone } from "./visit";

const axe = readFileSync(createRequire(import.meta.url).resolve("axe-core/axe.min.js"), "utf8");

interface Finding {
  id: string;
  nodes: { html: string }[];
}

interface Axe {
  configure: (options: object) => void;
  run: (options: object) => Promise<{ violations: Finding[] }>;
}

/** What an accessibility check finds in the page as it stands. */
async function findingsIn(page: Page): Promise<string[]> {
  await page.evaluate(axe);
  const found = await page.evaluate(() => {
    const { axe } = window as unknown as { axe: Axe };
    // A logo needs no contrast; its gold half has little on a pale ground. Nor do letters that repeat the name beside them.
    axe.configure({ rules: [{ id: "color-contrast", selector: ":not([data-wordmark], [data-decorative])" }] });
    return axe.run({
      runOnly: ["wcag2a", "wcag2aa", "wcag21a", "wcag21aa"],
      rules: { "heading-order": { enabled: true } },
      resultTypes: ["violations"],
    });
  });
  return found.violations.map(({ id, nodes }) => `${id}: ${nodes[0]?.html}`);
}

const longName = "Bartholomew Featherstonehaugh-Wolfeschlegelstein";

/** A phone without what Safari lacks before version 17. On it everybody has a long name and many followers, as some have. */
async function beHard(page: Page): Promise<void> {
  await page.addInitScript(() => Reflect.deleteProperty(URL, "canParse"));
  // The categories of announcements are the house's own words.
  await page.route(/\/rest\/v1\/(?!announcement_categories)/, async (route) => {
    if (route.request().method() === "OPTIONS") return route.continue();
    const response = await route.fetch();
    const body = (await response.text())
      .replace(/"(full_name|display_name|provider_name|name)":"[^"]*"/g, `"$1":"${longName}"`)
      .replace(/"(\w+_count|total_\w+)":\d+/g, '"$1":1234567');
    await route.fulfill({ response, body });
  });
}

const overhangOf = (page: Page) => page.evaluate(() => document.documentElement.scrollWidth - window.innerWidth);

/** Each part has a test file of its own, so that they are checked side by side. */
type Part = "visitors" | "community" | "provider" | "members" | "console" | "console-money";

function partOf({ address, as }: CheckedPage): Part {
  if (!as) return "visitors";
  if (address.startsWith("/admin")) return consoleMoney.test(address) ? "console-money" : "console";
  if (/^\/(community|forum|live)\b/.test(address)) return "community";
  return address.startsWith("/provider/") ? "provider" : "members";
}

/** Half of the console's pages, about. */
const consoleMoney = /^\/admin\/(pay|re|trans|fin|sub|c|a|ex)/;

/**
 * Opens each page narrow and light, as on a phone, and wide and dark: nothing hangs over, and everybody can read and
 * reach everything.
 */
export function checkPages(part: Part): void {
  useBrowser();
  describe.each(checkedPages.filter((page) => partOf(page) === part))("$address $as", ({ address, as }) => {
    it.concurrent.each([
      { width: 360, hasTouch: true, theme: "light" as const },
      { width: 1440, hasTouch: false, theme: "dark" as const },
    ])("is whole and open to everybody at $width px in the $theme theme", ({ width, hasTouch, theme }) =>
      visitAlone(address, { as, width, hasTouch, theme, before: hasTouch ? beHard : undefined }, async (page) => {
        await page.getByRole("heading", { level: 1 }).first().waitFor();
        await page.waitForLoadState("networkidle");
        expect(await overhangOf(page)).toBeLessThanOrEqual(0);
        // Colours are measured as they are, not on their way.
        await page.addStyleTag({
          content: "*, *::before, *::after { animation: none !important; transition: none !important }",
        });
        expect(await findingsIn(page)).toEqual([]);
        if (!hasTouch) return;
        expect(await tooSmallIn(page)).toEqual([]);
        await page.setViewportSize({ width: 320, height: 780 });
        expect(await overhangOf(page)).toBeLessThanOrEqual(0);
      }),
    );
  });
}
