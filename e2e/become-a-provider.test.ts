/*
 * Takes one trader from a provider application to a paid signal, tips and a payout request. The
 * helpers are stages of a single journey and depend on their order: approve needs the pending
 * application that applyTwice leaves, tips need the provider it yields, and the payout needs the
 * tips and an identity check. The trader acts through pages, while decisions of the staff are
 * written to the tables as admin. Because of that, the page is reloaded or opened anew after such
 * a change.
 */
import type { Page } from "playwright-core";
import { expect, it } from "vitest";
import { sampleIds } from "../backend/seed/sample-ids";
import { testAddresses } from "./addresses";
import { fillIn, newSignal } from "./publish-form";
import { choose, press, takenName } from "./steps";
import { tablesAs, tablesAsBackend } from "./tables-as";
import { tellBackend } from "./tell-backend";
import { expectComplaint, useBrowser, visit } from "./visit";

useBrowser();

/**
 * Named like the column, so that it can be put into rows and filters in its short form.
 */
const user_id = sampleIds.users.trader;

const heading = (page: Page, name: string) => page.getByRole("heading", { name, level: 1 }).waitFor();
const address = (page: Page) => page.getByLabel("MyFXBook Profile URL");

/**
 * Starts at the introduction and stops at the verification step with nothing entered there. The
 * words in the loop only tell which page each press leaves.
 */
async function reachVerification(page: Page, name = "AlphaEdge") {
  for (const _ of ["value", "tiers", "monetization"]) await press(page, "Continue");
  await press(page, "Start Application");
  await page.getByLabel("Provider / Brand Name").fill(name);
  // Enter opens the list of countries, the typed letters narrow it down, and the second Enter
  // takes the match.
  await page.getByRole("combobox", { name: "Country" }).press("Enter");
  await page.keyboard.type("zim");
  await page.keyboard.press("Enter");
  await choose(page, /^Years Trading/, "3-5 years");
  await press(page, "Continue");
  await page.getByRole("checkbox", { name: "Indices" }).click();
  await page.getByRole("checkbox", { name: "Forex" }).click();
  await press(page, "Continue");
}

/**
 * Needs a finished verification. It stops before sending, because the second application expects
 * its first attempt to be refused.
 */
async function answerRest(page: Page) {
  await press(page, "Continue");
  await choose(page, /^Trading Style/, "Technical Analysis");
  await choose(page, /^Maximum Historical Drawdown/, "10% - 20%");
  await press(page, "Continue");
  // A decimal comma is allowed: approve checks that the provider's price has become the number
  // 29.5.
  await page.getByLabel("Monthly Price (USD)").fill("29,5");
  await press(page, "Continue");
  // Asking for all checkboxes doesn't wait for them, so without this line the list could be empty
  // and nothing would be ticked.
  await page.getByRole("button", { name: "Submit for Verification" }).waitFor();
  for (const box of await page.getByRole("checkbox").all()) await box.click();
}

async function submit(page: Page) {
  await press(page, "Submit for Verification");
  await page.getByText("Application submitted!").waitFor();
  await page.waitForURL("**/my-application");
}

