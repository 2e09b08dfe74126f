import type { Page } from "playwright-core";
import { expect, it } from "vitest";
import { sampleIds } from "../backend/seed/sample-ids";
import { tablesAs } from "./tables-as";
import { expectComplaint, useBrowser, visit } from "./visit";

useBrowser();

const { provider: user_id, elite } = sampleIds.users;
const plan = `stream_tip_${sampleIds.liveStream}`;
const dialog = (page: Page) => page.getByRole("dialog");
const press = (page: Page, name: string) => page.getByRole("button", { name, exact: true }).click();

async function fillIn(page: Page, amount: string) {
  await page.getByLabel("Amount (USD)").fill(amount);
  await page.getByLabel("Wallet Address").fill(" TMyWallet ");
  await press(page, "Continue");
}

it("turns tips into a payout that can't be asked for twice", async () => {
  const staff = await tablesAs("admin");
  await staff.from("payout_requests").update({ status: "completed" }).eq("status", "pending").throwOnError();
  await staff.from("kyc_submissions").update({ status: "rejected" }).eq("user_id", user_id).throwOnError();
  const tips = [10.1, 20.2].map((amount) => ({ user_id: elite, plan, amount, crypto_type: "USDT_TRC20" }));
  await (await tablesAs("elite")).from("crypto_payments").insert(tips).throwOnError();

  const page = await visit("/provider/earnings", { as: "provider" });
  await page.getByText("$200.00", { exact: true }).waitFor();
  const arrived = staff.from("crypto_payments").update({ status: "confirmed" }).eq("plan", plan).eq("user_id", elite);
  await arrived.throwOnError();
  await page.reload();
  await page.getByText("$230.30", { exact: true }).waitFor();

  await press(page, "Request Payout");
  await page.getByText("KYC Verification Required").waitFor();
  expect(await page.getByRole("button", { name: "Continue" }).isDisabled()).toBe(true);
  await press(page, "Complete KYC Verification");
  await page.waitForURL("**/profile-setup");
  await page.getByRole("link", { name: "Provider settings" }).click();
  await page.waitForURL("**/provider/settings");
  await staff.from("kyc_submissions").update({ status: "approved" }).eq("user_id", user_id).throwOnError();

  // Two windows come to the last step before either asks.
  const other = await visit("/provider/earnings", { as: "provider" });
  await page.goto(other.url());
  for (const window of [page, other]) {
    await press(window, "Request Payout");
    await fillIn(window, "230.31");
    await dialog(window).getByText("Amount exceeds available balance").waitFor();
    await fillIn(window, "230.3");
    await dialog(window).getByText("Balance After Payout").waitFor();
  }
  await press(page, "Confirm & Submit");
  await page.getByText("Payout request submitted!").waitFor();
  await page.getByText("You have 1 pending request totaling $230.30").waitFor();
  expectComplaint(/status of 409/);
  await press(other, "Confirm & Submit");
  const note = "You have a pending payout request. Please wait for it to be processed.";
  await other.getByText(note).first().waitFor();
  await press(other, "Back");
  await dialog(other).getByText(note).waitFor();
  expect(await other.getByLabel("Amount (USD)").isDisabled()).toBe(true);

  const requests = (await tablesAs("provider")).from("payout_requests");
  const again = { user_id, amount: 10, crypto_type: "USDT", wallet_address: "TMyWallet" };
  expect((await requests.insert(again)).error?.code).toBe("23505");
  const { data } = await requests.select("amount, crypto_type, wallet_address, notes").eq("status", "pending");
  expect(data).toEqual([{ amount: 230.3, crypto_type: "USDT", wallet_address: "TMyWallet", notes: null }]);
});

it("names no balance without the payouts that are taken off it", async () => {
  expectComplaint(/Failed to load resource/);
  const reads = "**/rest/v1/payout_requests*";
  const page = await visit("/provider/earnings", {
    as: "provider",
    before: (blank) => blank.route(reads, (route) => route.abort()),
  });
  await page.getByText("Couldn't load your earnings").waitFor();
  await press(page, "Request Payout");
  await dialog(page).getByText("Couldn't load your balance").waitFor();
  expect(await page.getByText("Available Balance").count()).toBe(0);
  await page.unroute(reads);
  await dialog(page).getByRole("button", { name: "Try again" }).click();
  await dialog(page).getByText("Available Balance").waitFor();
});
