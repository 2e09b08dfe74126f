/*
 * Each test opens a page as a sample account, acts through visible controls and waits for what the
 * page says, then, where the outcome is stored, reads the rows through the tables API. The first
 * test is one long journey whose steps depend on order: the payment opens the paid features, the
 * cancellation shuts them, and only then is a refund requested. The others cover refused changes,
 * lost answers, a blocked clipboard and the states of provider subscriptions. Failures are staged
 * in the browser by replacing routes or clipboard functions, always just before the press that
 * should meet them.
 */
import type { Page } from "playwright-core";
import { expect, it } from "vitest";
import { sampleIds } from "../backend/seed/sample-ids";
import { planPrices } from "../core/backend/plan-prices.gen";
import { testAddresses } from "./addresses";
import { loseAnswers, openTab, press } from "./steps";
import { tablesAs, tablesAsBackend } from "./tables-as";
import { expectComplaint, useBrowser, visit } from "./visit";

useBrowser();

/**
 * Looks only inside list items and for the whole text, so the same words elsewhere on the page
 * don't count. Two matching items at once would fail the wait, because Playwright's locators are
 * strict here.
 */
const said = (page: Page, text: string) => page.getByRole("listitem").getByText(text, { exact: true }).waitFor();

/**
 * Reads with the account's own rights, so it also shows that users can see their own payments. The
 * oldest come first, which lets a caller cut off the rows it already knew by their number.
 */
const ownPayments = async (account: string, user_id: string) => {
  const payments = (await tablesAs(account)).from("crypto_payments");
  const { data } = await payments.select("*").eq("user_id", user_id).order("created_at").throwOnError();
  return data;
};

