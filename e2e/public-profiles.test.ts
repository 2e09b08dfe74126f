/*
 * Walks through the public pages of providers (/p/) and users (/u/), mostly as a visitor who isn't
 * signed in. The tests follow the links from page to page and check where they lead: to the
 * sign-in, to the full profile or to the next provider. The last two tests cover what must not be
 * reachable, namely the page of a banned provider and addresses that belong to nobody.
 */
import { expect, it } from "vitest";
import { idOf, sampleIds } from "../backend/seed/sample-ids";
import { usualDemoPassword } from "../backend/server/sample-accounts";
import { openTab } from "./steps";
import { tablesAsBackend } from "./tables-as";
import { useBrowser, visitRecord } from "./visit";

useBrowser();

it("leads a visitor from a shared signal to its provider, and on to the next one", async () => {
  const page = await visitRecord(`/s/${sampleIds.openSignal}`);
  await page.getByRole("link", { name: "View Profile" }).click();
  await page.getByRole("heading", { level: 1, name: "Northline FX" }).waitFor();
  expect(page.url()).toContain(`/p/${sampleIds.provider}`);
  // The label has to name exactly six entries of three characters and a number, as in "Jan: 4,
  // Feb: 0" and so on: one, and five more after a comma.
  await page.getByRole("img", { name: /^\w{3}: \d+(, \w{3}: \d+){5}$/ }).waitFor();
  await openTab(page, "Feed");
  await page.getByText("A missed trade costs nothing.").waitFor();

  const others = page.getByRole("listitem").filter({ hasText: /\d%/ });
  await others.getByRole("button", { name: /Havlík Metals/ }).click();
  await page.getByRole("heading", { level: 1, name: "Havlík Metals" }).waitFor();
  // "Feed" was open on the provider before. The next one has to start at its overview instead of
  // taking over that tab.
  await page.getByRole("tab", { name: "Overview", selected: true }).waitFor();
  await page.getByRole("link", { name: "Follow", exact: true }).click();
  await page.waitForURL("**/auth");
  // The visibility filter leaves out fields of the same label that aren't shown. With two matches,
  // fill would fail.
  await page.getByLabel("Email", { exact: true }).filter({ visible: true }).fill("follower@vornacle.test");
  await page.getByLabel("Password", { exact: true }).filter({ visible: true }).fill(usualDemoPassword);
  await page.keyboard.press("Enter");
  // Signing in has to lead back to the provider whom the visitor wanted to follow, not to a
  // general start page.
  await page.waitForURL("**/provider/*");
  await page
    .getByRole("heading", { name: /Havlík Metals/ })
    .first()
    .waitFor();
});

it("leads a signed-in visitor to the profile on which they can follow", async () => {
  const page = await visitRecord(`/p/${sampleIds.provider}`, { as: "follower" });
  await page.getByRole("link", { name: "View Full Profile" }).click();
  await page.waitForURL(`**/provider/${sampleIds.provider}`);
});

it("shows a user by handle and by id, with the way to their provider page", async () => {
  const page = await visitRecord("/u/nadia_rehn");
  await page.getByRole("heading", { level: 1, name: "Northline FX" }).waitFor();
  await page.getByRole("link", { name: "View Provider Profile" }).click();
  await page.waitForURL(`**/p/${sampleIds.provider}`);
  await page.getByRole("heading", { level: 1, name: "Northline FX" }).waitFor();

  const byId = await visitRecord(`/u/${sampleIds.users.follower}`);
  await byId.getByText("@lena_brandt").waitFor();
  expect(await byId.getByText("Signal Provider").count()).toBe(0);
});

it("leads from a user to no provider page that is closed", async () => {
  const user_id = idOf("user/conti");
  const page = await visitRecord(`/u/${user_id}`);
  // Seeing the link before the ban gives its absence afterwards a meaning.
  await page.getByRole("link", { name: "View Provider Profile" }).waitFor();
  const bans = () => tablesAsBackend().from("user_bans");
  await bans().insert({ user_id, reason: "Spam" }).throwOnError();
  await page.reload();
  await page.getByRole("heading", { level: 1, name: "Conti Tech Momentum" }).waitFor();
  // count() doesn't wait. Read before the requests have ended, it would be 0 even if the link were
  // still to come.
  await page.waitForLoadState("networkidle");
  expect(await page.getByText("Signal Provider").count()).toBe(0);
  // Lifts the ban so that the provider is open again. The row itself stays, but inactive.
  await bans().update({ is_active: false }).eq("user_id", user_id).throwOnError();
});

// Two of the addresses use a real id of the wrong kind: a user's id under /p/ and a provider's id
// under /u/. Neither page may accept the other's ids.
it.each([
  ["/p/nobody", "Provider not found"],
  [`/p/${sampleIds.users.follower}`, "Provider not found"],
  ["/u/nobody_at_all", "User not found"],
  [`/u/${sampleIds.provider}`, "User not found"],
])("says that %s is nobody's address", async (address, title) => {
  const page = await visitRecord(address);
  await page.getByRole("heading", { name: title }).waitFor();
});
