/*
 * Checks that a form which has gone out of date saves what its user changed and nothing else. Two
 * windows load the same record, the newer one saves, and the older one then saves without having
 * been loaded again. Where the two changed different fields, both changes must survive. Where they
 * changed the same field, the staff forms ask first, and `answer` deals with that question. The
 * order of opening, saving and typing is the substance of these tests: a reload at the wrong place
 * would make the older window current and leave nothing to check.
 */
import type { Page } from "playwright-core";
import { expect, it } from "vitest";
import { idOf, sampleIds } from "../backend/seed/sample-ids";
import { choose, press, said, saidAndClosed } from "./steps";
import { tablesAsBackend } from "./tables-as";
import { useBrowser, visit } from "./visit";

useBrowser();

/** Opens a page for two members of staff. What the first one sees gets out of date when the second one saves. */
const twoWindows = (address: string) =>
  Promise.all([visit(address, { as: "senior-admin" }), visit(address, { as: "admin" })]);

/** Saves over a colleague's work, and answers the browser's question about that. */
async function answer(page: Page, isReplaced: boolean, save: () => Promise<void>): Promise<string> {
  // Listening has to start before the save. The browser's question holds up the page until it is
  // answered, so a listener added after `save` might never get its turn. If no question comes, the
  // wait runs out and the test fails.
  const asked = page.waitForEvent("dialog").then(async (question) => {
    await (isReplaced ? question.accept() : question.dismiss());
    return question.message();
  });
  await save();
  return asked;
}

it("a staff form leaves withdrawn access withdrawn, and asks before it replaces what a colleague has typed", async () => {
  const member = idOf(`staff/${sampleIds.users.kycViewer}`);
  const tables = tablesAsBackend();
  // The starting point that both windows load: the role "admin" and a grant for payments. The
  // newer window takes the role away first and the grant later.
  await tables.from("staff_members").update({ staff_role: "admin" }).eq("id", member);
  await tables.from("staff_permissions").insert({ staff_id: member, module: "payments", can_view: true });
  const [older, newer] = await twoWindows("/admin/staff");
  const open = async (page: Page) => {
    await page.getByRole("button", { name: "kyc-viewer@vornacle.test" }).click();
    // The button must be enabled as well as visible before the test goes on to type.
    await page.getByRole("button", { name: "Save", exact: true, disabled: false }).waitFor();
  };
  const save = (page: Page) => press(page, "Save");
  const saved = (page: Page) => saidAndClosed(page, "Staff member updated");
  const stored = async () => {
    const read = tables.from("staff_members").select("staff_role, job_title, staff_permissions(*)");
    const { data } = await read.eq("id", member).single();
    const grants = data?.staff_permissions.map(({ module, can_edit }) => `${module}${can_edit ? " edited" : ""}`);
    return { role: data?.staff_role, title: data?.job_title, grants: grants?.sort() };
  };

  await open(older);
  await open(newer);
  await choose(newer, "Role", "Staff (default)");
  await save(newer);
  await saved(newer);
  // This window was opened when the role was still "admin". Just the title is touched, so the save
  // must not bring the old role back.
  await older.getByLabel("Job title").fill("Senior Analyst");
  await save(older);
  await saved(older);
  expect(await stored()).toEqual({ role: "moderator", title: "Senior Analyst", grants: ["kyc", "payments"] });

  await open(older);
  await open(newer);
  // The newer window has to show the title just saved by the other one before anything is typed
  // over it. Otherwise its own base would be out of date too, and the question would come up in
  // the wrong window.
  await expect.poll(() => newer.getByLabel("Job title").inputValue()).toBe("Senior Analyst");
  await newer.getByRole("switch", { name: "View Payments" }).click();
  await newer.getByLabel("Job title").fill("Analyst");
  await save(newer);
  await saved(newer);
  await older.getByRole("switch", { name: "Edit KYC" }).click();
  await older.getByLabel("Job title").fill("Lead Analyst");
  // Both have changed the title, but only this window has changed KYC, so the question names the
  // job title alone. Saying no saves nothing at all: the KYC right stays as it was, too.
  expect(await answer(older, false, () => save(older))).toContain("too: job title.");
  await older.getByText("Not saved: somebody else has changed the same.").waitFor();
  expect(await stored()).toEqual({ role: "moderator", title: "Analyst", grants: ["kyc"] });
  await answer(older, true, () => save(older));
  await saved(older);
  // Saying yes replaces the title and adds the right to edit KYC. The payments grant, which this
  // window still had on show, stays withdrawn.
  expect(await stored()).toEqual({ role: "moderator", title: "Lead Analyst", grants: ["kyc edited"] });
});