it("leads from the free plan over a payment to Elite and, once that is cancelled, to a refund request", async () => {
  const user_id = sampleIds.users.follower;
  const page = await visit("/subscription?tab=platform", { as: "follower" });
  await page.context().grantPermissions(["clipboard-read", "clipboard-write"]);
  const before = await ownPayments("follower", user_id);

  // A press on a card only selects its plan. The button on it goes on to the payment.
  await press(page, "Elite");
  await page.getByRole("button", { name: "Elite", exact: true, pressed: true }).waitFor();
  await page.getByRole("button", { name: "Select Elite" }).press("Enter");
  // The plan was chosen with the Enter key, so focus has to land somewhere useful in the next
  // step. It is polled because it may move only after the new step is drawn.
  await expect.poll(() => page.evaluate(() => document.activeElement?.textContent)).toContain("Back to plans");
  await press(page, "BTC");
  await page.getByText(`${planPrices.elite.btc} BTC`).first().waitFor();
  await press(page, "Copy wallet address");
  await said(page, "Address copied");
  // The clipboard's content, not a fixed address, is the measure from here on: it must be visible
  // on the page and must equal the address stored with the payment.
  const copied = await page.evaluate(() => navigator.clipboard.readText());
  await page.getByText(copied, { exact: true }).waitFor();
  await press(page, "I've Sent the Payment -- Enter TX Hash");
  await press(page, "Back to wallet");
  await press(page, "Continue to Verification");
  // Going back to the wallet and on again must not begin a second payment. Whatever follows the
  // first new row ends up in `others`, which has to be empty.
  const [payment, ...others] = (await ownPayments("follower", user_id)).slice(before.length);
  expect(payment).toMatchObject({
    plan: "Elite",
    amount: Number(planPrices.elite.btc),
    crypto_type: "BTC",
    wallet_address: copied,
  });
  expect(others).toEqual([]);

  const field = page.getByLabel("Transaction Hash / TxID");
  // Three spaces are no hash, so the button has to stay disabled.
  await field.fill("   ");
  expect(await page.getByRole("button", { name: "Verify Payment" }).isDisabled()).toBe(true);
  // This hash has the right form, 64 hexadecimal digits after 0x, but is answered as unknown. The
  // payment then stays pending, and a second hash can be entered for it.
  await field.fill(`0x${"dead".repeat(16)}`);
  await press(page, "Verify Payment");
  await said(page, "This transaction can't be found. Check the hash and the coin that you paid with.");
  await openTab(page, "Overview");
  await page.getByText("Free Plan").waitFor();
  await page.getByText("Payment Pending").waitFor();
  await openTab(page, "Payment");
  // Spaces, the 0x prefix and capitals are all accepted. The refund request further down refers to
  // the same transfer as "abcd" sixteen times, without any of them.
  await field.fill(` 0x${"ABCD".repeat(16)} `);
  await press(page, "Verify Payment");
  await page.getByText("Your Elite subscription is now active.").waitFor();
  await press(page, "Go to Overview");
  await page.getByText("Elite Plan").first().waitFor();
  await page.getByText("Payment confirmed. Your subscription is active.").waitFor();
  // Polled, since the old notice may go a moment after the new one has appeared.
  await expect.poll(() => page.getByText("Payment Pending").count()).toBe(0);

  // The next page already knows of the new plan.
  await page.getByRole("link", { name: "Settings", exact: true }).click();
  await press(page, "API Keys");
  await page.getByLabel("Label", { exact: true }).fill("Bot");
  await press(page, "Create");
  const authorization = `Bearer ${await page.getByLabel("Your new API key", { exact: true }).inputValue()}`;
  // Only the status matters. The same key is used before and after the cancellation, so a change
  // from 200 to 401 can come only from the plan.
  const read = async () =>
    (await fetch(`${testAddresses.backend}/functions/v1/public-api/signals`, { headers: { authorization } })).status;
  expect(await read()).toBe(200);
  await page.getByRole("link", { name: "Subscription", exact: true }).click();

  await press(page, "Cancel subscription");
  await press(page, "Yes, cancel");
  await said(page, "Subscription cancelled. Paid features will lock on your next refresh.");
  await page.getByText("Ended", { exact: true }).waitFor();
  // The key stops working at once, even though the message speaks of the next refresh.
  expect(await read()).toBe(401);
  await expect.poll(() => page.getByText("Your subscription is active.").count()).toBe(0);
  await press(page, "Request a refund (7-day guarantee)");
  // With its spaces this has 13 characters, without them nine. The button stays disabled, so
  // spaces don't help to reach the minimum. The next text has 15 without its spaces and is
  // accepted, and is stored trimmed.
  await page.getByLabel("What went wrong?").fill("  123456789  ");
  expect(await page.getByRole("button", { name: "Submit request" }).isDisabled()).toBe(true);
  await page.getByLabel("What went wrong?").fill("  Not what I need ");
  await press(page, "Submit request");
  await said(page, "Refund request submitted. We'll email you within 1–2 business days.");
  // Matching against an array of one also checks the number of rows: a second request by this user
  // would fail it.
  const { data } = await tablesAsBackend().from("refund_requests").select("*").eq("user_id", user_id);
  expect(data).toMatchObject([
    {
      subscription_tier: "elite",
      amount_paid: planPrices.elite.usd,
      payment_currency: "BTC",
      payment_reference: "abcd".repeat(16),
    },
  ]);
  expect(data?.[0]).toMatchObject({ reason: "Not what I need", payout_address: null });

  // A plan that has ended can be bought again.
  await press(page, "See plans");
  await press(page, "Select Elite");
  await page.getByText("Back to plans").waitFor();
});

