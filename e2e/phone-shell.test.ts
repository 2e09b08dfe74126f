/*
 * Runs the site as the phone app shows it: built for the shell, at phone width, with a fake native
 * shell put in before the page loads. Events go from the shell to the page through `tellPage`, and
 * what the page asked of the shell is read back with `shellCalls`. Where pushes go is checked in
 * the backend, by asking for the stored device tokens as the user of the page.
 */
import type { Page } from "playwright-core";
import { expect, it } from "vitest";
import { sampleIds } from "../backend/seed/sample-ids";
import { testAddresses } from "./addresses";
import { finishDownload, inShell, shellCalls, tellPage } from "./fake-shell";
import { useBrowser, visit } from "./visit";

useBrowser();

const phone = { site: "shellSite", width: 390 } as const;
const pathOf = (page: Page) => new URL(page.url()).pathname;

/** The phones to which pushes for the page's user go. */
async function phonesOf(page: Page): Promise<string[]> {
  // The session is taken from the page's own storage, so the backend answers as whoever is signed
  // in there. Somebody must be signed in, or there is no token to send.
  const session = await page.evaluate(() => localStorage.getItem("sb-localhost-auth-token"));
  const answer = await fetch(`${testAddresses.backend}/rest/v1/fcm_device_tokens?select=token`, {
    headers: { apikey: "vornacle-public-key", authorization: `Bearer ${JSON.parse(session ?? "").access_token}` },
  });
  const rows: { token: string }[] = await answer.json();
  return rows.map(({ token }) => token);
}

it("starts behind the splash screen, opens a link from outside, and goes back until the app closes", async () => {
  const page = await visit("/", { ...phone, before: inShell() });
  await page.waitForURL("**/en/index.html");
  // Calls are compared as text, plugin and method followed by the arguments as JSON, so the order
  // of keys counts as well.
  await expect.poll(() => shellCalls(page)).toContain('SplashScreen.hide {"fadeOutDuration":200}');

  // The app keeps path and query of such a link and opens them within itself.
  await tellPage(page, "App", "appUrlOpen", { url: "https://www.vornacle.example/pricing?from=mail" });
  await page.waitForURL("**/pricing?from=mail");
  // A link to another host must change nothing. Had it been opened, the next step back would end
  // at the pricing page instead of the start page.
  await tellPage(page, "App", "appUrlOpen", { url: "https://elsewhere.example/pricing" });

  await tellPage(page, "App", "backButton");
  await page.waitForURL("**/en/index.html");
  // The first step back had a page to return to. Not until the second one, on the start page, may
  // the app close.
  expect(await shellCalls(page)).not.toContain("App.exitApp {}");
  await tellPage(page, "App", "backButton");
  await expect.poll(() => shellCalls(page)).toContain("App.exitApp {}");
});

it("shows a push, opens its page, and opens the page of a tapped one", async () => {
  const page = await visit("/", { ...phone, as: "follower", before: inShell() });
  await page.waitForURL("**/en/dashboard/index.html");
  // A push that arrives while the app is open moves nothing by itself. Type and id become the
  // address `/signals/<id>` when "Open" is pressed.
  await tellPage(page, "PushNotifications", "pushNotificationReceived", {
    title: "EURUSD is active",
    body: "The entry was reached",
    data: { type: "signal", id: sampleIds.openSignal },
  });
  await page.getByText("The entry was reached").waitFor();
  await page.getByRole("button", { name: "Open", exact: true }).click();
  await page.waitForURL(`**/signals/${sampleIds.openSignal}`);

  // A tapped push opens its page at once, and its `deepLink` goes before type and id: this one
  // leads to `/journal`, not to `/signals/1`.
  await tellPage(page, "PushNotifications", "pushNotificationActionPerformed", {
    notification: { data: { type: "signal", id: "1", deepLink: "vornacle://journal" } },
  });
  await page.waitForURL("**/journal");
});

it("sends the phone's pushes to whoever signed in last", async () => {
  // Both visits report the same token, which makes them one phone with two users in turn.
  const token = "phone-".repeat(20);
  const first = await visit("/dashboard/index.html", { ...phone, as: "follower", before: inShell({ token }) });
  await expect.poll(() => phonesOf(first)).toContain(token);

  const next = await visit("/dashboard/index.html", { ...phone, as: "trader", before: inShell({ token }) });
  await expect.poll(() => phonesOf(next)).toContain(token);
  // This is asked after the token has shown up for the second user, so the handover is done. The
  // first page still has its session and can ask for its own user.
  expect(await phonesOf(first)).not.toContain(token);
});

it("shares a profile by an address that leads others there, too", async () => {
  // Within the app a profile is one fixed page that gets its id from the query. Copied as it
  // stands, that address would be of no use outside, so the public one is expected below.
  const address = `/provider/_/index.html?__realId=${sampleIds.provider}`;
  const page = await visit(address, { ...phone, as: "follower", before: inShell() });
  // The page needs leave to write to the clipboard and the test to read from it, so both are
  // granted before the click.
  await page.context().grantPermissions(["clipboard-read", "clipboard-write"]);
  await page.getByRole("button", { name: "Share", exact: true }).click();
  await page.getByText("Link copied to clipboard").waitFor();
  const copied = await page.evaluate(() => navigator.clipboard.readText());
  expect(copied).toBe(`https://www.vornacle.example/provider/${sampleIds.provider}`);
});

it("offers a newer version and installs it with one toast that shows how far it is", async () => {
  const page = await visit("/pricing/index.html", { ...phone, before: inShell({ newest: "0.1.10" }) });
  await page.getByText("Vornacle v0.1.10 is available").waitFor();
  await page.getByRole("button", { name: "Update" }).click();
  await page.getByText("Downloading v0.1.10… 0%").waitFor();
  await tellPage(page, "ApkInstaller", "downloadProgress", { percent: 42 });
  await page.getByText("Downloading v0.1.10… 42%").waitFor();
  await finishDownload(page);
  await page.getByText("Ready — tap Install in the system prompt.").waitFor();
  // The text for the finished download has replaced the one with the percentage; a second toast
  // would still be counted here.
  expect(await page.getByText(/Downloading/).count()).toBe(0);
  expect(await shellCalls(page)).toContain(
    'ApkInstaller.downloadAndInstall {"url":"https://www.vornacle.example/api/download/android.apk","filename":"vornacle-update.apk"}',
  );
  expect(pathOf(page)).toBe("/pricing/index.html");
});

it("tells on the settings page which version is installed, and looks for a newer one", async () => {
  // A leading "v" and a missing last figure must not pass for an update: `v1.2` and `1.2.0` are
  // the same version.
  const settings = { ...phone, as: "trader", before: inShell({ installed: "1.2.0", newest: "v1.2" }) } as const;
  const page = await visit("/settings/index.html", settings);
  await page.getByRole("heading", { name: "Vornacle v1.2.0" }).waitFor();
  await page.getByRole("button", { name: "Check", exact: true }).click();
  await page.getByText("You're up to date (v1.2.0)").waitFor();
  // Waiting for the stored token before the reload makes sure that the registration isn't cut off
  // halfway.
  await expect.poll(() => phonesOf(page)).toContain("t".repeat(50));
  await page.reload();
  await page.getByText("Push notifications registered").waitFor();
});