async function applyTwice(page: Page) {
  await reachVerification(page);
  await address(page).fill("https://www.myfxbook.com/members/ana/gold/1");
  await press(page, "Verify");
  // The result for the old address arrives when another address is in the field, and mustn't be shown.
  await address(page).fill("https://www.myfxbook.com/members/ana/bronze/2");
  // The button can be pressed again only when the first check is over. Counting earlier would find
  // no result simply because none had come.
  await page.getByRole("button", { name: "Verify", disabled: false }).waitFor();
  expect(await page.getByText("Verification Passed").count()).toBe(0);
  await press(page, "Verify");
  await page.getByText("BRONZE TIER", { exact: true }).waitFor();
  // The draft and its verification result have to outlive a reload.
  await page.reload();
  await page.getByText("BRONZE TIER", { exact: true }).waitFor();
  await answerRest(page);
  await submit(page);
  await page.getByText("Experience: 3-5 years").waitFor();
  expect(await page.getByText("Risk/trade").count()).toBe(0);

  const own = (await tablesAs("trader")).from("provider_applications");
  // A function, since the rows are read twice: after the first application, and after the second,
  // when the order by creation puts the rejected one first.
  const applications = async () => (await own.select("*").eq("user_id", user_id).order("created_at")).data;
  expect(await applications()).toMatchObject([
    { status: "pending", verification_tier: "bronze", myfxbook_verified: true, strategy: "technical strategy" },
  ]);

  await page.goto(`${testAddresses.site}/become-a-provider`);
  await heading(page, "Application Under Review");
  const reviewed = (await tablesAs("admin")).from("provider_applications");
  await reviewed.update({ status: "rejected" }).eq("user_id", user_id).throwOnError();
  await page.reload();
  await heading(page, "Application Not Approved");
  await press(page, "Apply Again");
  await reachVerification(page, "Northline FX");
  // An address without https is accepted as well.
  await address(page).fill("www.myfxbook.com/members/ana/silver/3");
  await press(page, "Verify");
  await page.getByText("SILVER TIER", { exact: true }).waitFor();
  await answerRest(page);
  expectComplaint(/Failed to load resource|Error submitting application/);
  await press(page, "Submit for Verification");
  // The refused name leads back to the first step, with the reason at its field. AlphaEdge is free
  // for this trader although their rejected application bears it.
  await page.getByRole("textbox", { name: "Provider / Brand Name", description: takenName }).fill("AlphaEdge");
  // Nothing is entered again on the way back to the last step: all the other answers must have
  // been kept.
  for (const _ of ["identity", "profile", "verification", "strategy", "monetization"]) await press(page, "Continue");
  await submit(page);
  expect((await applications())?.map(({ status }) => status)).toEqual(["rejected", "pending"]);
}

/** Approves the application as the console does, and returns the id of the new provider. */
async function approve(): Promise<string> {
  const staff = await tablesAs("admin");
  // Only the pending application is approved; the rejected one of the same trader stays as it is.
  // The query is sent when it is awaited on the next line.
  const waiting = staff.from("provider_applications").update({ status: "approved" }).eq("status", "pending");
  await waiting.eq("user_id", user_id).throwOnError();
  // Nothing here inserts a provider: the row has to come from the approval. single fails unless
  // there is exactly one.
  const made = staff.from("providers").select("id, subscription_price").eq("user_id", user_id).single();
  const { data } = await made.throwOnError();
  expect(data.subscription_price).toBe(29.5);
  return data.id;
}

async function winFirstSignal(page: Page) {
  await page.getByRole("link", { name: "Go to Provider Dashboard" }).click();
  await heading(page, "AlphaEdge");
  await page.getByText("No closed signals yet.").waitFor();
  await page.getByRole("link", { name: "Post Signal" }).click();
  await newSignal(page).click();
  // For a buy, the target lies above the stop. The price 1.1 is between 1 and 1.2 and opens the
  // trade, and 1.21 is beyond the target, so it closes as a win.
  await fillIn(page, { asset: "AUD/NZD", target: "1.2", stop: "1" });
  await press(page, "Publish BUY Signal");
  await page.getByText("Signal published!").waitFor();
  // The first price fills the order, the second one ends the trade.
  for (const price of [1.1, 1.21]) await tellBackend("price", { symbol: "AUD/NZD", price });
  await page.getByRole("link", { name: "Dashboard" }).first().click();
  await page.getByText("1 closed signal", { exact: true }).waitFor();
  // One win out of one closed signal.
  await page.getByText("100%", { exact: true }).waitFor();
  const closed = page.getByRole("table", { name: "Recent closed signals" });
  await closed.getByRole("row", { name: /AUD\/NZD .*WIN/i }).waitFor();
}

/** Two tips that a browser adds up to a little less than $30.30. */
async function receiveTips(provider_id: string) {
  const streams = (await tablesAs("trader")).from("live_streams");
  const stream = await streams.insert({ provider_id, title: "First hour" }).select("id").single().throwOnError();
  // The payments are tied to the stream by this text alone, and the confirmation below finds both
  // tips by it.
  const plan = `stream_tip_${stream.data.id}`;
  // In floating point 10.1 + 20.2 is 30.299999999999997. The page must nevertheless show $30.30
  // and let exactly 30.3 be paid out.
  const tips = [10.1, 20.2].map((amount) => ({
    user_id: sampleIds.users.elite,
    plan,
    amount,
    crypto_type: "USDT_TRC20",
  }));
  await tablesAsBackend().from("crypto_payments").insert(tips).throwOnError();
  const arrived = (await tablesAs("admin")).from("crypto_payments").update({ status: "confirmed" }).eq("plan", plan);
  await arrived.throwOnError();
}

