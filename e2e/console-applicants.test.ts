/*
 * Checks how staff decide on applications and identity papers, and how they set a provider's early
 * access and tier. Most tests prepare rows through the backend under a given account, act on the
 * console in a browser, and then read the stored rows or mails again, since a message on the page
 * doesn't prove what was stored. Several open a page first and change the same row behind it, so
 * the order of opening, changing and pressing is what they test. The tests for trader, pro and
 * elite start from apply, and the trader's papers go through uploadPapers.
 */
import { readFileSync } from "node:fs";
import type { Page } from "playwright-core";
import { expect, it } from "vitest";
import { sampleIds } from "../backend/seed/sample-ids";
import { sampleSession } from "../scripts/sample-session";
import { testAddresses } from "./addresses";
import { alreadyDecided, choose, loseAnswers, openTab, press, said } from "./steps";
import { tablesAsBackend } from "./tables-as";
import { mailsTo, rowsAs } from "./tell-backend";
import { type Account, expectComplaint, useBrowser, visit } from "./visit";

useBrowser();

type Applicant = "trader" | "pro" | "elite";

/**
 * Gives a path without a host, so that apply can put an outdated host before it while the first
 * test expects the same path on the present backend.
 */
const recordOf = (who: Applicant) => `/storage/v1/object/public/provider-documents/${sampleIds.users[who]}/record.pdf`;

/** Sends in an application, with a price of 39 dollars a month. */
const apply = (who: Applicant) =>
  rowsAs<{ id: string; documents_url: string[] }>(who, "provider_applications", "POST", {
    user_id: sampleIds.users[who],
    applicant_name: `Applicant ${who}`,
    email: `${who}@vornacle.test`,
    experience: "Ten years of gold.",
    strategy: "Pullbacks in a trend.",
    subscription_price: 39,
    documents_url: [`https://earlier.test${recordOf(who)}`],
    myfxbook_url: "https://files.test/myfxbook.com/",
  });

/** Finds the application in the console and opens it. */
async function openApplication(staff: Account, who: Applicant): Promise<Page> {
  const page = await visit("/admin/provider-applications", { as: staff });
  // Searches by the start of the mail address and opens by the name, both as apply writes them:
  // for "pro" these are pro@vornacle and Applicant pro. A change to either in apply has to be made
  // here, too.
  await page.getByRole("textbox", { name: "Search applications" }).fill(`${who}@vornacle`);
  await press(page, `View Applicant ${who}`);
  return page;
}

/**
 * Asks for approvals and rejections together, so a length of 1 means one decision was mailed,
 * whichever it was. Two contradicting mails would count as 2.
 */
const decisionMails = (to: string) => mailsTo(to, "provider_approved", "provider_rejected");

const rolesOf = async (who: Applicant) =>
  (await rowsAs("admin", `user_roles?user_id=eq.${sampleIds.users[who]}`)).map(({ role }) => role);

