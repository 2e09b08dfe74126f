/*
 * Several people work on the same payments at once: payers enter transfer hashes on the
 * subscription page while two members of staff decide about them on pages that may be out of date.
 * The order of steps is the point of these tests, since a dialog is opened first, the payment
 * changes elsewhere, and only then is the dialog confirmed. What each side is told is checked on
 * its page, and the first test ends by comparing the stored payments, plans and refunds of all
 * three users.
 */
import type { Page } from "playwright-core";
import { expect, it } from "vitest";
import { sampleIds } from "../backend/seed/sample-ids";
import { planPrices } from "../core/backend/plan-prices.gen";
import { alreadyDecided, openTab, press, said, saidAndClosed } from "./steps";
import { tablesAs, tablesAsBackend } from "./tables-as";
import { expectComplaint, useBrowser, visit } from "./visit";

useBrowser();

const { follower: payer, pro: twicePaid, trader: thief } = sampleIds.users;
const price = planPrices.elite.usd;

/**
 * Makes a transfer's hash. The backend's played look-up finds too few confirmations at first for one that begins with
 * "beef".
 */
const hashOf = (sign: string) => `beef${sign.repeat(60)}`;

/**
 * Stops at the empty hash field, so a caller can do something else between beginning a payment and
 * naming its transfer.
 */
const begin = async (page: Page) => {
  await press(page, "Select Elite");
  await press(page, "I've Sent the Payment -- Enter TX Hash");
  await page.getByLabel("Transaction Hash / TxID").waitFor();
};

const name = async (page: Page, hash: string) => {
  await page.getByLabel("Transaction Hash / TxID").fill(hash);
  await press(page, "Verify Payment");
};

/**
 * This message means that the hash was taken and the payment now waits, either for confirmations
 * or for staff.
 */
const noted = (page: Page) => said(page, "There is nothing more to pay or to send.");

/** The rows with this transfer in the transaction monitor. */
const payments = (staff: Page, hash: string) =>
  staff.getByRole("table", { name: "Crypto payments" }).getByRole("row").filter({ hasText: hash });

async function decide(staff: Page, action: "Approve" | "Reject", hash: string) {
  // The list may have been loaded before the payer named the hash, so it is refreshed before the
  // row is looked for.
  await press(staff, "Refresh");
  await payments(staff, hash)
    .getByRole("button", { name: new RegExp(`^${action}: `) })
    .click();
  await press(staff, `${action} Payment`);
  await saidAndClosed(staff, "Payment updated and notification sent");
}

/** Decides about a payment by its row in the ledger, as staff do for several at once. */
async function decideInLedger(staff: Page, action: string, id: string, answer: string) {
  await openTab(staff, "All Transactions");
  // The ledger is searched by a reference made from the first eight characters of the payment's
  // id, in capitals.
  await staff.getByLabel("Search transactions").fill(`VN-${id.slice(0, 8).toUpperCase()}`);
  // "Select all" takes whatever is listed. Without waiting for the single result, the bulk action
  // could hit other payments.
  await said(staff, "Showing 1-1 of 1");
  await staff.getByRole("checkbox", { name: "Select all", exact: true }).check();
  await press(staff, "Bulk Actions");
  await staff.getByRole("menuitem", { name: action }).click();
  // Only the refund asks once more, with a button of the same name as the menu item.
  if (action === "Refund Selected") await press(staff, action);
  await said(staff, answer);
}

/**
 * Oldest first, because the tests below tell a user's payments apart by their position.
 */
const paymentsOf = async (user: string) =>
  (
    await tablesAsBackend()
      .from("crypto_payments")
      .select("id, status, transaction_hash, kept_plan")
      .match({ user_id: user, plan: "Elite" })
      .order("created_at")
      .throwOnError()
  ).data;

