/*
 * Plays payers and staff side by side, to check that a payment is confirmed, refunded or reminded
 * of once and for the right plan, even when two people act on outdated pages. The helpers at the
 * top are single steps of a payer or of staff, and the tests interleave them on several open
 * pages. The backend is shared, so what one page does has to show up on the others. Some payments
 * are inserted directly into the tables instead of being made through the page.
 */
import type { Page } from "playwright-core";
import { expect, it } from "vitest";
import { sampleIds } from "../backend/seed/sample-ids";
import { planPrices } from "../core/backend/plan-prices.gen";
import { openTab, press, said, saidAndClosed } from "./steps";
import { tablesAsBackend } from "./tables-as";
import { expectComplaint, useBrowser, visit } from "./visit";

useBrowser();

const { trader: marcus, follower: lena, pro } = sampleIds.users;
const rows = tablesAsBackend;

/** The current plan and its end, as the owner's page shows them. */
const planOn = async (page: Page) => {
  const card = page.getByRole("region", { name: "Current Plan" });
  // The end date appears once the plan has loaded. Reading the paragraphs earlier could catch an
  // unfinished card.
  await card.getByText(/^Paid until /).waitFor();
  return (await card.getByRole("paragraph").allTextContents()).slice(0, 2);
};

/**
 * Fills in the form but doesn't send it, so that a test can have two forms open before either is
 * submitted.
 */
const askBack = async (page: Page, reason: string) => {
  await press(page, "Request a refund (7-day guarantee)");
  await page.getByLabel("What went wrong?").fill(reason);
};

/**
 * Reloads first, because the payment may be newer than the staff page. The button is found by the
 * payer's name.
 */
const confirm = async (staff: Page, payer: string) => {
  await staff.reload();
  await press(staff, `Confirm payment: ${payer}`);
  await press(staff, "Confirm & Send Email");
  await saidAndClosed(staff, "Payment confirmed successfully");
};

/**
 * Finds the request by its reason, so a test needs a different reason for each request.
 */
const review = (staff: Page, reason: string) =>
  staff.getByRole("row").filter({ hasText: reason }).getByRole("button", { name: "Review" }).click();

const sendRefund = async (staff: Page, reason: string) => {
  await review(staff, reason);
  await staff.getByLabel("Payout tx hash (required to mark paid)").fill("feed");
  await press(staff, "Mark as paid");
  await saidAndClosed(staff, "Refund marked as paid");
};

it("leaves an upgrade's payer the plan before it, and gives the upgrade back once", async () => {
  const payer = await visit("/subscription", { as: "pro" });
  // Kept for the end of the test: after the refund, the plan and its end date have to read exactly
  // as they do now.
  const before = await planOn(payer);
  await openTab(payer, "Platform");
  await press(payer, "Select Elite");
  await payer.getByText("If Pro is paid for longer, it goes on after that.", { exact: false }).waitFor();
  await press(payer, "I've Sent the Payment -- Enter TX Hash");
  await payer.getByLabel("Transaction Hash / TxID").waitFor();

  const { data: profile } = await rows()
    .from("profiles")
    .select("full_name")
    .eq("user_id", pro)
    .single()
    .throwOnError();
  const one = await visit("/admin/payments", { as: "admin" });
  // The button carries the payer's name, so it is looked up in the profile instead of being
  // written out here.
  await confirm(one, profile.full_name ?? "");
  await press(payer, "Go to Overview");
  await payer.getByText("Elite Plan").first().waitFor();

  // A second tab in the same context shares the session. Both forms are filled before either is
  // sent, so the second can't know of the first request.
  const second = await payer.context().newPage();
  await second.goto(payer.url());
  await askBack(second, "Asked a second time");
  await askBack(payer, "Not what I need");
  await press(payer, "Submit request");
  await said(payer, "A refund was requested. We answer within 1–2 business days.");
  await press(second, "Submit request");
  await said(second, "Refund request submitted. We'll email you within 1–2 business days.");

  const other = await visit("/admin/refunds", { as: "senior-admin" });
  await one.goto(other.url());
  // Both members of staff have the same request open before one of them approves it, which leaves
  // the other with an outdated view.
  await Promise.all([one, other].map((staff) => review(staff, "Not what I need")));
  await press(one, "Approve");
  await said(one, "Refund approved");
  // Approving one request has to reject the other one for the same payment, or it could be paid
  // out twice.
  await one.getByRole("row").filter({ hasText: "Asked a second time" }).getByText("rejected").waitFor();
  await said(payer, "Your refund was approved. We are sending it to you.");
  await one.goto(new URL("/admin/payments-hub", one.url()).href);
  await one.getByText(/approved and to send$/).waitFor();
  // This page was opened before the approval. It has to load the request anew before it can mark
  // it as paid.
  await other.reload();
  await sendRefund(other, "Not what I need");
  // The payer's page isn't reloaded here. The plan has to change back on its own, hence the poll.
  await expect.poll(() => planOn(payer)).toEqual(before);
  await said(payer, "This payment was sent back to you.");
});