it("makes a provider of an applicant, at the price they applied for, also when the answer gets lost", async () => {
  expectComplaint(/ERR_FAILED/);
  const [{ id = "", documents_url = [] } = {}] = await apply("pro");
  // Adds an address on another host to the one from apply. The application now holds one document
  // that can be traced to the storage by its path, and one that can't.
  await tablesAsBackend() // earlier versions accepted such addresses
    .from("provider_applications")
    .update({ documents_url: [...documents_url, "https://files.test/record.pdf"] })
    .eq("id", id)
    .throwOnError();
  const page = await openApplication("admin", "pro");
  await said(page, "$39.00 a month");
  const documents = page.getByRole("link", { name: /^Document/ });
  // Two documents are stored, but one link is expected. The address at earlier.test turns into the
  // same path on the backend, and the one at files.test gets a note in place of a link.
  expect(await documents.evaluateAll((links) => links.map((link) => (link as HTMLAnchorElement).href))).toEqual([
    testAddresses.backend + recordOf("pro"),
  ]);
  await said(page, "Document 2 wasn't uploaded here");
  await openTab(page, "MyFXBook");
  await said(page, "Pending Verification");
  // count() answers at once without waiting, so the text of the tab has to be there first;
  // otherwise 0 would also be the result of a tab not yet drawn. The stored address has
  // myfxbook.com in its path, while its host is files.test.
  expect(await page.getByRole("link", { name: "View Profile" }).count()).toBe(0); // it leads elsewhere
  await openTab(page, "Actions");
  // Set up after the application has loaded, so that reading it isn't disturbed and the loss hits
  // the requests that Approve causes.
  await loseAnswers(page, "**/provider_applications?*");
  await press(page, "Approve");
  await said(page, "Application status updated. Welcome email sent.");
  await page.getByRole("dialog").waitFor({ state: "detached" });

  // toMatchObject also compares the length of an array, so a second provider row from a repeated
  // approval would fail here. The mail count below guards against a repeated mail in the same way.
  expect(await rowsAs("pro", `providers?user_id=eq.${sampleIds.users.pro}`)).toMatchObject([
    { name: "Applicant pro", description: "Pullbacks in a trend.", subscription_price: 39 },
  ]);
  expect(await decisionMails("pro")).toHaveLength(1);
  const provider = await visit("/provider/earnings", { as: "pro" });
  await provider.getByRole("heading", { name: "Earnings", level: 1 }).waitFor();
});

it("takes one of two decisions of the same moment, and tells the other member of staff", async () => {
  expectComplaint(/Error updating application/);
  await apply("trader");
  // Both pages open the application before either decides, so each of them shows it as undecided
  // when its button is pressed.
  const pages = [await openApplication("admin", "trader"), await openApplication("senior-admin", "trader")] as const;
  for (const page of pages) await openTab(page, "Actions");
  await Promise.all([press(pages[0], "Approve"), press(pages[1], "Reject")]);
  // Either member of staff may win, so the pattern accepts the success and the refusal.
  // textContent() waits until one of them appears on each page.
  const answers = await Promise.all(
    pages.map((page) => page.getByText(/^(Application status updated\. .*|Somebody else .*)$/).textContent()),
  );
  // The first page pressed Approve. If it wasn't refused, the approval won, and the status and the
  // role below must agree with that; if it was, the same checks expect a rejection and no provider
  // role.
  const isApproved = answers[0] !== alreadyDecided;
  expect(answers).toEqual(
    isApproved
      ? ["Application status updated. Welcome email sent.", alreadyDecided]
      : [alreadyDecided, "Application status updated. Rejection email sent."],
  );

  const [application] = await rowsAs("admin", `provider_applications?user_id=eq.${sampleIds.users.trader}`);
  expect(application?.status).toBe(isApproved ? "approved" : "rejected");
  expect(await rowsAs("admin", `application_status_history?application_id=eq.${application?.id}`)).toHaveLength(2);
  expect(await decisionMails("trader")).toHaveLength(1);
  expect((await rolesOf("trader")).includes("provider")).toBe(isApproved);
});

it("sends staff from a rejected application to the one that came after it", async () => {
  expectComplaint(/status of 409|Error updating application/);
  await apply("elite");
  await rowsAs("admin", "provider_applications?applicant_name=eq.Applicant elite", "PATCH", { status: "rejected" });
  await apply("elite");
  const page = await visit("/admin/provider-applications", { as: "admin" });
  // Both applications have the same name and mail address, so openApplication would find two. The
  // status in the row's text picks the older one, which was rejected before the second was sent
  // in.
  await page
    .getByRole("row", { name: /Applicant elite.*Rejected/ })
    .getByRole("button")
    .click();
  await page.getByRole("tab", { name: "Actions" }).click();
  await press(page, "Approve");
  await said(page, "This person has applied again since. Look at the newer application.");
});

