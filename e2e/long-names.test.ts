/*
 * Loads pages at a width of 320 pixels with every matching name and count in the backend's answers
 * blown up, and checks that nothing makes the page scroll sideways. `lengthen` rewrites the real
 * answers on their way, so the stored data stays as it is.
 */
import type { Page } from "playwright-core";
import { expect, it } from "vitest";
import { sampleIds } from "../backend/seed/sample-ids";
import { type Account, useBrowser, visitAlone } from "./visit";

useBrowser();

const longName = "Bartholomew Featherstonehaugh-Wolfeschlegelstein";

/** Gives everybody on the page a long name and many followers, as some have it. */
const lengthen = (page: Page): Promise<unknown> =>
  page.route(/\/rest\/v1\//, async (route) => {
    if (route.request().method() === "OPTIONS") return route.continue();
    const response = await route.fetch();
    // Only quoted names and plain numbers change: `"followers_count":12` becomes 1234567, while
    // null stays null.
    const body = (await response.text())
      .replace(/"(full_name|display_name|provider_name|name)":"[^"]*"/g, `"$1":"${longName}"`)
      .replace(/"(\w+_count|total_\w+)":\d+/g, '"$1":1234567');
    await route.fulfill({ response, body });
  });

it.concurrent.each<[string, Account | undefined]>([
  ["/dashboard", "provider"],
  [`/provider/_/?__realId=${sampleIds.provider}`, "follower"],
  ["/profile", "provider"],
  ["/subscription", "elite"],
  [`/p/_/?__realId=${sampleIds.provider}`, undefined],
  [`/s/_/?__realId=${sampleIds.openSignal}`, undefined],
])("%s has room for long names and large numbers on the narrowest phone", (address, as) =>
  visitAlone(address, { as, width: 320, hasTouch: true, before: lengthen }, async (page) => {
    // The name may also occur in hidden elements, so a visible one is awaited.
    await page.getByText("Featherstonehaugh").filter({ visible: true }).first().waitFor();
    await page.waitForLoadState("networkidle");
    // Content 334 pixels wide would give 14 and fail.
    expect(await page.evaluate(() => document.documentElement.scrollWidth - window.innerWidth)).toBeLessThanOrEqual(0);
  }),
);
