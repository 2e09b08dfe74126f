/*
 * Takes a new provider through settings, identity papers and lessons, and checks the stored rows
 * after the steps on the page. All journeys use the trader's account, which `openAsNewProvider`
 * turns into a provider on first need. Requests are broken off on purpose or rows changed from
 * outside while a form is open, to show that input survives and that nothing half done is stored.
 * The admin's part, granting the role and deciding about papers, is done directly in the tables.
 */
import type { Page } from "playwright-core";
import { expect, it } from "vitest";
import { sampleIds } from "../backend/seed/sample-ids";
import { choose, openTab, press, said, takenName } from "./steps";
import { rowsAs } from "./tell-backend";
import { expectComplaint, useBrowser, visit } from "./visit";

useBrowser();

const user_id = sampleIds.users.trader;
const own = `user_id=eq.${user_id}`;
const picture = "public/icon-192.png";

/**
 * Both papers have a field with the same label, so the group around it tells them apart.
 */
const document = (page: Page, name: string) => page.getByRole("group", { name }).getByLabel("Upload document");

/** Opens a page as a new provider who hasn't sent in any documents yet. */
async function openAsNewProvider(address: string): Promise<Page> {
  const [provider] = await rowsAs("trader", `providers?${own}`);
  // Journeys before this one may have created the provider already. Asking first lets them run in
  // any order, or alone, without a second row for the same user.
  if (!provider) {
    await rowsAs("admin", "user_roles", "POST", { user_id, role: "provider" });
    await rowsAs("admin", "providers", "POST", { user_id, name: "New Provider" });
  }
  return visit(address, { as: "trader" });
}

it("saves profile and prices together, and throws away nothing that was typed", async () => {
  const page = await openAsNewProvider("/provider/settings");
  await page.getByLabel("Bio").fill("Gold before noon.");
  // A name of blanks counts as missing. It is refused first, although the price is wrong as well
  // and its tab is the open one.
  await page.getByLabel("Display Name").fill(" ");
  await press(page, "Scalping");
  await press(page, "Forex");
  await page.getByLabel("Upload profile photo").setInputFiles(picture);
  await openTab(page, "Monetization");
  await page.getByLabel("Monthly Price").fill("-1");
  await press(page, "Save Changes");
  await said(page, "Enter a display name");
  // The refused save has left the other fields as they were typed.
  expect(await page.getByLabel("Bio").inputValue()).toBe("Gold before noon.");
  // With a zero for the "o", this still counts as a name that is taken, but the complaint about
  // the price comes before it.
  await page.getByLabel("Display Name").fill("N0rthline FX");
  await press(page, "Save Changes");
  await said(page, "A price can't be below zero");
  await page.getByLabel("Monthly Price").fill("29.5");
  await said(page, "Followers will pay 29.5 USD/month for premium access");
  // The refusal of the name comes from the server, and the browser logs it, so it is announced
  // before the save.
  expectComplaint(/Failed to load resource/);
  await press(page, "Save Changes");
  await said(page, takenName);
  // `and` matches the field when it has the focus, so filling it also proves that the refusal put
  // the cursor there.
  await page.getByLabel("Display Name").and(page.locator(":focus")).fill("Noon Gold");
  await press(page, "Save Changes");
  await said(page, "Profile updated successfully!");

  const [stored] = await rowsAs("trader", `providers?${own}`);
  expect(stored).toMatchObject({
    name: "Noon Gold",
    description: "Gold before noon.",
    specializations: ["Scalping", "Forex"],
    subscription_price: 29.5,
  });
  expect(stored?.avatar_url).toMatch(/avatar\.png\?t=\d+$/);
  // The stored address is fetched without any key, as a visitor's browser would, to see that the
  // picture is there.
  expect((await fetch(String(stored?.avatar_url))).headers.get("content-type")).toBe("image/png");
});

it("saves only what was changed in its own window", async () => {
  const page = await openAsNewProvider("/provider/settings");
  await page.getByLabel("Bio").fill("Silver after noon.");
  // Name and price change behind the open form, which still holds the old values and has a new
  // bio.
  await rowsAs("trader", `providers?${own}`, "PATCH", { name: "Renamed elsewhere", subscription_price: 77 });
  await press(page, "Save Changes");
  await expect.poll(() => page.getByLabel("Display Name").inputValue()).toBe("Renamed elsewhere");
  const [stored] = await rowsAs("trader", `providers?${own}`);
  // Had the form sent all its fields, the old price would have replaced the 77.
  expect(stored).toMatchObject({ description: "Silver after noon.", subscription_price: 77 });
});

