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

/** The problems that an accessibility check finds in the page as it is now. */
async function findingsIn(page: Page): Promise<string[]> {
  await page.evaluate(axe);
  const found = await page.evaluate(() => {
    const { axe } = window as unknown as { axe: Axe };
    // Logos and letters that only repeat the name beside them need no contrast.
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

/**
 * Makes the page harder to draw: the browser lacks a function that Safari has only from version 17 on, and everybody
 * has a long name and many followers.
 */
async function beHard(page: Page): Promise<void> {
  await page.addInitScript(() => Reflect.deleteProperty(URL, "canParse"));
  // Staff choose the names of these categories, and keep them short.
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

/** The pages are checked in parts, each with a test file of its own, so that these run side by side. */
type Part = "visitors" | "community" | "provider" | "members" | "console" | "console-money";

function partOf({ address, as }: CheckedPage): Part {
  if (!as) return "visitors";
  if (address.startsWith("/admin")) return consoleMoney.test(address) ? "console-money" : "console";
  if (/^\/(community|forum|live)\b/.test(address)) return "community";
  return address.startsWith("/provider/") ? "provider" : "members";
}

/** About half of the console's pages. */
const consoleMoney = /^\/admin\/(pay|re|trans|fin|sub|c|a|ex)/;

/**
 * Opens each page in the light theme on a phone, and in the dark theme on a wide screen. Nothing may be wider than the
 * screen, and everybody has to be able to read and reach everything.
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
        // Stops all animations, so that the final colours are measured.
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