it("rejects of several applications those that wait for a decision", async () => {
  const page = await visit("/admin/provider-applications", { as: "admin" });
  // The three are in different states. The rows checked at the end show that Mads Eriksen's
  // application gets rejected, while Ren Nakamura's keeps More Info and Tobi Adeyemi's stays
  // approved, although all three were selected.
  for (const name of ["Tobi Adeyemi", "Mads Eriksen", "Ren Nakamura"])
    await page.getByRole("checkbox", { name: new RegExp(name) }).click();
  await said(page, "3 selected");
  await press(page, "Bulk Reject");
  await said(page, "Application status updated. Rejection email sent.");
  await page.getByText("3 selected").waitFor({ state: "detached" });
  const row = (name: string) => page.getByRole("row").filter({ hasText: name });
  await row("Mads Eriksen").getByText("Rejected").waitFor();
  await row("Ren Nakamura").getByText("More Info").waitFor();
  await row("Tobi Adeyemi").getByText("Approved").waitFor();
  const [mail] = await decisionMails("eriksen");
  expect(mail?.payload.html).toContain("Your application did not meet our current requirements.");
});

/** Uploads two documents, and returns their paths. */
async function uploadPapers(who: Applicant, at: number) {
  const { access_token } = JSON.parse(await sampleSession(testAddresses.backend, who));
  // The number keeps a later upload apart from an earlier one: with 2 the first path ends in
  // id-document-2.png, and the files of the first round stay where they are. The folder is the
  // user's id, and the upload uses that user's own token.
  const paths = ["id-document", "proof-of-address"].map((kind) => `${sampleIds.users[who]}/${kind}-${at}.png`);
  for (const path of paths) {
    const answer = await fetch(`${testAddresses.backend}/storage/v1/object/kyc-documents/${path}`, {
      method: "POST",
      headers: { authorization: `Bearer ${access_token}`, "content-type": "image/png" },
      body: readFileSync("public/icon-192.png"),
    });
    expect(answer.status).toBe(200);
  }
  return { id_document_url: paths[0], proof_of_address_url: paths[1] };
}

