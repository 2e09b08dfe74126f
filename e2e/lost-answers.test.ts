/*
 * Carries out administrative and personal actions in the browser while `loseAnswers` is set on the
 * requests concerned, and expects the usual success message each time. Where a repeated attempt
 * could leave traces, the test then reads the tables with the backend's own access and compares
 * them in full. `trailOf` supplies the audit entries about one person, and `answerIn` confirms the
 * dialogs.
 */
import type { Page } from "playwright-core";
import { beforeEach, expect, it } from "vitest";
import { idOf, sampleIds } from "../backend/seed/sample-ids";
import { choose, loseAnswers, press, said } from "./steps";
import { tablesAsBackend } from "./tables-as";
import { expectComplaint, useBrowser, visit } from "./visit";

useBrowser();

/** Every test here stores something whose answer never arrives. The page has to report it as done. */
beforeEach(() => expectComplaint(/ERR_FAILED/));

/**
 * Returns the entries from oldest to newest. Tests compare the complete list, so an action logged
 * twice fails just like one that is missing, and the person must have no earlier entries.
 * `throwOnError` turns a failed read into an error instead of empty data.
 */
async function trailOf(user: string): Promise<string[]> {
  const log = tablesAsBackend().from("audit_log").select("description").eq("target_id", user).order("created_at");
  return (await log.throwOnError()).data.map(({ description }) => description);
}

/**
 * Looks inside the dialog because the control that opened it can have the same name, as with "Ban
 * User" and "Unban User".
 */
const answerIn = (page: Page, role: "dialog" | "alertdialog", name: string) =>
  page.getByRole(role).getByRole("button", { name, exact: true }).click();

it("somebody is banned and let in again, each from another page, and the trail tells both", async () => {
  const page = await visit("/admin/users", { as: "admin" });
  await page.getByLabel("Search users").fill("laleh");
  await loseAnswers(page, "**/user_bans*");
  await page.getByRole("button", { name: "User actions" }).click();
  await page.getByRole("menuitem", { name: "Ban User" }).click();
  await page.getByPlaceholder("Reason for ban...").fill("Insults");
  await answerIn(page, "dialog", "Ban User");
  await said(page, "User banned");

  await page.getByRole("link", { name: "Permissions" }).click();
  await page.getByPlaceholder("Search by name or email...").fill("laleh");
  await page.getByRole("button", { name: /Laleh Rahimi/ }).click();
  await press(page, "Unban User");
  await answerIn(page, "alertdialog", "Unban User");
  await said(page, "User has been unbanned");
  expect(await trailOf(idOf("user/rahimi"))).toEqual(["Banned user for: Insults", "Unbanned user"]);
  // Lifting a ban keeps its row and who imposed it, and only switches it off. A single row also
  // shows that the lost answer didn't lead to a second ban.
  const bans = tablesAsBackend().from("user_bans").select("is_active, banned_by").eq("user_id", idOf("user/rahimi"));
  expect((await bans).data).toEqual([{ is_active: false, banned_by: sampleIds.users.admin }]);
});

it("roles change, and the trail tells from what to what", async () => {
  const page = await visit("/admin/roles", { as: "admin" });
  await loseAnswers(page, "**/rpc/change_role");
  await loseAnswers(page, "**/providers?*", 1);
  await page.getByLabel("Search users or roles").fill("maya");
  // The buttons are sought within this person's entry, since others in the list may have the same
  // ones.
  const row = page.getByRole("listitem").filter({ hasText: "Maya Turner" });
  await row.getByRole("button", { name: "Assign a role" }).click();
  await choose(page, "Select role to assign", "Provider Mode");
  await press(page, "Assign Role");
  await said(page, "Role assigned successfully");
  await row.getByRole("button", { name: "Remove Provider Mode" }).click();
  await press(page, "Remove Role");
  await said(page, "Role removed successfully");
  await page.getByRole("link", { name: "Permissions" }).click();
  await page.getByPlaceholder("Search by name or email...").fill("maya");
  await page.getByRole("button", { name: /Maya Turner/ }).click();
  // The choice on this page replaces the person's role, whereas the roles page added one. That is
  // why the trail goes from "follower" to "moderator" here, but from "follower" to "follower,
  // provider" above.
  await choose(page, "Assign Role", "Moderator");
  await press(page, "Save Changes");
  await said(page, "User role updated successfully");
  // Each entry starts from the roles with which the one before it ended, so a change that was
  // applied twice or skipped would break the chain.
  expect(await trailOf(idOf("user/turner"))).toEqual([
    "Changed role from follower to follower, provider",
    "Changed role from follower, provider to follower",
    "Changed role from follower to moderator",
  ]);
});

it("somebody is hired, and gets what they may do", async () => {
  const page = await visit("/admin/staff", { as: "admin" });
  await loseAnswers(page, "**/staff_members*");
  await press(page, "Hire staff member");
  // Typed in capitals to show that the search ignores case.
  await page.getByPlaceholder("Type at least 2 characters…").fill("RAHIMI");
  await page.getByRole("button", { name: "Laleh Rahimi" }).click();
  await answerIn(page, "dialog", "Hire");
  await said(page, "Hired Laleh Rahimi");
  // Hiring and granting are separate requests. The loss of the second is arranged only after the
  // first has been reported as done.
  await loseAnswers(page, "**/rpc/change_grants", 1);
  // The new member has to be in the list by now, because the permissions are opened from there.
  await page.getByRole("button", { name: "Laleh Rahimi" }).click();
  await page.getByRole("switch", { name: "View Payments" }).click();
  await press(page, "Save");
  await said(page, "Staff member updated");
});

it("a visitor's message arrives, and once", async () => {
  expectComplaint(/status of 409/); // the second try finds the message stored
  const page = await visit("/contact");
  // The visitor presses "Send Message" once, so any repetition comes from the page itself.
  await loseAnswers(page, "**/support_tickets*", 1);
  await page.getByLabel("Message *").fill("Do you have an office?");
  await page.getByLabel("Name *").fill("Vera");
  await page.getByLabel("Email *").fill("vera@example.com");
  await press(page, "Send Message");
  await said(page, "Message sent! We'll get back to you within 24 hours.");
  const tickets = tablesAsBackend().from("support_tickets").select("name").eq("email", "vera@example.com");
  // Status 409 means a conflict: the repeated message is turned down instead of stored again, and
  // the page must still call it sent. One row is left.
  expect((await tickets).data).toHaveLength(1);
});

it("an account ends", async () => {
  expectComplaint(/status of 40[0-3]/); // requests that the page still sends are refused
  const page = await visit("/settings", { as: "trader" });
  await loseAnswers(page, "**/delete-user-account");
  await press(page, "Delete Account");
  // The word has to be typed before the account can be deleted.
  await page.getByLabel("Type DELETE to confirm").fill("DELETE");
  // The button that opened the form has the same name, so the search is limited to the form.
  await page.locator("form").getByRole("button", { name: "Delete Account" }).click();
  await said(page, "Your account has been permanently deleted.");
  // After the message the person has to end up on a page for visitors, although the answer to the
  // deletion never came.
  await page.getByRole("heading", { name: "See every trade." }).waitFor();
});
