/*
 * Tests who gets into the admin console and what staff can do there, often with two signed-in
 * people at once. One page changes something, such as a grant, a key or an account manager, and
 * the other page must then show or lose it. Pages are opened in a deliberate order, because a
 * second page that was loaded before a decision still offers what is no longer possible. Recorded
 * requests prove what a refused page did not read, and direct calls to the backend set up data or
 * check the effect outside the browser.
 */
import { readFile } from "node:fs/promises";
import type { Page } from "playwright-core";
import { describe, expect, it } from "vitest";
import { staffModuleCatalog } from "../admin/shell/staff-modules";
import { sampleIds } from "../backend/seed/sample-ids";
import { testAddresses } from "./addresses";
import { choose, holdUp } from "./steps";
import { rowsAs } from "./tell-backend";
import { type Account, expectComplaint, useBrowser, visit } from "./visit";

useBrowser();

/**
 * Limits lookups to the console's menu, so links of the same name in the page itself don't count.
 * The locator is evaluated at each use and stays valid after navigation.
 */
const menuOf = (page: Page) => page.getByRole("navigation", { name: "Admin navigation" });

/** Does what happens when somebody comes back from another window. */
const comeBack = (page: Page) => page.evaluate(() => window.dispatchEvent(new Event("focus")));

describe("the console", () => {
  // The visitor's row has no third entry, so the account is undefined and the page opens without a
  // sign-in.
  it.each<[who: string, elsewhere: string, as?: Account]>([
    ["a visitor", "/auth"],
    ["a follower", "/dashboard", "follower"],
    ["former staff", "/dashboard", "former-staff"],
  ])("sends %s to %s, without a look at the page", async (_, elsewhere, as) => {
    const asked: string[] = [];
    const page = await visit("/admin/audit-log", {
      as,
      // The listener is attached before the page opens, or the very first requests would be
      // missed.
      before: async (page) => void page.on("request", (request) => asked.push(request.url())),
    });
    await page.waitForURL(`**${elsewhere}`);
    // The table is written with an underscore and the page's own address with a hyphen, so opening
    // /admin/audit-log is not mistaken for reading the table.
    expect(asked.filter((url) => url.includes("/audit_log"))).toEqual([]);
  });

  it("shows a member with one grant one group with one link, and refused pages read nothing", async () => {
    const asked: string[] = [];
    const page = await visit("/admin/users", {
      as: "kyc-viewer",
      before: async (page) =>
        void page.on("request", (request) => {
          // Splitting leaves call undefined for scripts, images and whatever else lies outside the
          // data interface. For the rest the query is cut off: "rpc/is_admin?x=1" would be kept as
          // "rpc/is_admin".
          const [, call] = request.url().split("/rest/v1/");
          // The frame reads this for all staff, at any time.
          if (call && !call.startsWith("signal_alerts?")) asked.push(call.replace(/\?.*/, ""));
        }),
    });
    await page.getByRole("heading", { name: "No access" }).waitFor();
    await page.getByText("permission to view the users module").waitFor();
    expect(await menuOf(page).getByRole("button").allInnerTexts()).toEqual(["Users"]);
    expect(await menuOf(page).getByRole("link").allInnerTexts()).toEqual(["KYC Verification"]);
    // Gives late requests time to appear. Comparing at once could pass before a forbidden read has
    // even been sent.
    await page.waitForLoadState("networkidle");
    // Sets are compared because a check may be asked more than once. Apart from the alerts
    // filtered out above, one read beyond these three makes the test fail.
    expect(new Set(asked)).toEqual(new Set(["rpc/is_admin", "rpc/is_staff", "rpc/get_my_module_access"]));

    await menuOf(page).getByRole("link", { name: "KYC Verification" }).click();
    await page.waitForURL("**/admin/kyc");
    // The refusal must be gone before a first-level heading is taken as proof that the page itself
    // is shown.
    await page.getByRole("heading", { name: "No access" }).waitFor({ state: "detached" });
    await page.getByRole("heading", { level: 1 }).waitFor();

    // The link into the console leads to the first page that they may see.
    await page.getByRole("link", { name: "Back to App" }).click();
    await page.getByRole("link", { name: "Admin Panel" }).click();
    await page.getByRole("heading", { name: "KYC Verification" }).waitFor();
  });

  it("leaves staff at their work when a check gets lost, and lets nobody in without an answer", async () => {
    expectComplaint(/Failed to load resource/);
    const page = await visit("/admin/audit-log", { as: "senior-admin" });
    await page.getByRole("heading", { name: "Audit Log" }).waitFor();
    // Covers is_admin and is_staff, but not get_my_module_access. It is set up only after the page
    // has let the member in, so there is an earlier answer to go on with.
    await page.route("**/rpc/is_*", (route) => route.abort());
    // The wait has to start before the focus event, since a failure that happens in between would
    // go unnoticed.
    const lost = page.waitForEvent("requestfailed", (request) => request.url().endsWith("is_staff"));
    await comeBack(page);
    await lost;
    await menuOf(page).getByRole("link", { name: "Staff Management" }).click();
    await page.getByRole("heading", { name: "Staff Management" }).waitFor();
    // After a reload no earlier answer is left and the checks still fail, so the console has to
    // turn even this member away.
    await page.reload();
    await page.waitForURL("**/dashboard");
  });
});