it("gives back the payment that was a mistake, not the year that was meant", async () => {
  const staff = await visit("/admin/payments", { as: "admin" });
  for (const [plan, amount] of [
    ["Trader", planPrices.trader.usd],
    ["Pro (Annual)", 890],
  ] as const) {
    await rows()
      .from("crypto_payments")
      .insert({ user_id: lena, plan, amount, crypto_type: "USDT_TRC20" })
      .throwOnError();
    await confirm(staff, "Lena Brandt");
  }
  const payer = await visit("/subscription", { as: "follower" });
  // Read after both payments are confirmed. Giving back the smaller one must leave this text
  // unchanged.
  const year = await planOn(payer);
  await askBack(payer, "Meant the year");
  // There are two payments to choose from, and the one to give back is the Trader plan, not the
  // year.
  await payer.getByRole("radio", { name: /^Trader Plan, / }).check();
  await press(payer, "Submit request");
  await said(payer, "A refund was requested. We answer within 1–2 business days.");

  await staff.goto(new URL("/admin/refunds", staff.url()).href);
  // The amount in the row shows which payment the request is for. The added ".00" presumes a price
  // in whole dollars.
  await staff
    .getByRole("row")
    .filter({ hasText: "Meant the year" })
    .getByText(`$${planPrices.trader.usd}.00`)
    .waitFor();
  await review(staff, "Meant the year");
  await press(staff, "Approve");
  await saidAndClosed(staff, "Refund approved");
  await sendRefund(staff, "Meant the year");
  await said(payer, "This payment was sent back to you.");
  expect(await planOn(payer)).toEqual(year);

  // Paying for another month would change nothing, so the page gives no address for it.
  await openTab(payer, "Payment");
  await payer.getByRole("button", { name: /^Pro/ }).click();
  await payer.getByText("Paying for another month now changes nothing", { exact: false }).waitFor();
  // Checked after the explanation has appeared, since `count` doesn't wait and would also be zero
  // on an unfinished page.
  expect(await payer.getByText("Send exactly").count()).toBe(0);
});

it("reminds nobody of a payment that a colleague has just confirmed", async () => {
  expectComplaint(/Failed to load resource/); // the backend refuses the reminder
  await rows()
    .from("crypto_payments")
    .insert({ user_id: marcus, plan: "Pro", amount: planPrices.pro.usd, crypto_type: "USDT_TRC20" })
    .throwOnError();
  // Opened before the payment is confirmed and not reloaded afterwards, so it still offers the
  // reminder.
  const other = await visit("/admin/transaction-monitoring", { as: "senior-admin" });
  await openTab(other, /^Crypto Payments/);
  const remind = other.getByRole("button", { name: "Send Reminder: Marcus Oyelaran" });
  await remind.waitFor();
  const one = await visit("/admin/payments", { as: "admin" });
  await confirm(one, "Marcus Oyelaran");
  await remind.click();
  // Any message will do, as it shows that the attempt is over. Only then does an empty list of
  // notifications prove anything.
  await other.locator("[data-sonner-toast]").first().waitFor();
  const told = await rows().from("notifications").select("title").eq("user_id", marcus).eq("title", "Payment Reminder");
  expect(told.data).toEqual([]);
});
