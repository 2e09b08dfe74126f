/*
 * Takes a rejected provider application through new documents and better answers until it is
 * pending again. Three kinds of access prepare and check it: the backend inserts the row, an admin
 * rejects it, and the applicant reads the outcome. Two windows of the same applicant are open at
 * once, to show that neither overwrites what the other has attached.
 */
import { expect, it } from "vitest";
import { sampleIds } from "../backend/seed/sample-ids";
import { tablesAs, tablesAsBackend } from "./tables-as";
import { expectComplaint, useBrowser, visit } from "./visit";

useBrowser();

it("takes documents and better answers from a rejection back to the reviewers", async () => {
  const user_id = sampleIds.users.trader;
  const own = (await tablesAs("trader")).from("provider_applications");
  const reviewed = (await tablesAs("admin")).from("provider_applications");
  // Both answers are too short for the form, which matters when the application is first
  // resubmitted below.
  const answers = { experience: "Years", strategy: "Trend", documents_url: ["javascript:alert(1)"] };
  const applicant = { user_id, applicant_name: "Marcus", email: "trader@vornacle.test" };
  await tablesAsBackend() // earlier versions accepted such addresses
    .from("provider_applications")
    .insert({ ...applicant, ...answers })
    .throwOnError();
  const verdict = { status: "rejected", admin_notes: "Show us a record.", reviewed_at: new Date().toISOString() };
  await reviewed.update(verdict).eq("user_id", user_id).throwOnError();

  // Both windows open before anything is attached, so each starts out knowing one document.
  const page = await visit("/my-application", { as: "trader" });
  const other = await visit("/my-application", { as: "trader" });
  const file = (name: string) => ({ name, mimeType: "application/pdf", buffer: Buffer.from(name) });
  const attach = (window: typeof page, name: string) =>
    window.getByLabel("Choose a document").setInputFiles(file(name));
  await page.getByText("Show us a record.").waitFor();
  await attach(other, "march.pdf");
  await other.getByText("2 document(s) attached").waitFor();
  // This window doesn't know of the second document yet.
  await attach(page, "a.april.pdf");
  // Had this window saved its own list plus one, the count would be two and march.pdf would be
  // gone.
  await page.getByText("3 document(s) attached").waitFor();
  // Three documents are listed but only two can be opened: the `javascript:` address gets no link.
  expect(await page.getByRole("link", { name: "Open document" }).count()).toBe(2);
  await page.getByRole("button", { name: "Remove document" }).first().click();
  await page.getByRole("alertdialog").getByRole("button", { name: "Remove document" }).click();
  await page.getByText("2 document(s) attached").waitFor();

  expectComplaint(/Failed to load resource/);
  // Cuts off file storage for the rest of the test. The failed upload must not add an entry, which
  // the final list confirms.
  await page.route("**/storage/v1/**", (route) => route.abort());
  await attach(page, "lost.pdf");
  await page.getByText("Failed to upload document").waitFor();

  await page.getByRole("button", { name: "Update & Resubmit Application" }).click();
  const resubmit = page.getByRole("button", { name: "Resubmit Application", exact: true });
  await resubmit.click();
  await page.getByText("Please provide more detail about your experience").waitFor();
  await page.getByText("Please provide more detail about your strategy").waitFor();
  // The spaces around the text are there to be trimmed, as the stored answer shows.
  await page.getByLabel("Trading Experience").fill("  Ten years of gold.  ");
  await page.getByLabel("Trading Strategy").fill("Pullbacks in a trend.");
  await resubmit.click();
  await page.getByText("Your application is being reviewed. We'll update you soon.").waitFor();
  expect(await page.getByText("Upload Documents").count()).toBe(0);
  const { data } = await own.select("*").eq("user_id", user_id).single();
  // Resubmitting also clears the reviewers' note, so the old verdict doesn't stay with the new
  // answers.
  expect(data).toMatchObject({ status: "pending", experience: "Ten years of gold.", admin_notes: null });
  // The first entry was removed and the order kept. The last one, uploaded as "a.april.pdf", is
  // stored under 36 generated characters and keeps only its final extension.
  expect(data?.documents_url).toEqual([expect.stringMatching(/\.pdf$/), expect.stringMatching(/[0-9a-f-]{36}\.pdf$/)]);
});