it("staff are hired, get what they are granted, and lose the console while they use it", async () => {
  const page = await visit("/admin/staff", { as: "admin" });
  await page.getByRole("button", { name: "Hire staff member" }).click();
  const dialog = page.getByRole("dialog");
  const search = dialog.getByPlaceholder("Type at least 2 characters…");
  // This address belongs to somebody who is staff already, so the search must leave them out. The
  // next search, in capitals, shows that case doesn't matter.
  await search.fill("senior-admin@");
  await dialog.getByText("No matching users (or all results are already staff).").waitFor();
  await search.fill("RAHIMI");
  await dialog.getByRole("button", { name: "Laleh Rahimi" }).click();
  await dialog.getByLabel("Job title (optional)").fill("  Support Lead ");
  await dialog.getByRole("button", { name: "Hire", exact: true }).click();
  await page.getByText("Hired Laleh Rahimi").waitFor();
  await page.getByRole("button", { name: "rahimi@vornacle.test · Support Lead" }).waitFor();

  const former = page.getByRole("button", { name: "former-staff@vornacle.test" });
  // The dialog's button only asks, and a button of the same name in the alertdialog confirms. The
  // role "dialog" doesn't match "alertdialog", so each locator finds its own. The wait for the
  // count makes sure that the grants are read before anything is clicked.
  const switchAccess = async (action: string, done: string) => {
    await former.click();
    await dialog.getByText(`of ${staffModuleCatalog.length} modules granted`).waitFor();
    await dialog.getByRole("button", { name: action }).click();
    await page.getByRole("alertdialog").getByRole("button", { name: action }).click();
    await page.getByText(done).waitFor();
  };
  await switchAccess("Reactivate", "Staff reactivated");
  // Grants can't be saved before they are read, since a save replaces all of them.
  const goOn = await holdUp(page, "**/staff_permissions?*");
  await former.click();
  const save = dialog.getByRole("button", { name: "Save" });
  expect(await save.isDisabled()).toBe(true);
  // Lets the held answer through. Only then does the count appear, and Save can be used.
  goOn();
  await dialog.getByText(`1 of ${staffModuleCatalog.length} modules granted`).waitFor();
  // Only Edit is clicked, but View comes on with it, as editing without viewing makes no sense.
  // The count goes from 1 to 2 because it counts modules, not single rights.
  await dialog.getByRole("switch", { name: "Edit Audit Log" }).click();
  await dialog.getByText(`2 of ${staffModuleCatalog.length} modules granted`).waitFor();
  expect(await dialog.getByRole("switch", { name: "View Audit Log" }).isChecked()).toBe(true);
  await save.click();
  await page.getByText("Staff member updated").waitFor();

  // Opened only after the grant is saved, as this page would be refused without it. It then stays
  // open while the access is taken away.
  const theirs = await visit("/admin/audit-log", { as: "former-staff" });
  await theirs.getByRole("table", { name: "Admin audit log" }).waitFor();
  await switchAccess("Deactivate", "Staff deactivated");
  // The open page learns of the loss when it gets the focus again, so the event is needed before
  // the redirect can be expected.
  await comeBack(theirs);
  await theirs.waitForURL("**/dashboard");
});

it("a key stops working when staff revoke it, and only the first of two did it", async () => {
  const [key] = await rowsAs<{ raw_key: string }>("elite", "rpc/create_public_api_key", "POST", {
    p_label: "Leaked key",
    p_scopes: ["signals:read"],
  });
  // Asks the public interface without the browser, so the status shows what the key can do and not
  // what a page claims.
  const statusOfKey = async () => {
    const headers = { authorization: `Bearer ${key?.raw_key}` };
    return (await fetch(`${testAddresses.backend}/functions/v1/public-api/signals`, { headers })).status;
  };
  expect(await statusOfKey()).toBe(200);
  // Both pages list the key before either revokes it. That leaves the second one with a button for
  // a decision that has been made meanwhile. Promise.all keeps the order, so first is the admin.
  const [first, second] = await Promise.all(
    (["admin", "senior-admin"] as const).map(async (as) => {
      const page = await visit("/admin/api-keys", { as });
      await page.getByPlaceholder("Search by user, label, prefix…").fill("leaked");
      await page.getByRole("row", { name: "Leaked key" }).waitFor();
      return page;
    }),
  );
  const revoke = (page = first) => page?.getByRole("button", { name: "Revoke" }).click();
  // The browser's question blocks the click until it is answered, so the handler must be there
  // beforehand. Being bound with once, it is used up by the time the accepting handlers are added.
  first?.once("dialog", (question) => void question.dismiss());
  await revoke();
  // A declined question must leave the key working, which is checked before the real revocation.
  expect(await statusOfKey()).toBe(200);
  for (const page of [first, second]) page?.on("dialog", (question) => void question.accept());
  await revoke();
  await first?.getByText("Key revoked").waitFor();
  expect(await statusOfKey()).toBe(401);
  await revoke(second);
  await second?.getByText("Revoke failed: Somebody else has already decided this.").waitFor();
  await second?.getByText("revoked", { exact: true }).waitFor();
});

