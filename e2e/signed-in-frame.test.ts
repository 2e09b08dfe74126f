/*
 * Checks what surrounds the pages for somebody signed in: the menus, the search palette, the bell,
 * the shortcuts and the reads made before the scripts arrive. Many tests start from `openFrame`;
 * those that must change the page before its scripts run pass a `before` step to `visit` or
 * `visitRecord` instead. The frame can be used before the roles of the user are known, so what
 * depends on them is polled or waited for. Tests that make requests fail announce the expected
 * messages with `expectComplaint` first.
 */
import type { Page } from "playwright-core";
import { expect, it } from "vitest";
import { sampleIds } from "../backend/seed/sample-ids";
import { sampleSession } from "../scripts/sample-session";
import { testAddresses } from "./addresses";
import { remindBeforehand, settledUnread, unread } from "./bell";
import { type Account, expectComplaint, useBrowser, visit, visitRecord } from "./visit";

useBrowser();

/**
 * The account menu shows that the frame is there, but not yet that the roles have been read.
 */
const openFrame = async (account: Account): Promise<Page> => {
  const page = await visit("/dashboard", { as: account });
  await page.getByRole("button", { name: "Account menu" }).waitFor();
  return page;
};

/**
 * Reads the links as they are at this moment, without waiting, so a caller has to poll until the
 * menu is complete.
 */
const menuOf = (page: Page) => page.getByRole("navigation", { name: "Main" }).getByRole("link").allInnerTexts();
const providerNotice = (page: Page) => page.getByText("You're viewing Vornacle as a Provider.");

it.each([
  { account: "follower", items: ["Browse Signals", "Portfolio"], lacks: ["My Signals", "Admin Panel"] },
  { account: "provider", items: ["My Signals", "Earnings"], lacks: ["Browse Signals", "Admin Panel"] },
  { account: "admin", items: ["Browse Signals", "Admin Panel"], lacks: ["My Signals"] },
] as const)("shows the $account the menu of their standing", async ({ account, items, lacks }) => {
  const page = await openFrame(account);
  // Accepts further items and any order. Only when these are there is it worth checking which ones
  // are lacking.
  await expect.poll(() => menuOf(page)).toEqual(expect.arrayContaining([...items]));
  const menu = await menuOf(page);
  expect(lacks.filter((item) => menu.includes(item))).toEqual([]);
  await expect
    .poll(() => page.getByRole("button", { name: "New Signal" }).count())
    .toBe(account === "provider" ? 1 : 0);
});

it.each([
  { address: "/dashboard", as: "trader" },
  { address: "/signals-explorer", as: "trader" },
  { address: `/signals/${sampleIds.openSignal}`, as: "trader" },
  { address: "/provider/signals", as: "provider" },
] as const)("needs everything that $address has read before its scripts came", async ({ address, as }) => {
  const page = await visitRecord(address, {
    as,
    // The page uses early reads only for a second, which may be too short on a busy machine. So its clock runs slower.
    before: (blank) =>
      blank.addInitScript(() => {
        // `now` has to stay bound to `performance`, since the browser refuses to run it without
        // its object. Divided by 100, a second on the page's clock lasts 100 real seconds.
        const now = performance.now.bind(performance);
        performance.now = () => now() / 100;
      }),
  });
  // An answer still in the map is one that no part of the page has asked for. If `earlyReads`
  // doesn't exist, the comparison is false and the wait runs into its timeout.
  await page.waitForFunction(() => window.earlyReads?.answers.size === 0);
});