it("an account manager's form leaves the address that a colleague has added", async () => {
  const tables = tablesAsBackend();
  const stored = async () => {
    const read = tables.from("account_manager_assignments").select("manager_name, booking_url");
    return (await read.eq("elite_user_id", sampleIds.users.elite).single()).data;
  };
  // The assignment starts without a booking address, so that the newer window adds one which the
  // older window has never seen.
  await tables
    .from("account_manager_assignments")
    .update({ booking_url: null })
    .eq("elite_user_id", sampleIds.users.elite);
  const [older, newer] = await twoWindows("/admin/account-managers");
  const open = async (page: Page, action: string) => {
    await page.getByRole("row", { name: "elite@vornacle.test" }).getByRole("button", { name: action }).click();
    await page.getByLabel("Manager name").waitFor();
  };
  // Without an address the field is left alone, not emptied. The older window relies on this to
  // save without having touched it.
  const fill = async (page: Page, name: string, address = "") => {
    await page.getByLabel("Manager name").fill(name);
    await page.getByLabel("Manager email").fill("desk@vornacle.test");
    if (address) await page.getByLabel("Booking URL (optional)").fill(address);
  };
  const save = (page: Page) => press(page, "Save assignment");
  const saved = (page: Page) => saidAndClosed(page, "Account manager assigned");

  await open(older, "Edit");
  await open(newer, "Edit");
  await newer.getByLabel("Booking URL (optional)").fill("https://vornacle.test/kim");
  await save(newer);
  await saved(newer);
  await fill(older, "Kim Lee");
  await save(older);
  await saved(older);
  expect(await stored()).toEqual({ manager_name: "Kim Lee", booking_url: "https://vornacle.test/kim" });

  // Both windows show no manager, and each assigns one.
  await press(newer, "Remove the account manager");
  await saidAndClosed(newer, "Account manager unassigned");
  // The older window still shows Kim Lee. It has to load again to offer "Assign", so that both
  // start from no manager.
  await older.reload();
  await open(older, "Assign");
  await open(newer, "Assign");
  await fill(newer, "Jo Park", "https://vornacle.test/jo");
  await save(newer);
  await saved(newer);
  await fill(older, "Ada Roth");
  // Both typed the same email, so the name is the one field in dispute. The older window left the
  // address blank, and the newer one's must be kept even though the name is replaced.
  expect(await answer(older, true, () => save(older))).toContain("too: manager name.");
  await saved(older);
  expect(await stored()).toEqual({ manager_name: "Ada Roth", booking_url: "https://vornacle.test/jo" });
});

it("a new role takes the place of those that were shown, and of none that a colleague has just given", async () => {
  const user = idOf("user/turner");
  const [older, newer] = await twoWindows("/admin/permissions");
  // The older window picks the user before the colleague gives the provider role, so it knows of
  // Trader Mode alone.
  await older.getByLabel("Search users").fill("maya");
  await older.getByRole("button", { name: /Maya Turner/ }).click();
  await newer.getByRole("link", { name: "Roles", exact: true }).click();
  await newer.getByLabel("Search users or roles").fill("maya");
  await press(newer, "Assign a role: Maya Turner");
  await choose(newer, "Select role to assign", "Provider Mode");
  await press(newer, "Assign Role");
  await said(newer, "Role assigned successfully");

  await choose(older, "Assign Role", "Moderator");
  await said(older, "Takes the place of Trader Mode.");
  await press(older, "Save Changes");
  await said(older, "User role updated successfully");
  // Trader Mode was shown and is gone. The provider role wasn't shown, so it stays beside the new
  // one.
  const { data } = await tablesAsBackend().from("user_roles").select("role").eq("user_id", user).order("role");
  expect(data).toEqual([{ role: "moderator" }, { role: "provider" }]);
});

it("privacy settings saved in an older window leave a profile private", async () => {
  // With no stored row, both windows start from the defaults, and the first save has to create the
  // row.
  await tablesAsBackend().from("feed_preferences").delete().eq("user_id", sampleIds.users.trader);
  const [older, newer] = await Promise.all([1, 2].map(() => visit("/settings?tab=privacy", { as: "trader" })));
  const save = async (page?: Page) => {
    if (!page) return;
    await press(page, "Save Privacy Settings");
    await said(page, "Privacy settings saved");
  };
  const toggle = (page: Page | undefined, name: string) =>
    page?.getByRole("switch", { name: `Toggle ${name}` }).click();
  // The `checked` filter finds the switch just in the state named, so the second click waits until
  // the first has taken effect. On, off and on again leaves this window with no change to the
  // profile.
  for (const checked of [true, false]) {
    await older?.getByRole("switch", { name: "Toggle Public Profile", checked }).click(); // there and back is no change
  }
  await toggle(newer, "Public Profile");
  await save(newer);
  await toggle(older, "Usage Analytics");
  await save(older);
  const read = tablesAsBackend().from("feed_preferences").select("public_profile, usage_analytics");
  expect((await read.eq("user_id", sampleIds.users.trader).single()).data).toEqual({
    public_profile: false,
    usage_analytics: false,
  });
  // After its own save the older window must also show the profile as private, not the state it
  // was loaded with.
  await older?.getByRole("switch", { name: "Toggle Public Profile", checked: false }).waitFor();
});