it("takes identity papers, and takes them again after a refusal", async () => {
  const page = await openAsNewProvider("/provider/settings");
  const submit = page.getByRole("button", { name: "Submit for Review" });
  const promise = page.getByRole("checkbox", { name: "Confirm truthful submission" });
  const papers = () => rowsAs("trader", `kyc_submissions?${own}`);
  await openTab(page, "KYC");
  await page.getByLabel("Full legal name").fill("Jonas Weber");
  await page.getByLabel("Date of birth").fill("1991-04-30");
  await choose(page, "Country of residence", "Germany");
  await page.getByLabel("Residential address").fill("4 Hill Road");
  await document(page, "Identity Document").setInputFiles(picture);
  expect(await submit.isDisabled()).toBe(true);
  await promise.click();
  await submit.click();
  await said(page, "Proof of address upload is required");
  await document(page, "Proof of Address").setInputFiles(picture);

  expectComplaint(/Failed to load resource/);
  // Breaks off the upload of one paper, while the identity document isn't held up.
  await page.route("**/proof-of-address-*", (route) => route.abort());
  await submit.click();
  await page.getByText(/^Upload failed: /).waitFor();
  // The row must not be written before both uploads have succeeded, or staff would get an
  // application with a paper missing.
  expect(await papers()).toEqual([]);
  await page.unroute("**/proof-of-address-*");
  await submit.click();
  await page.getByRole("heading", { name: "Under Review" }).waitFor();
  const [first] = await papers();
  // The path starts with the user's id, and digits in the file name tell one upload from the next.
  expect(first?.id_document_url).toMatch(new RegExp(`^${user_id}/id-document-\\d+\\.png$`));

  await rowsAs("admin", `kyc_submissions?${own}`, "PATCH", { status: "rejected", rejection_reason: "Too dark" });
  await page.reload();
  await openTab(page, "KYC");
  await page.getByText("Too dark").waitFor();
  await press(page, "Resubmit KYC");
  // What was typed is offered again after the refusal, while both papers have to be chosen anew.
  expect(await page.getByLabel("Full legal name").inputValue()).toBe("Jonas Weber");
  await document(page, "Identity Document").setInputFiles(picture);
  await document(page, "Proof of Address").setInputFiles(picture);
  await promise.click();
  await submit.click();
  await page.getByRole("heading", { name: "Under Review" }).waitFor();
  const [second] = await papers();
  // Sending again changes the same row: the id stays, the status returns to pending and the reason
  // for the refusal is cleared.
  expect(second).toMatchObject({ id: first?.id, status: "pending", rejection_reason: null, country: "Germany" });
  // The new upload has a path of its own, so the row no longer points to the refused picture.
  expect(second?.id_document_url).not.toBe(first?.id_document_url);

  await rowsAs("admin", `kyc_submissions?${own}`, "PATCH", { status: "approved" });
  const [provider] = await rowsAs("trader", `providers?${own}`);
  // Another user opens the profile, since the approval has to be visible to followers and not just
  // to the provider.
  const profile = await visit(`/provider/_?__realId=${provider?.id}`, { as: "follower" });
  await said(profile, "Verified Identity");
});

it("keeps a lesson as a draft, publishes it and deletes it, and says when that fails", async () => {
  const page = await openAsNewProvider("/provider/tutorials");
  await press(page, "Upload your first tutorial");
  const form = page.locator("form");
  await form.getByLabel("Title *").fill("First stop");
  // The content needn't be a real video: it is compared below, byte for byte, with what the link
  // of the card delivers.
  await form.getByLabel("Video File *").setInputFiles({
    name: "stop.mp4",
    mimeType: "video/mp4",
    buffer: Buffer.from("moving"),
  });
  await form.getByRole("button", { name: "Upload Tutorial" }).click();
  const card = page.getByRole("listitem").filter({ hasText: "First stop" });
  await card.getByText("Draft").waitFor();
  const video = await card.getByRole("link", { name: "Play tutorial: First stop" }).getAttribute("href");
  expect(await (await fetch(String(video))).text()).toBe("moving");

  expectComplaint(/Failed to load resource/);
  // Requests to the table fail from here on, so publishing can't succeed and the page has to say
  // so.
  await page.route("**/rest/v1/provider_tutorials*", (route) => route.abort());
  await press(page, "Publish First stop");
  await said(page, "Couldn't publish the tutorial");
  await page.unroute("**/rest/v1/provider_tutorials*");
  // The button still says "Publish", so the failed attempt hasn't changed the state shown, and the
  // same step can be repeated.
  await press(page, "Publish First stop");
  await page.getByRole("button", { name: "Unpublish First stop" }).waitFor();
  await press(page, "Delete tutorial: First stop");
  // The empty list appears because this was the provider's sole lesson; the journey also began
  // with the offer to upload a first one.
  await said(page, "No tutorials yet");
});
