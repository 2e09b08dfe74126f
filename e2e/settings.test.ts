/*
 * Goes through the settings page: password and address, signing out, deleting the account, theme,
 * privacy and exports. The page's messages aren't taken at their word: the tests also look at the
 * stored session, the outbox, the tables, the downloaded files or the backend's answer to an old
 * token. Several tests make requests fail on purpose, to see that the page claims no more than was
 * done and keeps what is stored.
 */
import { readFileSync } from "node:fs";
import type { Page } from "playwright-core";
import { expect, it } from "vitest";
import { sampleIds } from "../backend/seed/sample-ids";
import { testAddresses } from "./addresses";
import { ask, newAccount } from "./new-account";
import { press, said } from "./steps";
import { tablesAsBackend } from "./tables-as";
import { expectComplaint, useBrowser, visit } from "./visit";

useBrowser();

/**
 * Reads the session that the browser keeps in its local storage. It is null once this device is
 * signed out.
 */
const session = (page: Page) => page.evaluate(() => localStorage.getItem("sb-localhost-auth-token"));

/** The errors of reads and of a renewal that were under way when the session ended. */
const endedMeanwhile = /status of 40[01]/;

it("takes a new password and another address only in a form that can be right", async () => {
  const page = await visit("/settings", { as: "trader" });
  await press(page, "Change Password");
  // Long enough at eight characters, but without a capital letter, so it is the rule for those
  // that answers.
  await page.getByLabel("New password").fill("abcdefgh");
  await press(page, "Update Password");
  await said(page, "Password must contain at least one uppercase letter");
  await page.getByLabel("New password").fill("Sturdy-pass-77");
  await page.getByLabel("Confirm password").fill("Sturdy-pass-78");
  await press(page, "Update Password");
  await said(page, "Passwords do not match");
  // What was typed is still there after a look at another tab.
  await press(page, "Privacy");
  await press(page, "Account");
  await page.getByLabel("Confirm password").fill("Sturdy-pass-77");
  await press(page, "Update Password");
  await said(page, "Password updated successfully");
  await page.getByLabel("New password").waitFor({ state: "detached" });
  const password = "Sturdy-pass-77";
  // Signs in at the backend with the new password, because the message on the page doesn't show
  // what was stored.
  await ask("/auth/v1/token?grant_type=password", { email: "trader@vornacle.test", password });

  await press(page, "Change Email");
  const address = page.getByLabel("New Email Address");
  // A browser's own check of email fields accepts a domain without a dot, so the page needs a
  // stricter one.
  await address.fill("new@vornacle");
  await press(page, "Send Confirmation");
  await said(page, "Please enter a valid email address");
  // The spaces around the address have to be cut off. The outbox is then asked for the bare
  // address and holds a single mail.
  await address.fill(" new-trader@vornacle.test ");
  await press(page, "Send Confirmation");
  await said(page, "Confirmation email sent. Please confirm to complete the change.");
  expect(await ask("/_dev/outbox?to=new-trader@vornacle.test")).toHaveLength(1);
});