it("approves only the papers that were looked at", async () => {
  expectComplaint(/KYC review error/);
  const user_id = sampleIds.users.trader;
  const own = `kyc_submissions?user_id=eq.${user_id}`;
  await rowsAs("trader", "kyc_submissions", "POST", {
    user_id,
    full_name: "Jonas Weber",
    date_of_birth: "1991-04-30",
    country: "Germany",
    id_document_type: "passport",
    proof_of_address_type: "utility_bill",
    ...(await uploadPapers("trader", 1)),
  });
  const page = await visit("/admin/kyc", { as: "admin" });
  await page.getByRole("textbox", { name: "Search submissions" }).fill("jonas");
  await press(page, "Review Jonas Weber");
  await said(page, "Apr 30, 1991");
  await openTab(page, "Documents");
  await page.getByRole("group", { name: "ID Document" }).getByRole("button", { name: "Preview" }).click();
  const picture = page.getByRole("img", { name: "ID Document" });
  // naturalWidth stays 0 until a picture has loaded, hence the polling. The uploaded file is
  // icon-192.png, so 192 proves that the real document is shown and not just an empty frame.
  await expect.poll(() => picture.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBe(192);
  // Cuts off everything from the question mark on and fetches the bare address, which must fail: a
  // private document may not be readable without what the query carries.
  expect((await fetch(((await picture.getAttribute("src")) ?? "").replace(/\?.*/, ""))).ok).toBe(false);
  await page.keyboard.press("Escape");

  // Meanwhile a colleague rejects the documents, and the user sends in new ones.
  await rowsAs("senior-admin", own, "PATCH", { status: "rejected", rejection_reason: "Too dark" });
  // The row is pending again, as it was when the admin opened it. The status alone therefore can't
  // show that something has changed; the paths of the documents can, as they now end in -2.png.
  await rowsAs("trader", own, "PATCH", { status: "pending", ...(await uploadPapers("trader", 2)) });
  await press(page, "Approve");
  await said(page, `Failed to review KYC: ${alreadyDecided}`);
  expect(await rowsAs("admin", own)).toMatchObject([{ status: "pending" }]);

  // The dialog starts anew with the new documents.
  await said(page, "Apr 30, 1991");
  await press(page, "Approve");
  await said(page, "KYC review completed");
  expect(await rowsAs("admin", own)).toMatchObject([{ status: "approved", reviewed_by: sampleIds.users.admin }]);
});

it("approves several papers at once, for those who may", async () => {
  expectComplaint(/KYC review error/);
  // Hides the imported choose for the rest of this test. It selects both submissions, presses the
  // button and hands back the page, so that each account can check its own outcome.
  const choose = async (staff: Account) => {
    const page = await visit("/admin/kyc", { as: staff });
    for (const name of ["Sofia Lindqvist", "Hannah Vosloo"])
      await page.getByRole("checkbox", { name: new RegExp(name) }).click();
    await press(page, "Approve All");
    return page;
  };
  // The account without the right goes first, since the submissions must still be undecided when
  // the admin's turn comes. Its selection has to survive the failure, whereas the admin's is
  // cleared by success.
  const viewer = await choose("kyc-viewer");
  await said(viewer, "Failed to review KYC: You don't have the right to change this.");
  await said(viewer, "Failed to approve some submissions");
  await said(viewer, "2 selected");
  const page = await choose("admin");
  await said(page, "2 submissions approved");
  await page.getByText("2 selected").waitFor({ state: "detached" });
});

it("gives early access until a day, and asks before a tier ends a review", async () => {
  const stored = async () => (await rowsAs("admin", `providers?id=eq.${sampleIds.provider}`))[0];
  const page = await visit("/admin/providers", { as: "admin" });
  await page.getByRole("textbox", { name: "Search providers" }).fill("northline");
  const day = page.getByLabel("Early access of Northline FX until");
  // Filling alone isn't enough here: the date is sent when the field loses the focus, so each fill
  // in this test is followed by blur().
  await day.fill("2099-05-01");
  await day.blur();
  await page.getByText(/^Early access set until /).waitFor();
  await page.getByText("Elite-only").waitFor();
  const until = (await stored())?.early_access_until;
  // The chosen day is stored as its midnight in UTC. A missing value would make toISOString()
  // throw, so the test can't pass without a stored date.
  expect(new Date(String(until)).toISOString()).toBe("2099-05-01T00:00:00.000Z");

  // Counts from here on, after the first date has been saved. The August date then makes 1; a
  // write caused by the half-empty field would make 2.
  let writes = 0;
  page.on("request", (request) => {
    if (request.method() === "PATCH") writes++;
  });
  // Without a month the field's value is empty, but that doesn't mean that somebody has cleared it.
  await day.press("Backspace");
  await day.blur();
  await day.fill("2099-08-15");
  await day.blur();
  await page.getByText(/^Early access set until Aug/).waitFor();
  expect(writes).toBe(1);

  await day.fill("");
  await day.blur();
  await said(page, "Early access cleared — provider is now public");
  expect((await stored())?.early_access_until).toBeNull();

  await page.goto(`${testAddresses.site}/admin/tiers`);
  // The listener belongs to the page and outlives the change of address, so the counter must go
  // back to 0 before the tiers are tested.
  writes = 0;
  await page.getByLabel("Change tier for Northline FX").press("ArrowDown");
  await page.getByRole("option", { name: "Diamond" }).waitFor();
  // Each arrow key moves on to the next tier. None of those on the way to the last one may be stored.
  await page.keyboard.press("Home");
  for (const name of ["Gold", "Platinum", "Diamond"]) {
    await page.keyboard.press("ArrowDown");
    // Waits until the focus has arrived, because the next arrow key starts from the option that
    // has it. Pressing faster could skip or repeat a tier.
    await expect.poll(() => page.locator(":focus").innerText()).toBe(name);
  }
  await page.keyboard.press("Enter");
  await said(page, "Tier updated to diamond");
  expect(writes).toBe(1);
  expect((await stored())?.provider_tier).toBe("diamond");

  // The list shows "Standard" already, but choosing it would end the block.
  await choose(page, "Change tier for Conti Tech Momentum", "Standard");
  await page
    .getByRole("alertdialog")
    .getByText(/^Conti Tech Momentum is under review/)
    .waitFor();
  // Still 1, from the change to Diamond: the question has to come before anything is written, and
  // the button below gives the consent.
  expect(writes).toBe(1);
  await press(page, "Change to Standard");
  await said(page, "Tier updated to standard");
});
