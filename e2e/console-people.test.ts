/*
 * Works the console's pages about people: bans, roles and appeals, and what a ban does to pages
 * that are already open. The tests act through the page and then compare three things: the message
 * shown, the stored rows, and the trail that the action has left in the audit log. `rolesOf` and
 * `trailOf` read the last two through an administrator's own access. Several tests change a row
 * behind the page's back or hold up a request, so the order of their steps decides what they
 * prove.
 */
import type { Page } from "playwright-core";
import { expect, it } from "vitest";
import { idOf, sampleIds } from "../backend/seed/sample-ids";
import { alreadyDecided, choose, holdUp, press, said } from "./steps";
import { tablesAs, tablesAsBackend } from "./tables-as";
import { expectComplaint, useBrowser, visit } from "./visit";

useBrowser();

/**
 * Sorted, so that a comparison doesn't depend on the order in which the rows come back. A user
 * without roles gives an empty list, and so would a failed read.
 */
async function rolesOf(userId: string): Promise<string[]> {
  const { data } = await (await tablesAs("admin")).from("user_roles").select("role").eq("user_id", userId);
  return (data ?? []).map(({ role }) => role).sort();
}

/** The audit log's entries about somebody, the oldest first. */
async function trailOf(target: string) {
  const log = (await tablesAs("admin")).from("audit_log");
  const { data } = await log.select("action_type, description").eq("target_id", target).order("created_at");
  return (data ?? []).map(({ action_type, description }) => `${action_type}: ${description}`);
}

it("staff find a user, ban them with a reason, lift the ban and change their roles", async () => {
  expectComplaint(/status of 409/);
  const page = await visit("/admin/users", { as: "admin" });
  await page.getByText("Page 1 of 3").waitFor();
  await press(page, "Next");
  await page.getByText("Page 2 of 3").waitFor();
  const search = page.getByLabel("Search users");
  // A comma and a bracket have a meaning of their own in a PostgREST filter. Typed into the search
  // they have to count as plain text: nothing is found, and the request doesn't break.
  await search.fill("O'Connell, (");
  await said(page, "No users match your search");
  // Part of the name in small letters has to be enough to find "Declan O'Connell", apostrophe
  // included.
  await search.fill("o'conn");
  await said(page, "Showing 1 of 1 users");
  const row = page.getByRole("row").filter({ hasText: "@declan_oconnell" });
  // The menu closes with each choice, so every action opens it again. The items are looked up on
  // the page and not in the row, as the menu isn't taken to be inside it.
  const act = async (action: string) => {
    await row.getByRole("button", { name: "User actions" }).click();
    await page.getByRole("menuitem", { name: action }).click();
  };

  await act("Ban User");
  const ban = page.getByRole("dialog", { name: "Ban Declan O'Connell" });
  const answer = ban.getByRole("button", { name: "Ban User" });
  // Two spaces aren't a reason, so the button stays disabled until there is real text.
  await ban.getByPlaceholder("Reason for ban...").fill("  ");
  expect(await answer.isDisabled()).toBe(true);
  await ban.getByPlaceholder("Reason for ban...").fill("Sells a copied course");
  await page.mouse.click(5, 5); // a press beside the dialog mustn't close it
  await answer.click();
  await row.getByText("Banned").waitFor();
  await act("Unban User");
  await row.getByText("Active").waitFor();

  await act("Add Moderator Role");
  await said(page, 'Role "moderator" added');
  await row.getByText("moderator").waitFor();
  // Meanwhile somebody else takes the role away.
  await (await tablesAs("senior-admin"))
    .from("user_roles")
    .delete()
    .eq("user_id", idOf("user/oconnell"))
    .eq("role", "moderator");
  // The row on the page still shows the role, so the menu offers to remove what is already gone.
  // The page has to say so, and must then drop the role from the row instead of keeping what it
  // last knew.
  await act("Remove Moderator Role");
  await said(page, "Somebody else has already removed this role.");
  await row.getByText("moderator").waitFor({ state: "detached" });
});

it("a late answer to one question leaves the next one open, with what is typed there", async () => {
  const page = await visit("/admin/users", { as: "admin" });
  // Holds back the request that stores the ban until `goOn` is called. This makes the late answer
  // certain instead of a matter of luck.
  const goOn = await holdUp(page, "**/rest/v1/user_bans*", "POST");
  const reason = page.getByPlaceholder("Reason for ban...");
  const ask = async (handle: string, why: string) => {
    await page.getByRole("row").filter({ hasText: handle }).getByRole("button", { name: "User actions" }).click();
    await page.getByRole("menuitem", { name: "Ban User" }).click();
    await reason.fill(why);
  };
  await ask("@zoe_van_dijk", "Spam");
  await page.getByRole("dialog").getByRole("button", { name: "Ban User" }).click();
  // The dialog is closed while its request is still on the way, and the next one is opened for
  // another person before the answer comes.
  await press(page, "Cancel");
  await ask("@laleh_rahimi", "Insults");
  goOn();
  // `includeHidden`: an open dialog hides everything behind it from screen readers.
  const banned = page.getByRole("row", { includeHidden: true }).filter({ hasText: "@zoe_van_dijk" });
  // The ban shown in the first person's row proves that the late answer has arrived. Just then
  // does it mean something that the second dialog is open and still holds "Insults".
  await banned.getByText("Banned").waitFor();
  expect(await reason.inputValue()).toBe("Insults");
});