it("shows the second of two people nothing that was read for the first", async () => {
  // Fetched beforehand as text, because it is handed into the page and stored there as it is.
  const next = await sampleSession(testAddresses.backend, "trader");
  const page = await visit("/dashboard", {
    as: "provider",
    // The early reads are answered for the provider. Then another user's session takes the place of theirs.
    before: (page) =>
      page.route("**/framework-*.js", async (route) => {
        // The framework script is held back while this runs. All early answers have to be in
        // before the session is replaced, so that they are surely the provider's, and only then
        // may the scripts start.
        await page.waitForFunction(() => window.earlyReads);
        await page.evaluate(async (session) => {
          await Promise.all(window.earlyReads?.answers.values() ?? []);
          localStorage.setItem("sb-localhost-auth-token", session);
        }, next);
        await route.continue();
      }),
  });
  await page.getByRole("heading", { name: /'s Dashboard$/ }).waitFor();
  // Only a provider gets this button, so it would give away that the first user's answers were
  // used.
  expect(await page.getByRole("button", { name: "New Signal" }).count()).toBe(0);
  // After a reload, the early reads are the second user's.
  await page.reload();
  await page.getByRole("heading", { name: /'s Dashboard$/ }).waitFor();
  expect(await page.getByRole("button", { name: "New Signal" }).count()).toBe(0);
});

it("switches a provider to the trader view by keyboard, and stays there after a reload", async () => {
  const page = await openFrame("provider");
  await providerNotice(page).waitFor();
  // `press` focuses the button and then sends the key, so no pointer is involved.
  await page.getByRole("button", { name: "Account menu" }).press("Enter");
  await page.getByRole("menuitem", { name: "Switch to Trader view" }).press("Enter");
  await providerNotice(page).waitFor({ state: "detached" });
  await page.reload();
  const menu = page.getByRole("navigation", { name: "Main" });
  // A provider's own menu lacks this link. Waiting for it makes sure that the menu has been
  // settled before the notice is counted.
  await menu.getByRole("link", { name: "Browse Signals", exact: true }).waitFor();
  expect(await providerNotice(page).count()).toBe(0);
});

it("is of use before the roles are known, and after the script of its menus got lost", async () => {
  let scripts = 0;
  expectComplaint(/Failed to load resource/);
  const page = await visit("/charts", {
    as: "provider",
    width: 360,
    before: async (blank) => {
      // The handler neither answers nor passes the request on, so the roles stay unknown for the
      // whole test.
      await blank.route("**/rest/v1/user_roles*", () => {});
      // The first request sees 0 and is aborted, and later ones go through. The menus therefore
      // work only if the script is asked for again.
      await blank.route("**/late-parts-*.js", (route) => (scripts++ === 0 ? route.abort() : route.continue()));
    },
  });
  await page.getByRole("main").getByRole("heading").first().waitFor();
  await page.getByRole("button", { name: "Open menu" }).click();
  await page.getByRole("button", { name: "Account menu" }).click();
  await page.getByRole("menuitem", { name: "Profile" }).click();
  // Choosing a page in the account menu must also close the menu dialog it was opened from.
  await page.getByRole("dialog", { name: "Menu" }).waitFor({ state: "detached" });
});

it("stays where it is when a page's scripts can't be had, and loads the page when only a script is lost", async () => {
  expectComplaint(/Failed to load resource|WebSocket/);
  const page = await openFrame("follower");
  const open = (name: string) => page.getByRole("navigation", { name: "Main" }).getByRole("link", { name }).click();
  // Lets the dashboard finish its own requests, so that going offline affects only the page opened
  // next.
  await page.waitForLoadState("networkidle");
  await page.context().setOffline(true);
  await open("Charts");
  await page.getByText("This page can't be reached right now.").waitFor();
  // The address must not change to a page that couldn't be shown.
  expect(page.url()).toContain("/dashboard");

  await page.context().setOffline(false);
  let scripts = 0;
  // Set up only now, so the count starts with this second try. The first script is lost although
  // the network is back.
  await page.route("**/assets/*.js", (route) => (scripts++ === 0 ? route.abort() : route.continue()));
  await open("Charts");
  await page.getByRole("main").getByRole("heading", { name: "Charts" }).waitFor();
  // More than one request means that scripts were asked for after the lost one.
  expect(scripts).toBeGreaterThan(1);
});

it("opens the palette with the shortcut, finds pages by their name, and closes with Escape", async () => {
  const page = await openFrame("follower");
  const palette = page.getByRole("dialog", { name: "Search" });
  // With Shift it is another shortcut, which must not open the palette.
  await page.keyboard.press("Control+Shift+K");
  expect(await palette.count()).toBe(0);
  await page.keyboard.press("Control+k");
  // Keys typed before the field has the focus would go to the page instead.
  await palette.locator("input:focus").waitFor();
  // Pressed again while the palette is open, the shortcut must leave it ready for the text that
  // follows.
  await page.keyboard.press("Control+k");
  await page.keyboard.type("gold");
  await palette.getByText('No page matches "gold".').waitFor();
  // Where no page matches, Enter takes the text to the search for providers.
  await page.keyboard.press("Enter");
  await page.waitForURL("**/marketplace?q=gold");
  await expect.poll(() => page.getByLabel("Search providers").inputValue()).toBe("gold");
  await page.goBack();
  await settledUnread(page);
  await page.keyboard.press("Control+k");
  await page.keyboard.type("risk");
  await page.keyboard.press("Enter");
  await page.waitForURL("**/risk-management");
  await palette.waitFor({ state: "detached" });
});

/** Sends somebody a message as another user, who isn't on any page. */
async function sendMessage(from: Account, recipient: string): Promise<void> {
  // The session comes as JSON text. It gives both the token and the sender's id, so the message is
  // sent in the name of the user who is signed in.
  const session = JSON.parse(await sampleSession(testAddresses.backend, from));
  const sent = await fetch(`${testAddresses.backend}/rest/v1/direct_messages`, {
    method: "POST",
    headers: {
      apikey: "vornacle-public-key",
      "content-type": "application/json",
      authorization: `Bearer ${session.access_token}`,
    },
    body: JSON.stringify({ sender_id: session.user.id, recipient_id: recipient, content: "Still in gold?" }),
  });
  // Fails here if the message was refused, rather than later as a bell that didn't move.
  expect(sent.status).toBe(201);
}

it("moves the bell when somebody writes to the user", async () => {
  await remindBeforehand("trader");
  const page = await openFrame("trader");
  // Taken before the message is sent, or that message could already be counted in it. The user may
  // have unread items from before, so only the difference of one matters.
  const before = await settledUnread(page);
  await sendMessage("pro", sampleIds.users.trader);
  await expect.poll(() => unread(page)).toBe(before + 1);
});

it("answers single keys, but not those of somebody who types", async () => {
  const page = await visit("/dashboard", {
    as: "provider",
    // The question about cookies stays open, and mustn't take any keys.
    before: (blank) => blank.addInitScript(() => localStorage.removeItem("vn_cookie_consent")),
  });
  // The key "n" opens a provider's form, so the role has to be known before it is pressed.
  await providerNotice(page).waitFor();
  await page.getByRole("dialog", { name: "We use cookies" }).waitFor();
  await page.keyboard.press("n");
  const form = page.getByRole("dialog", { name: "New Signal" });
  await form.waitFor();
  await page.keyboard.press("Escape");
  await form.waitFor({ state: "detached" });
  await page.keyboard.press("/");
  const search = page.getByRole("dialog", { name: "Search" });
  await search.waitFor();
  // Contains keys that are shortcuts elsewhere, such as "?" and "n". In the field they must arrive
  // as plain text, which the message with the whole word proves.
  await page.keyboard.type("gm?n");
  await page.getByText('No page matches "gm?n".').waitFor();
  await page.keyboard.press("Escape");
  await search.waitFor({ state: "detached" });
  await page.keyboard.press("?");
  await page.getByRole("region", { name: "Keyboard shortcuts" }).waitFor();
  // The second key has to follow the first one soon, for which a busy machine may need several tries.
  await expect
    .poll(async () => {
      await page.keyboard.type("gd");
      return page.url();
    })
    .toContain("/dashboard");
});