it("counts each transfer once, for whoever sent it", async () => {
  expectComplaint(/status of 400/); // the backend refuses some of the decisions
  const [sent, first, second] = [hashOf("1"), hashOf("2"), hashOf("3")];

  // Everybody can read a transfer's hash on its chain. Here a thief enters it before its sender does.
  const stealing = await visit("/subscription?tab=platform", { as: "trader" });
  await begin(stealing);
  await name(stealing, sent);
  await noted(stealing);

  // The sender leaves the page in between.
  const paying = await visit("/subscription?tab=platform", { as: "follower" });
  await begin(paying);
  // After leaving and beginning again, just one of the sender's Elite payments may wait for a
  // decision, as the statuses below show.
  await paying.reload();
  await begin(paying);
  await name(paying, sent);
  await noted(paying);
  expect((await paymentsOf(payer)).map(({ status }) => status)).toEqual(["failed", "pending"]);

  const openMonitor = async (as: "admin" | "senior-admin") => {
    const page = await visit("/admin/transaction-monitoring", { as });
    await openTab(page, /^Crypto Payments/);
    // Waits for the second row with this hash. Both claims have to be listed before anybody
    // decides, or the conflict wouldn't be seen.
    await payments(page, sent).nth(1).waitFor();
    return page;
  };
  const [staff, colleague] = [await openMonitor("admin"), await openMonitor("senior-admin")];
  // The dialog for the thief's claim is opened first and names the other claimant. It stays open
  // while the other member of staff approves the sender, so its later confirmation must be
  // refused.
  await payments(colleague, sent).getByRole("button", { name: "Approve: Marcus Oyelaran" }).click();
  await colleague.getByRole("listitem").filter({ hasText: "Lena Brandt · Elite" }).waitFor();
  await payments(staff, sent).getByRole("button", { name: "Approve: Lena Brandt" }).click();
  await staff.getByRole("listitem").filter({ hasText: "Marcus Oyelaran · Elite" }).waitFor();
  await press(staff, "Approve Payment");
  await saidAndClosed(staff, "Payment updated and notification sent");
  await press(colleague, "Approve Payment");
  await said(colleague, `Failed to update payment: ${alreadyDecided}`);
  await press(colleague, "Cancel");
  // Neither payer reloads. Both open pages have to learn of the decision by themselves.
  await said(paying, "Your Elite subscription is now active.");
  await stealing.getByText("Our team found that somebody else sent this transfer.", { exact: false }).first().waitFor();

  await press(stealing, "Back to plans");
  await openTab(stealing, "Platform");
  await begin(stealing);
  // A new payment doesn't make the hash usable again. It is refused, so this payment is still
  // pending without a hash at the end.
  await name(stealing, sent);
  await said(stealing, "This transaction was already used for another payment.");
  await stealing.getByRole("link", { name: "Contact support" }).waitFor();

  // The same user sends two transfers for one plan, from two windows.
  const one = await visit("/subscription?tab=platform", { as: "pro" });
  // A page of the same context shares the login, so this is one user with two windows, and each
  // begins before either names a transfer.
  const other = await one.context().newPage();
  await other.goto(one.url());
  await begin(one);
  await begin(other);
  await name(one, first);
  await noted(one);
  await name(other, second);
  await noted(other);
  await decide(staff, "Approve", first);
  await said(one, "Your Elite subscription is now active.");
  await decide(colleague, "Reject", second);
  await said(other, "Payment Rejected");

  // The transfer has arrived meanwhile. The plan that it pays for is running already, so the money is returned.
  await press(other, "Back to plans");
  // The plan is running by now, so the way to another payment leads over its card and not over
  // "Select Elite".
  await other.getByRole("button", { name: /^Elite/ }).click();
  await press(other, "I've Sent the Payment -- Enter TX Hash");
  await name(other, second);
  await said(other, `Your Elite plan goes on, and support returns the $${price}.`);
  // Three payments exist by now: the confirmed one is skipped, `early` is the rejected one, and
  // `late` is the new one with the same transfer. Approving `early` too would count that transfer
  // twice.
  const [, early = "", late = ""] = (await paymentsOf(twicePaid)).map(({ id }) => id);
  await decideInLedger(colleague, "Approve Selected", early, "Failed to update: This has been paid for meanwhile.");

  const refunds = (await tablesAs("admin")).from("refund_requests");
  // The refund goes through both states in this order. Once it is paid, the ledger must refuse to
  // refund the same payment again.
  for (const status of ["approved", "paid"]) {
    await refunds.update({ status }).eq("payment_id", late).throwOnError();
  }
  await decideInLedger(staff, "Refund Selected", late, "Failed to update: This money was given back.");

  expect([await paymentsOf(payer), await paymentsOf(thief), await paymentsOf(twicePaid)]).toMatchObject([
    [{ status: "failed" }, { status: "confirmed", transaction_hash: sent }],
    [{ status: "rejected" }, { status: "pending", transaction_hash: null }],
    [
      { status: "confirmed", transaction_hash: first, kept_plan: null },
      { status: "rejected" },
      { status: "confirmed", transaction_hash: second, kept_plan: "Elite" },
    ],
  ]);
  const people = [payer, thief, twicePaid];
  const tables = tablesAsBackend();
  const { data: plans } = await tables.from("profiles").select("user_id, subscription_tier").in("user_id", people);
  // The query sets no order, so the plans are compared by user and not by position.
  expect(
    Object.fromEntries(plans?.map(({ user_id, subscription_tier }) => [user_id, subscription_tier]) ?? []),
  ).toEqual({
    [payer]: "elite",
    [thief]: "trader",
    [twicePaid]: "elite",
  });
  // Exactly one refund may exist for the three users, the one for the transfer that arrived while
  // the plan was already running.
  const { data: returned } = await tables.from("refund_requests").select("payment_id, status").in("user_id", people);
  expect(returned).toEqual([{ payment_id: late, status: "paid" }]);
});

it("confirms the transfer that staff have looked up, and no other that its payer has named since", async () => {
  const [own, another] = [hashOf("4"), hashOf("5")];
  const paying = await visit("/subscription?tab=platform", { as: "trader" });
  await begin(paying);
  await name(paying, own);
  await noted(paying);
  // Puts another hash on the payment that is already waiting, and returns once the page has taken
  // it.
  const correct = async (hash: string) => {
    await press(paying, "Correct the hash");
    await name(paying, hash);
    await noted(paying);
  };

  const monitor = await visit("/admin/transaction-monitoring", { as: "admin" });
  await openTab(monitor, /^Crypto Payments/);
  await press(monitor, "Approve: Marcus Oyelaran");
  // The dialog was opened for the first hash. Confirming it now would approve a transfer that
  // staff never looked up, so the approval has to fail.
  await correct(another);
  await press(monitor, "Approve Payment");
  await said(monitor, `Failed to update payment: ${alreadyDecided}`);

  const list = await visit("/admin/payments", { as: "senior-admin" });
  await press(list, "Confirm payment: Marcus Oyelaran");
  // This page was opened after the correction, so its dialog shows the second hash. Going back to
  // the first one makes it outdated in turn, even though staff have seen that hash before.
  await said(list, another);
  await correct(own);
  await press(list, "Confirm & Send Email");
  await said(list, alreadyDecided);
});
