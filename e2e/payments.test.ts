/*
 * Drives crypto payments through the site in a browser and checks what payer, staff and inviter
 * see, plus some of the stored rows and mails. Several pages stay open at the same time, because
 * what one person does must show up in the page of another. Steps that no page is used for, such
 * as a referral or a second payment, go straight into the tables. Expected amounts come from the
 * generated plan prices, so a changed price changes the texts looked for as well.
 */
import type { Page } from "playwright-core";
import { expect, it } from "vitest";
import { sampleIds } from "../backend/seed/sample-ids";
import { planPrices } from "../core/backend/plan-prices.gen";
import { openTab, press, said } from "./steps";
import { tablesAs, tablesAsBackend } from "./tables-as";
import { mailsTo } from "./tell-backend";
import { useBrowser, visit } from "./visit";

useBrowser();

const { follower, admin } = sampleIds.users;
const [trader, elite] = [planPrices.trader.usd, planPrices.elite.usd];

/** Opens another page of the console by its link, since a reload would read everything anew. */
const turnTo = (page: Page, name: string) => page.getByRole("link", { name, exact: true }).first().click();

it("follows one payment from the payer over staff and ledger to its refund and its reward, without a reload", async () => {
  // The referral has to be there before staff confirm the payment, since the reward checked
  // further down comes from it: admin invited, follower was invited.
  await tablesAsBackend().from("referrals").insert({ referrer_id: admin, referred_id: follower }).throwOnError();
  const payer = await visit("/subscription?tab=platform", { as: "follower" });
  await press(payer, "Select Elite");
  await press(payer, "I've Sent the Payment -- Enter TX Hash");
  // The form for the hash is opened and left again without an entry, which is why staff later read
  // "No transaction hash".
  await press(payer, "Back to wallet");
  await payer.getByText("Send exactly").waitFor();

  // The member of staff who decides about the payment has also invited its payer.
  const staff = await visit("/admin/payments", { as: "admin" });
  // A page of the same context shares the admin's sign-in. It doesn't go through `visit`, so its
  // address is built from the origin of the staff page.
  const earner = await staff.context().newPage();
  await earner.goto(new URL("/settings", staff.url()).href);
  // The match is exact, so waiting for `$0` isn't met by a longer amount that merely contains it.
  const earned = (amount: string) => earner.getByText(amount, { exact: true }).waitFor();
  // Seeing zero first proves that the later amount arrived in a page that was already open.
  await earned("$0");
  await staff.bringToFront();
  await openTab(staff, /^Platform/);
  await press(staff, "Confirm payment: Lena Brandt");
  await said(staff, `Lena Brandt · $${elite} USDT_TRC20 · Elite`);
  await said(staff, "No transaction hash");
  await press(staff, "Confirm & Send Email");
  await said(staff, "Payment confirmed successfully");
  // The dialog must be gone before the next step on this page, the click on a link in the
  // navigation.
  await staff.getByRole("alertdialog").waitFor({ state: "detached" });

  // Nobody has touched the payer's page since the wallet was shown, so this text has to arrive by
  // itself.
  await said(payer, "Your Elite subscription is now active.");
  await press(payer, "Go to Overview");
  await payer.getByText("Elite Plan").first().waitFor();
  await payer.getByText(/^Paid until /).waitFor();
  await said(payer, "Payment confirmed. Your subscription is active.");
  // The reward is a tenth of the price: a plan for 50 would show `$5`.
  await earned(`$${elite / 10}`);
  await turnTo(staff, "Monitoring");
  // `single()` yields data for exactly one row. With no payment or two, `payment` is null, the
  // text below becomes `VN-undefined`, and the wait for the row runs out.
  const { data: payment } = await tablesAsBackend()
    .from("crypto_payments")
    .select("id")
    .eq("user_id", follower)
    .single();
  // The ledger's number is made of the first eight characters of the id: `3f2a9c1b-…` is looked up
  // as `VN-3F2A9C1B`.
  const entry = staff.getByRole("row").filter({ hasText: `VN-${payment?.id.slice(0, 8).toUpperCase()}` });
  await entry
    .filter({ hasText: `$${elite}.00` })
    .getByText("Completed")
    .waitFor();

  await press(payer, "Request a refund (7-day guarantee)");
  await payer.getByLabel("What went wrong?").fill("Not what I need");
  await press(payer, "Submit request");
  await said(payer, "Refund request submitted. We'll email you within 1–2 business days.");
  await turnTo(staff, "Refunds & Disputes");
  const request = staff.getByRole("row").filter({ hasText: "Not what I need" });
  await request.getByRole("button", { name: "Review" }).click();
  await press(staff, "Approve");
  await said(staff, "Refund approved");
  await staff.getByRole("dialog").waitFor({ state: "detached" });
  // Approval and payout are two steps, so the dialog is opened a second time. `request` is a
  // locator and looks the row up anew, even if the table was redrawn in between.
  await request.getByRole("button", { name: "Review" }).click();
  await staff.getByLabel("Payout tx hash (required to mark paid)").fill("feed");
  await press(staff, "Mark as paid");
  await said(staff, "Refund marked as paid");

  // Once the refund is paid, the inviter loses the reward, again without a reload of the settings
  // page.
  await earned("$0");
  await payer.getByRole("link", { name: /^Notifications/ }).click();
  await payer.getByText(`Refund sent: Your refund of $${elite}.00 was sent`, { exact: false }).waitFor();
  // The query isn't sent until it is awaited below, after the filter for the payer was added.
  // `toEqual` with one element also proves that there is just one request.
  const refunds = (await tablesAs("admin")).from("refund_requests").select("status, crypto_payments(plan, user_id)");
  expect((await refunds.eq("user_id", follower).throwOnError()).data).toEqual([
    { status: "paid", crypto_payments: { plan: "Elite", user_id: follower } },
  ]);
});