it("signs this device out whatever the backend answers, and claims no more than happened", async () => {
  expectComplaint(/ERR_FAILED|isn't answering/);
  expectComplaint(endedMeanwhile);
  const page = await visit("/settings", { as: "pro" });
  // The backend never hears of the sign-out. The page must then say that the other devices are
  // still signed in, and yet forget the session on this one.
  await page.route("**/auth/v1/logout*", (route) => route.abort());
  await press(page, "Sign Out All");
  await said(page, "Your other devices couldn't be signed out");
  await page.waitForURL("**/auth");
  expect(await session(page)).toBeNull();

  // A route belongs to the page on which it was set, so on this new page the sign-out gets
  // through.
  const other = await visit("/settings", { as: "pro" });
  await press(other, "Sign Out All");
  await said(other, "Signed out from all devices");
  await other.waitForURL("**/auth");
});

it("deletes an account for good once its owner has typed the word", async () => {
  expectComplaint(endedMeanwhile);
  const owner = await newAccount("leaving@vornacle.test");
  await tablesAsBackend().from("profiles").update({ username: "leaving" }).eq("user_id", owner.user.id);
  const page = await visit("/settings", {
    before: (fresh) =>
      fresh.addInitScript((text) => {
        // An init script runs again on every load. Without the mark, it would put the session back
        // at the next load after the deletion, and the account would seem to be signed in still.
        if (!localStorage.getItem("was-here")) localStorage.setItem("sb-localhost-auth-token", text);
        localStorage.setItem("was-here", "yes");
      }, JSON.stringify(owner)),
  });
  await press(page, "Delete Account");
  // The button that opened the form has the same name, so this one is looked for inside the form.
  const confirm = page.locator("form").getByRole("button", { name: "Delete Account" });
  // The space at the end makes it a different word. The comparison is exact, and the button stays
  // disabled.
  await page.getByLabel("Type DELETE to confirm").fill("DELETE ");
  expect(await confirm.isDisabled()).toBe(true);
  await page.getByLabel("Type DELETE to confirm").fill("DELETE");
  await confirm.click();
  await said(page, "Your account has been permanently deleted.");
  await page.getByRole("heading", { name: "See every trade." }).waitFor();
  expect(new URL(page.url()).pathname).toBe("/");
  expect(await session(page)).toBeNull();
  // Tries the access token from before the deletion. Forgetting it in the browser isn't enough, as
  // a copy could still be in use elsewhere: the backend itself has to refuse it.
  const { status } = await fetch(`${testAddresses.backend}/rest/v1/signals?limit=1`, {
    headers: { apikey: "vornacle-public-key", authorization: `Bearer ${owner.access_token}` },
  });
  expect(status).toBe(401);
});

it("follows the display with the theme System, also after a reload", async () => {
  const page = await visit("/settings?tab=appearance", { as: "follower" });
  const isDark = () => page.evaluate(() => document.documentElement.classList.contains("dark"));
  await press(page, "System");
  await said(page, "Theme changed to system");
  // The display counts as dark at this point. It is switched to light below, so the theme has to
  // follow the display, and not a value saved when "System" was chosen.
  expect(await isDark()).toBe(true);
  await page.emulateMedia({ colorScheme: "light" });
  await page.reload();
  // After the reload the choice is still "System", although the colours are now the light ones.
  await page.getByRole("button", { name: "System", pressed: true }).waitFor();
  expect(await isDark()).toBe(false);
});

it("saves only what was touched until the stored switches are known", async () => {
  expectComplaint(/status of 500/);
  const preferences = () => tablesAsBackend().from("feed_preferences");
  // Both switches are stored as off. A form that couldn't load them doesn't know that, and would
  // turn them on if it saved its own defaults.
  const own = { user_id: sampleIds.users.follower, public_profile: false, allow_direct_messages: false };
  await preferences().upsert(own);
  // Only reading fails, while writing passes through. The route is given to visit as "before", so
  // that it is in place when the page first asks for the settings.
  const fail = (page: Page) =>
    page.route("**/rest/v1/feed_preferences*", (route) =>
      route.request().method() === "GET" ? route.fulfill({ status: 500, json: { message: "No" } }) : route.continue(),
    );
  const page = await visit("/settings?tab=privacy", { as: "follower", before: fail });
  await page.getByText("Couldn't load your saved settings").waitFor();
  await page.getByRole("switch", { name: "Toggle Usage Analytics" }).click();
  await press(page, "Save Privacy Settings");
  await said(page, "Privacy settings saved");
  const { data } = await preferences().select("*").eq("user_id", own.user_id).single();
  // One switch has changed, and the two stored ones are as they were. Sending the whole form would
  // have failed here.
  expect(data).toMatchObject({ ...own, usage_analytics: false, show_online_status: true });

  const whole = await visit("/settings?tab=privacy", { as: "follower" });
  const isOn = (name: string) => whole.getByRole("switch", { name: `Toggle ${name}` }).isChecked();
  // Polls because isChecked reads once, and the switches may be drawn before the stored values
  // arrive.
  await expect.poll(() => isOn("Public Profile")).toBe(false);
  expect(await isOn("Usage Analytics")).toBe(false);
});

it("hands out the user's own data, and no empty file", async () => {
  const page = await visit("/settings?tab=appearance", { as: "pro" });
  const saved = async (name: string) => {
    // Waits for the download before pressing, since an event that fires before anyone listens is
    // lost.
    const [download] = await Promise.all([page.waitForEvent("download"), press(page, `Export ${name}`)]);
    return [download.suggestedFilename(), readFileSync(await download.path(), "utf8")] as const;
  };
  const [trades, text] = await saved("Trade History");
  expect(trades).toMatch(/^trade_history_\d{4}-\d\d-\d\d\.csv$/);
  // The first line has to name the columns, from id and user_id to signals as the last one.
  expect(text).toMatch(/^id,user_id,.*,signals\n/);
  const [account, profile] = await saved("Account Data");
  expect(account).toMatch(/^account_data_\d{4}-\d\d-\d\d\.json$/);
  expect(JSON.parse(profile)).toMatchObject({ user_id: sampleIds.users.pro });

  const moderator = await visit("/settings?tab=appearance", { as: "moderator" });
  // This account has no trades. It has to be told so, instead of getting a file without rows.
  await press(moderator, "Export Trade History");
  await said(moderator, "No data to export");
});