it("the link to one user shows nobody else", async () => {
  const page = await visit(`/admin/users?user=${sampleIds.users.elite}`, { as: "admin" });
  await said(page, "Showing 1 of 1 users");
  await page.getByText("@viktor_saarinen").waitFor();
  // Leaving the link's filter must bring back the whole list, which is three pages long.
  await press(page, "Show all users");
  await page.getByText("Page 1 of 3").waitFor();
});

it("a new provider gets a provider's record with the role", async () => {
  const user = idOf("user/turner");
  const page = await visit("/admin/roles", { as: "admin" });
  await page.getByLabel("Search users or roles").fill("maya");
  const row = page.getByRole("listitem").filter({ hasText: "Maya Turner" });
  const assign = async (role: string) => {
    await row.getByRole("button", { name: "Assign a role" }).click();
    await choose(page, "Select role to assign", role);
    await press(page, "Assign Role");
    await row.getByText(role).waitFor();
  };
  await assign("Provider Mode");
  // This is a query that hasn't been sent. It goes out anew at each `await`, so the second check
  // further down reads the table again and doesn't repeat the first result.
  const provider = (await tablesAs("admin")).from("providers").select("name").eq("user_id", user);
  expect((await provider).data).toEqual([{ name: "Maya Turner" }]);
  await row.getByRole("button", { name: "Remove Provider Mode" }).click();
  await press(page, "Remove Role");
  await said(page, "Role removed successfully");
  await row.getByText("Provider Mode").waitFor({ state: "detached" });
  // The pressed button has disappeared with the role, but the focus stays in the row.
  await expect.poll(() => row.evaluate((here) => here.contains(document.activeElement))).toBe(true);
  await assign("Provider Mode");
  // The provider's record outlives the role. Giving the role a second time must find that record
  // and not add another, so there is still one.
  expect((await provider).data).toHaveLength(1);

  // The role that was chosen for one person isn't chosen for the next one.
  await row.getByRole("button", { name: "Assign a role" }).click();
  await choose(page, "Select role to assign", "Admin");
  await press(page, "Cancel");
  await row.getByRole("button", { name: "Assign a role" }).click();
  await page.getByText("Select a role to assign to Maya Turner.").waitFor();
  // The text above shows that the dialog is open again, and the disabled button that "Admin",
  // chosen before Cancel, is no longer selected.
  expect(await page.getByRole("button", { name: "Assign Role" }).isDisabled()).toBe(true);
});

it("one role replaces all others, and a ban for a time shows its end; both leave a trace", async () => {
  const user = idOf("user/laurent");
  // A second role beside "follower", so that there is more than one to replace. The trail at the
  // end names both: "from follower, provider to moderator".
  await tablesAsBackend().from("user_roles").insert({ user_id: user, role: "provider" });
  const page = await visit("/admin/permissions", { as: "admin" });
  const listed = page.getByRole("button", { name: /Elodie Laurent/ });
  await listed.click();
  await choose(page, "Assign Role", "Moderator");
  await press(page, "Save Changes");
  await said(page, "User role updated successfully");
  expect(await rolesOf(user)).toEqual(["moderator"]);

  await press(page, "Ban User");
  const reason = page.getByLabel("Reason for Ban");
  await reason.fill("About somebody else");
  await press(page, "Cancel");
  await page.getByRole("button", { name: /Amara Osei/ }).click();
  await press(page, "Ban User");
  // What was typed about one person must not turn up in the question about another, where it could
  // be sent as the reason for the wrong ban.
  expect(await reason.inputValue()).toBe("");
  await press(page, "Cancel");
  await listed.click();
  await press(page, "Ban User");
  await reason.fill(" Insults ");
  // Permanent is chosen first to see its explanation, then a limited time. The ban has to follow
  // the last choice, which shows in the "Expires:" line.
  await choose(page, "Duration", "Permanent");
  await page.getByText("The ban holds until somebody lifts it.").waitFor();
  await choose(page, "Duration", "7 Days");
  await page.getByRole("dialog").getByRole("button", { name: "Ban User" }).click();
  await page.getByText("Expires:").waitFor();
  await listed.getByText("Banned").waitFor();
  await press(page, "Unban User");
  await page.getByRole("alertdialog").getByRole("button", { name: "Unban User" }).click();
  await said(page, "Account Active");
  // The log is polled, since an entry may be written a little after the page has reported success.
  // The order counts, and the reason typed as " Insults " appears without its spaces.
  await expect
    .poll(() => trailOf(user))
    .toEqual([
      "role_change: Changed role from follower, provider to moderator",
      "ban: Banned user for: Insults",
      "unban: Unbanned user",
    ]);
});

