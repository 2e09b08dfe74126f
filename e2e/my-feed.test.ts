/*
 * Drives a browser through the follower's feed, the activation page and the addresses that depend
 * on the role. A test opens its page with `visit` under one role, waits for something visible, and
 * only then counts or compares, because `count` and similar reads don't wait. Where a test has to
 * watch or break requests, it hooks into the tab through `before`.
 */
import { expect, it } from "vitest";
import { testAddresses } from "./addresses";
import { failUntilRetry, press } from "./steps";
import { expectComplaint, useBrowser, visit } from "./visit";

useBrowser();

it("opens an announcement, and remembers that it was read", async () => {
  // Lives in the test and not in the page, so the count carries on over the reload below.
  const marked: string[] = [];
  const page = await visit("/my-feed", {
    as: "follower",
    before: async (tab) =>
      tab.on("requestfinished", (request) => {
        // Loading the page may also read this table. Checking for POST keeps such reads out of the
        // count.
        if (request.method() === "POST" && request.url().includes("announcement_reads")) marked.push(request.url());
      }),
  });
  const announcements = page.getByRole("region", { name: "Announcements" }).getByRole("button");
  await announcements.first().waitFor();
  // A button's text holds more than its title. The part before the first line break is compared,
  // and the order counts too.
  expect((await announcements.allInnerTexts()).map((text) => text.split("\n")[0])).toEqual([
    "Your journal now fills itself", // pinned
    "Short break on Sunday night",
    "What providers may claim",
  ]);

  await announcements.first().click();
  await page.getByRole("dialog").locator("strong", { hasText: "journal" }).waitFor();
  await page.getByRole("dialog").getByText("New Features").waitFor();
  await page.keyboard.press("Escape");
  // The dialog can close before the request is through. Waiting here also keeps the reload from
  // cutting it off.
  await expect.poll(() => marked.length).toBe(1);
  await page.reload();
  await announcements.first().click();
  await page.getByRole("dialog").locator("strong").waitFor();
  // A request that must not happen can't be waited for, so the test lets the network fall quiet
  // before it counts again.
  await page.waitForLoadState("networkidle");
  expect(marked).toHaveLength(1);
});

it("shows fifteen open signals, locked where the levels are for subscribers, and copies one", async () => {
  const page = await visit("/my-feed", { as: "follower" });
  // Without these permissions, `readText` below would be refused.
  await page.context().grantPermissions(["clipboard-read", "clipboard-write"]);
  const signals = page.getByRole("list", { name: "15 top signals" }).getByRole("listitem");
  await signals.first().waitFor();
  expect(await signals.count()).toBe(15);
  const locked = signals.filter({ hasText: "Premium signal by" }).first();
  expect(await locked.getByRole("button", { name: "Copy signal" }).isDisabled()).toBe(true);

  // A click needs exactly one match, so this also fails if two of the signals are for USD/CHF.
  await signals.filter({ hasText: "USD/CHF" }).getByRole("button", { name: "Copy signal" }).click();
  await page.getByText("Signal copied to clipboard").waitFor();
  const copied = await page.evaluate(() => navigator.clipboard.readText());
  // The digits after the point are left open, so "SELL USD/CHF @ 0.88 | SL: 0.89 | TP: 0.87 — via
  // Vornacle" would match. The anchors allow nothing before or after it.
  expect(copied).toMatch(/^SELL USD\/CHF @ 0\.\d+ \| SL: 0\.\d+ \| TP: 0\.\d+ — via Vornacle$/);
});

it("leads somebody who has published nothing yet to the way to become a provider", async () => {
  const page = await visit("/activate", { as: "follower" });
  await page.getByRole("progressbar", { name: "Progress" }).waitFor();
  expect(await page.getByRole("progressbar").getAttribute("aria-valuetext")).toBe("0% complete");
  await page.getByRole("button", { name: "Create Signal" }).first().click();
  await page.waitForURL("**/become-a-provider");
  await page.goBack();
  await page.getByRole("button", { name: "Skip for now" }).click();
  await page.waitForURL("**/dashboard");
});

it("doesn't take a failed check for steps that are still to come", async () => {
  expectComplaint(/status of 500/);
  expectComplaint(/^Error checking activation:/);
  const page = await visit("/activate", {
    as: "provider",
    // The header lets a page from another origin read the answer. Without it, the page would see a
    // network error instead of the status 500.
    before: (tab) =>
      failUntilRetry(tab, /\/rest\/v1\/providers\?select=signals/, (route) =>
        route.fulfill({ status: 500, headers: { "access-control-allow-origin": "*" }, json: { message: "Asleep" } }),
      ),
  });
  await page.getByText("Couldn't check your progress").waitFor();
  await press(page, "Try again");
  await page.getByRole("heading", { name: "You're activated." }).waitFor();
  // The heading above shows that the check is done. Counted earlier, the button could be missing
  // merely because nothing was drawn yet.
  expect(await page.getByRole("button", { name: "Create Signal" }).count()).toBe(0);
});

it("sends the provider view from the feed to the dashboard, and from /signals to its own signals", async () => {
  const page = await visit("/my-feed", { as: "provider" });
  await page.waitForURL("**/dashboard");
  await page.goto(`${testAddresses.site}/signals`);
  await page.waitForURL("**/provider/signals");
});