/**
 * Hands in the papers as the trader and approves them as staff. Until then the payout form keeps
 * its Continue button disabled.
 */
async function passIdentityCheck() {
  const papers = {
    user_id,
    full_name: "Marcus Oyelaran",
    id_document_type: "passport",
    id_document_url: `${user_id}/id.pdf`,
    proof_of_address_type: "utility_bill",
    proof_of_address_url: `${user_id}/bill.pdf`,
  };
  await (await tablesAs("trader")).from("kyc_submissions").insert(papers).throwOnError();
  const checked = (await tablesAs("admin")).from("kyc_submissions").update({ status: "approved" });
  await checked.eq("user_id", user_id).throwOnError();
}

async function fillInPayout(page: Page, amount: string) {
  await page.getByLabel("Amount (USD)").fill(amount);
  // The spaces around the address must be gone in the stored request.
  await page.getByLabel("Wallet Address").fill(" TMyWallet ");
  await press(page, "Continue");
}

/**
 * Expects confirmed earnings of $30.30 and no identity check yet. It leaves exactly one pending
 * request behind.
 */
async function askForPayoutTwice(page: Page) {
  await press(page, "Request Payout");
  await page.getByText("KYC Verification Required").waitFor();
  expect(await page.getByRole("button", { name: "Continue" }).isDisabled()).toBe(true);
  await press(page, "Complete KYC Verification");
  await page.waitForURL("**/profile-setup");
  await page.getByRole("link", { name: "Provider settings" }).click();
  await page.waitForURL("**/provider/settings");
  await passIdentityCheck();

  // Both windows reach the last step before either asks for the payout.
  const other = await page.context().newPage();
  const dialog = (window: Page) => window.getByRole("dialog");
  for (const window of [page, other]) {
    await window.goto(`${testAddresses.site}/provider/earnings`);
    await press(window, "Request Payout");
    // One cent above the balance is refused and the form stays open, so the same step can be
    // filled in again with the full balance.
    await fillInPayout(window, "30.31");
    await dialog(window).getByText("Amount exceeds available balance").waitFor();
    await fillInPayout(window, "30.3");
    await dialog(window).getByText("Balance After Payout").waitFor();
  }
  // This is only a warning: the request can still be sent.
  await dialog(page).getByText("This doesn't look like an address for USDT (TRC20).").waitFor();
  await press(page, "Confirm & Submit");
  await page.getByText("Payout request submitted!").waitFor();
  await page.getByText("You have 1 pending request totaling $30.30").waitFor();
  // This window still shows the state from before the first request, so the refusal has to come
  // with the answer. Going back then finds the form locked.
  await press(other, "Confirm & Submit");
  const note = "You have a pending payout request. Please wait for it to be processed.";
  await other.getByText(note).first().waitFor();
  await press(other, "Back");
  await dialog(other).getByText(note).waitFor();
  expect(await other.getByLabel("Amount (USD)").isDisabled()).toBe(true);
}

it("leads from a rejected application to a first signal, tips and a payout that can't be asked for twice", async () => {
  const page = await visit("/become-a-provider", { as: "trader", width: 360 });
  await applyTwice(page);
  const provider = await approve();
  await page.reload();
  await winFirstSignal(page);

  await page.goto(`${testAddresses.site}/provider/earnings`);
  // Seen before the tips arrive, so the $30.30 after the reload can only come from them.
  await page.getByText("No earnings in this period").waitFor();
  await receiveTips(provider);
  await page.reload();
  await page.getByText("$30.30", { exact: true }).first().waitFor();
  await askForPayoutTwice(page);

  const requests = (await tablesAs("trader")).from("payout_requests");
  const again = { user_id, amount: 10, crypto_type: "USDT", wallet_address: "TMyWallet" };
  // Postgres reports a broken unique constraint with 23505. The amount of 10 is below the balance,
  // and no page takes part, so it is the database that refuses a second request.
  expect((await requests.insert(again)).error?.code).toBe("23505");
  const { data } = await requests.select("amount, crypto_type, wallet_address, notes, status");
  expect(data).toEqual([
    { amount: 30.3, crypto_type: "USDT", wallet_address: "TMyWallet", notes: null, status: "pending" },
  ]);
});