it("who may only edit roles can't unseat or ban an administrator, and is told so", async () => {
  expectComplaint(/status of 403|row-level security/);
  const { admin, kycViewer } = sampleIds.users;
  // The right to edit roles is given before the visit. The page therefore offers the buttons, and
  // the refusal has to come from behind it.
  await tablesAsBackend()
    .from("staff_permissions")
    .upsert({ staff_id: idOf(`staff/${kycViewer}`), module: "roles", can_view: true, can_edit: true });
  const page = await visit("/admin/roles", { as: "kyc-viewer" });
  const row = page.getByRole("listitem").filter({ hasText: "Claire Devereux" });
  await row.getByRole("button", { name: "Remove Admin" }).click();
  await press(page, "Remove Role");
  await said(page, "Failed to remove role");
  await said(page, "You don't have the right to take this role away.");

  await page.getByRole("link", { name: "Permissions" }).click();
  await page.getByRole("button").filter({ hasText: "Claire Devereux" }).click();
  await choose(page, "Assign Role", "User");
  await press(page, "Save Changes");
  await said(page, "Failed to update user role");
  await press(page, "Ban User");
  await page.getByLabel("Reason for Ban").fill("Mutiny");
  await page.getByRole("dialog").getByRole("button", { name: "Ban User" }).click();
  await said(page, "Failed to ban user");
  // A ban that failed must keep the dialog and its text, so that the reason needn't be typed
  // again.
  expect(await page.getByLabel("Reason for Ban").inputValue()).toBe("Mutiny");
  expect(await rolesOf(admin)).toEqual(["admin"]);
  // None of the three refused attempts may leave an entry: the log must not tell of a role change
  // or a ban that never took place.
  expect(await trailOf(admin)).toEqual([]);
});

it("of two who decide an appeal one lifts the ban, and the other is told", async () => {
  const first = await visit("/admin/appeals", { as: "admin" });
  const second = await visit("/admin/appeals", { as: "senior-admin" });
  const decide = async (page: Page, open: string, answer: string) => {
    await page.getByRole("listitem").filter({ hasText: "Anton Petrov" }).getByRole("button", { name: open }).click();
    await page.getByLabel("Response (Optional)").fill("We looked into it");
    await page.getByRole("alertdialog").getByRole("button", { name: answer }).click();
  };
  // The second window must have the appeal on show before the first one decides. If it loaded
  // later, it might not offer the decision at all, and the clash wouldn't happen.
  await second.getByText("Anton Petrov").waitFor();
  await decide(first, "Approve & Unban", "Approve & Unban");
  await said(first, "Appeal approved and user unbanned");
  await decide(second, "Reject", "Reject Appeal");
  await said(second, "Failed to process appeal");
  await said(second, alreadyDecided);

  const tables = await tablesAs("admin");
  const { data: bans } = await tables.from("user_bans").select("is_active").eq("user_id", idOf("user/petrov"));
  // The late rejection has changed nothing: the ban stays lifted and the appeal approved.
  expect(bans).toEqual([{ is_active: false }]);
  const { data: appeals } = await tables.from("ban_appeals").select("id, status").eq("user_id", idOf("user/petrov"));
  expect(appeals).toMatchObject([{ status: "approved" }]);
  // Entries about an appeal are filed under the appeal's id, not the user's. There must be one
  // alone, so the refused rejection has left no trace.
  await expect
    .poll(() => trailOf(appeals?.[0]?.id ?? ""))
    .toEqual(["appeal_review: Approved ban appeal and unbanned user"]);
});

it("a ban ends what its person has open, without a touch", async () => {
  expectComplaint(/status of 40[0-3]/); // requests that the page still sends are refused
  const heard: string[] = [];
  const page = await visit("/journal", {
    as: "pro",
    // The listener is attached before the page loads. A socket opened during loading would
    // otherwise be missed, and with it the answer that the test waits for.
    before: async (fresh) =>
      fresh.on("websocket", (socket) => socket.on("framereceived", ({ payload }) => heard.push(String(payload)))),
  });
  // The ban may come just after the server has accepted the page's live subscription. A change
  // made earlier might not be passed on to the page, and it would then stay where it is.
  await expect.poll(() => heard.join()).toMatch(/signal-alerts.*"status":"ok"/);
  const ban = { user_id: sampleIds.users.pro, reason: "Spam" };
  await (await tablesAs("admin")).from("user_bans").insert(ban).throwOnError();
  // Nothing is pressed or loaded again here, so the page has to leave by itself.
  await page.waitForURL("**/auth");
});

it("a ban closes the console at once", async () => {
  expectComplaint(/status of 40[0-3]/); // requests that the page still sends are refused
  const page = await visit("/admin/permissions", { as: "senior-admin" });
  await page.getByRole("button", { name: /Amara Osei/ }).click();
  await press(page, "Ban User");
  await page.getByLabel("Reason for Ban").fill("Lost phone");
  await page.getByRole("dialog").getByRole("button", { name: "Ban User" }).click();
  // The window that gives the ban is the one that must go to the sign-in page: the entry chosen
  // above has to be the signed-in person's own, and the ban works on them without a reload.
  await page.waitForURL("**/auth");
});