it("says that something failed when it did", async () => {
  // The requests that are cut off further down make the browser log this message.
  expectComplaint(/Failed to load resource/);
  const page = await visit("/subscription", { as: "trader" });
  await press(page, "Cancel subscription");
  // Answers as if the row rules had refused the change: without an error and without a row.
  await page.route("**/rest/v1/profiles*", (route) =>
    route.request().method() === "PATCH" ? route.fulfill({ json: [] }) : route.fallback(),
  );
  // The empty list comes with status 200, so the page can notice the refusal only by the missing
  // row. Without that check it would report a cancellation that never happened.
  await press(page, "Yes, cancel");
  await said(page, "Cancellation failed");
  await press(page, "Keep subscription");

  await press(page, "Request a refund (7-day guarantee)");
  await page.getByLabel("What went wrong?").fill("Its answer got lost");
  await loseAnswers(page, "**/refund_requests*");
  await press(page, "Submit request");
  await said(page, "Vornacle isn't answering right now. Check your connection and try again.");
  // From here the same form gets its answers again, so the second press is an ordinary retry by
  // the user.
  await page.unroute("**/refund_requests*");
  await press(page, "Submit request");
  await said(page, "Refund request submitted. We'll email you within 1–2 business days.");
  // Two submissions must leave one row, whatever became of the first. The reason is unique to this
  // test, which keeps other requests out of the count.
  const { data } = await tablesAsBackend().from("refund_requests").select("id").eq("reason", "Its answer got lost");
  expect(data).toHaveLength(1);

  await openTab(page, "Payment");
  await page.getByRole("button", { name: /^Pro/ }).click();
  await press(page, "ETH");
  // Both ways of copying have to fail, the clipboard API and the older command. With only the
  // first one blocked, the page could still copy, as the referral test shows.
  await page.evaluate(() => {
    Object.assign(navigator.clipboard, { writeText: () => Promise.reject(new Error()) });
    Object.assign(document, { execCommand: () => false });
  });
  await press(page, "Copy wallet address");
  await said(page, "Couldn't copy it. Select the text and copy it by hand.");
  expect(await page.getByText("Address copied").count()).toBe(0);
  await press(page, "I've Sent the Payment -- Enter TX Hash");
  await page.route("**/functions/v1/verify-crypto-payment", (route) => route.abort());
  await page.getByLabel("Transaction Hash / TxID").fill("a".repeat(64));
  await press(page, "Verify Payment");
  await said(page, "Verification failed");
  // After a failure the hash must still be in the field, so that nobody has to find and paste it
  // again.
  expect(await page.getByLabel("Transaction Hash / TxID").inputValue()).toBe("a".repeat(64));

  // The page asks again when an answer got lost.
  await page.unroute("**/functions/v1/verify-crypto-payment");
  await loseAnswers(page, "**/functions/v1/verify-crypto-payment", 1);
  // Without the 0x prefix this is the unknown hash of the first test, and it gets the same
  // verdict. Seeing the verdict instead of "Verification failed" shows that the lost answer was
  // made up for.
  await page.getByLabel("Transaction Hash / TxID").fill("dead".repeat(16));
  await press(page, "Verify Payment");
  await said(page, "This transaction can't be found. Check the hash and the coin that you paid with.");
});

it("leads a member from a plan's price to its payment", async () => {
  const page = await visit("/pricing", { as: "trader" });
  await page.getByRole("link", { name: "Apply for Elite Access" }).click();
  // This role belongs to the values of a description list, so a plan card or heading that says
  // "Elite" isn't enough.
  await page.getByRole("definition").filter({ hasText: "Elite" }).waitFor();
});

it("tells a provider's subscription that runs from one that has run out", async () => {
  const rows = tablesAsBackend().from("provider_subscriptions");
  // Changes every provider subscription of this one user. The trader's rows stay as they are and
  // serve as the running counterpart.
  await rows.update({ expires_at: "2026-01-01" }).eq("user_id", sampleIds.users.pro).throwOnError();
  for (const [as, state] of [
    ["trader", "Active"],
    ["pro", "Expired"],
  ] as const) {
    const page = await visit("/subscription?tab=providers", { as });
    await page.getByRole("listitem").filter({ hasText: "Since" }).getByText(state, { exact: true }).first().waitFor();
  }
});

it("shows a referral link that can be copied also without the browser's clipboard", async () => {
  const page = await visit("/referrals", { as: "elite" });
  await page.context().grantPermissions(["clipboard-read", "clipboard-write"]);
  await page.getByText("2/10 signups").waitFor();
  await page.getByText("8 more signups to reach your first milestone.", { exact: false }).waitFor();
  await page.evaluate(() => {
    // Only the newer way of copying is blocked. The text must reach the real clipboard by another
    // way, which reading it back proves.
    Object.assign(navigator.clipboard, { writeText: () => Promise.reject(new Error()) });
  });
  await press(page, "Copy referral link");
  await said(page, "Referral link copied!");
  const link = await page.getByLabel("Your referral link").inputValue();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe(link);
  expect(link).toMatch(/\/join-referral\?ref=\w{10}$/);
});