it("keeps saying that a transfer is noted, also to who comes back, until it is confirmed", async () => {
  const page = await visit("/subscription?tab=platform", { as: "trader" });
  const pay = async () => {
    await press(page, "Select Pro");
    await page.getByText("Back to plans").waitFor();
  };
  await pay();
  await press(page, "I've Sent the Payment -- Enter TX Hash");
  // Four characters sixteen times make 64 hexadecimal digits, the length of a transaction hash.
  const hash = "beef".repeat(16);
  await page.getByLabel("Transaction Hash / TxID").fill(hash);
  await press(page, "Verify Payment");
  await said(page, "There is nothing more to pay or to send.");
  await page.getByText("This transfer has not enough confirmations yet.", { exact: false }).waitFor();
  await press(page, "Correct the hash");
  expect(await page.getByLabel("Transaction Hash / TxID").inputValue()).toBe(hash);

  // The reload drops what the page held in memory, so notice and hash must come from what was
  // stored.
  await page.reload();
  await pay();
  await said(page, "Your transfer is noted");
  await said(page, hash);
  // `count()` doesn't wait. The notice has to be visible first, or zero would also be true of a
  // page that is still empty.
  expect(await page.getByText("Send exactly").count()).toBe(0);
  // Staff can't remind somebody whose transfer is noted.
  const staff = await visit("/admin/transaction-monitoring", { as: "admin" });
  await openTab(staff, /^Crypto Payments/);
  expect(await staff.getByRole("button", { name: "Send Reminder: Marcus Oyelaran" }).isDisabled()).toBe(true);
  await press(page, "Verify again");
  await said(page, "Your Pro subscription is now active.");

  // A later payment doesn't change what this one has opened.
  const next = { user_id: sampleIds.users.trader, plan: "Elite", amount: elite, crypto_type: "USDT_TRC20" };
  await tablesAsBackend().from("crypto_payments").insert(next).throwOnError();
  // Matching the plan as well as the user keeps the Pro payment from above out of this update.
  await (await tablesAs("admin"))
    .from("crypto_payments")
    .update({ status: "confirmed" })
    .match({ user_id: next.user_id, plan: next.plan })
    .throwOnError();
  await openTab(page, "Overview");
  await page.getByText("Elite Plan").first().waitFor();
  await openTab(page, "Payment");
  await said(page, "Your Pro subscription is now active.");
});

it("tells who has a higher plan, before anything is paid, that a lower one changes nothing", async () => {
  const page = await visit("/subscription", { as: "elite" });
  const until = await page.getByText(/^Paid until /).textContent();
  await openTab(page, "Platform");
  await press(page, "Select Trader");
  // "Paid until 3 May 2031" leaves "3 May 2031", the part that the sentences about the running
  // plan repeat.
  const day = until?.replace("Paid until ", "");
  await said(
    page,
    `Your Elite plan runs until ${day}, and Trader is the lower one. Paying for it now changes nothing: support would return the $${trader}.`,
  );
  await press(page, "I've Sent the Payment -- Enter TX Hash");
  await page.getByLabel("Transaction Hash / TxID").waitFor();

  const staff = await visit("/admin/payments", { as: "admin" });
  const payment = staff.getByRole("row").filter({ hasText: sampleIds.users.elite.slice(0, 8) });
  await payment.getByRole("button", { name: /^Confirm/ }).click();
  await staff.getByText(`Elite runs until ${day}, and goes on.`, { exact: false }).waitFor();
  await press(staff, "Confirm & Send Email");
  await said(page, `Your Elite plan goes on, and support returns the $${trader}.`);
  // The mail may come later than the text on the page, hence the polling. A length of one also
  // rules out a second mail.
  await expect.poll(() => mailsTo("elite", "payment_confirmed")).toHaveLength(1);
  expect((await mailsTo("elite", "payment_confirmed"))[0]?.payload.html).toContain("changes nothing while Elite runs");
  await press(page, "Go to Overview");
  await said(page, "Your Elite plan went on, and support returns this payment.");
  // The same date as before the payment shows that the lower plan neither shortened nor extended
  // the higher one.
  await said(page, until ?? "");
});