it("the trail is narrowed, paged through and exported as it is shown", async () => {
  const deed = { admin_id: sampleIds.users.admin, action_type: "role_change", module: "roles" };
  // The quotes, the comma and the leading equals sign are there for the export at the end, where
  // each needs its own treatment.
  await rowsAs("admin", "audit_log", "POST", {
    ...deed,
    description: 'From "follower", provider',
    target_name: "=1+1",
  });
  const page = await visit("/admin/audit-log", { as: "admin" });
  const table = page.getByRole("table", { name: "Admin audit log" });
  const caption = page.getByRole("navigation", { name: "Pages" }).getByRole("status");
  await page.getByRole("button", { name: "Page 3" }).click();
  // With 25 entries a page, page 3 starts at 2 × 25 + 1 = 51. The \1 demands that the last entry
  // shown equals the total, as in "51–60 of 60", so page 3 is also the last page.
  await expect.poll(() => caption.innerText()).toMatch(/^Showing 51–(\d+) of \1 entries$/);
  await page.getByRole("button", { name: "Last 7 days" }).click();
  await caption.waitFor({ state: "detached" });
  await table.getByRole("row", { name: 'From "follower", provider' }).waitFor();
  await choose(page, "Action Type", "Ban/Unban");
  // The wait ends once no row with a role change is left, which shows that the filter has replaced
  // the former list.
  await table.getByRole("row", { name: "role change" }).first().waitFor({ state: "detached" });
  await page.getByRole("button", { name: "Clear all" }).click();
  // Empties the list first. Otherwise the row awaited after the next search could be left over
  // from before.
  await page.getByPlaceholder("Search by keyword").fill("nowhere to be found");
  await page.getByText("No audit logs found").waitFor();
  // The quotes are part of the search text and must be found literally, while the capitals must
  // not matter.
  await page.getByPlaceholder("Search by keyword").fill('"FOLLOWER"');
  await table.getByRole("row", { name: 'From "follower", provider' }).waitFor();

  // The wait for the download starts together with the click, so a quick download isn't missed.
  const [download] = await Promise.all([
    page.waitForEvent("download"),
    page.getByRole("button", { name: "Export CSV" }).click(),
  ]);
  expect(download.suggestedFilename()).toMatch(/^audit-log-\d{4}-\d\d-\d\d\.csv$/);
  const [head, line, ...rest] = (await readFile(await download.path(), "utf8")).split("\n");
  expect(head).toBe("Timestamp,Administrator,Action Type,Module,Description,Target");
  // Quotes inside a field are doubled and the field is enclosed, as its comma would otherwise
  // split it. The target =1+1 gets a leading apostrophe, so a spreadsheet takes it as text instead
  // of calculating it.
  expect(line).toMatch(/^[\d-]{10} [\d:]{8},Claire Devereux,role_change,roles,"From ""follower"", provider","'=1\+1"$/);
  // Nothing follows the single entry, not even an empty last line, so the export holds just what
  // the search left on the page.
  expect(rest).toEqual([]);
});

it("an Elite member meets the account manager that staff have just named", async () => {
  const page = await visit("/admin/account-managers", { as: "admin" });
  const row = page.getByRole("row", { name: "elite@vornacle.test" });
  await row.getByRole("button", { name: "Edit" }).click();
  // An assignment needs a name and an email. Saving with nothing but spaces as the name is
  // refused, and the form stays open for the entries below.
  await page.getByLabel("Manager name").fill("  ");
  await page.getByRole("button", { name: "Save assignment" }).click();
  await page.getByText("Manager name and email are required").waitFor();
  await page.getByLabel("Manager name").fill(" Kim Lee ");
  await page.getByLabel("Manager email").fill("kim@vornacle.test");
  await page.getByLabel("Booking URL (optional)").fill("https://vornacle.test/kim");
  await page.getByRole("button", { name: "Save assignment" }).click();
  await page.getByText("Account manager assigned").waitFor();

  const theirs = await visit("/dashboard", { as: "elite" });
  await theirs.getByText("Kim Lee").waitFor();
  await theirs.getByRole("link", { name: "Book a call" }).waitFor();
  await row.getByRole("button", { name: "Remove the account manager" }).click();
  await page.getByText("Account manager unassigned").waitFor();
  await row.getByText("Unassigned (using fallback email)").waitFor();
  // The member's page was loaded while the manager was still assigned, so it is loaded again
  // before the general support link is expected.
  await theirs.reload();
  await theirs.getByRole("link", { name: "Email Elite support" }).waitFor();
});
