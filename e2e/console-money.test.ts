/*
 * Works the money pages in a browser and then checks what that left behind. A test opens its pages
 * through `visit`, in the role given by `as`, and finds buttons, fields and rows by the words a
 * person reads there. What the page says is then held against stored rows, read through
 * `tablesAsBackend` or `tablesAs`, and against the mails that `mailsTo` returns. Where two people
 * act on the same thing, both pages have to be open before either one acts, because the tests are
 * about what the slower one is told.
 */
import { expect, it } from "vitest";
import { idOf, sampleIds } from "../backend/seed/sample-ids";
import { planPrices } from "../core/backend/plan-prices.gen";
import { fullDay } from "../ui/format/dates";
import { alreadyDecided, choose, openTab, press, said } from "./steps";
import { tablesAs, tablesAsBackend } from "./tables-as";
import { mailsTo } from "./tell-backend";
import { type Account, expectComplaint, useBrowser, visit } from "./visit";

useBrowser();

it("gives a member the plan that staff find paid", async () => {
  const member = await visit("/subscription?tab=platform", { as: "follower" });
  await press(member, "Select Pro");
  await press(member, "I've Sent the Payment -- Enter TX Hash");
  // The field for the hash stays empty on purpose: it shows that the member's step has come
  // through before staff look, and it is why the staff's question must say "No transaction hash"
  // further down.
  await member.getByLabel("Transaction Hash / TxID").waitFor();

  const staff = await visit("/admin/payments", { as: "admin" });
  await openTab(staff, /^Platform/);
  const payment = staff.getByRole("row").filter({ hasText: "Lena Brandt" });
  await payment.getByRole("button", { name: /^Confirm/ }).click();
  await staff.getByText("This will confirm the payment and activate the subscription.", { exact: false }).waitFor();
  await said(staff, `Lena Brandt · $${planPrices.pro.usd} USDT_TRC20 · Pro`);
  await said(staff, "No transaction hash");
  await press(staff, "Confirm & Send Email");
  await said(staff, "Payment confirmed successfully");
  await payment.getByText("Confirmed").waitFor();
  await staff.getByRole("alertdialog").waitFor({ state: "detached" });

  // Going to the page's own address loads it anew, so the plan shown comes from a fresh read and
  // not from what the member's window still held.
  await member.goto(member.url());
  await openTab(member, /^Overview/);
  await member.getByText("Pro Plan").first().waitFor();
  // Exactly one mail may exist. A second one would land in `more` and fail the last check, and
  // with none `mail` is undefined, which fails the check of its text.
  const [mail, ...more] = await mailsTo("follower", "payment_confirmed");
  expect(mail?.payload.html).toContain(`$${planPrices.pro.usd} for your Pro plan has arrived`);
  expect(more).toEqual([]);
});

it("shows the oldest payment that waits on the first page", async () => {
  const payment = { plan: "Trader", amount: planPrices.trader.usd, crypto_type: "USDT_TRC20" };
  // Noon UTC keeps the calendar day the same in nearly every time zone: at UTC-11 it is 01:00 and
  // at UTC+11 it is 23:00, both still 3 February. The rows are looked up by that day, which one
  // page writes as "Feb 3, 2024" and the other as "2024-02-03".
  const old = { ...payment, user_id: sampleIds.users.trader, created_at: "2024-02-03T12:00:00Z" };
  await tablesAsBackend().from("crypto_payments").insert(old).throwOnError();
  const page = await visit("/admin/payments", { as: "admin" });
  // The test neither turns a page nor searches, so this payment has to be among the rows shown
  // first, although its date is so old.
  await page.getByRole("row").filter({ hasText: "Feb 3, 2024" }).waitFor();
  await page.goto(new URL("/admin/transaction-monitoring", page.url()).href);
  await openTab(page, /^Crypto Payments/);
  await page.getByRole("row").filter({ hasText: "2024-02-03" }).waitFor();
});

it("takes one of two decisions about a payment of the same moment, and tells the other member of staff", async () => {
  // Stops with the question open and unanswered. Both windows must get this far before anyone
  // decides, or the slower one might not find the payment waiting any more.
  const asked = async (as: Account, action: string) => {
    const page = await visit("/admin/payments", { as });
    await openTab(page, /^Providers/);
    await press(page, `${action} payment: Elodie Laurent`);
    return page;
  };
  const [first, second] = [await asked("admin", "Confirm"), await asked("senior-admin", "Reject")];
  await second.getByLabel("Rejection Reason (shown to user)").fill("No such transfer");
  // The two presses go out together, so either decision may arrive first. The checks below
  // therefore work for both outcomes instead of expecting a certain winner.
  await Promise.all([press(first, "Confirm & Send Email"), press(second, "Reject & Notify User")]);
  // `textContent` waits until one of the two kinds of message appears. The answers keep the order
  // of the windows, not of their arrival, so `answers[0]` belongs to the one who confirms.
  const answers = await Promise.all(
    [first, second].map((page) => page.getByText(/^(Provider subscription .*|Somebody else .*)$/).textContent()),
  );
  // The first answer alone tells who has won. If the rejection is faster, `answers` is
  // [alreadyDecided, "… rejected successfully …"], this is false, and the checks below then ask
  // for no subscription and for mail counts of [0, 1].
  const isConfirmed = answers[0] !== alreadyDecided;
  expect(answers).toEqual(
    isConfirmed
      ? ["Provider subscription confirmed successfully. Email sent.", alreadyDecided]
      : [alreadyDecided, "Provider subscription rejected successfully. Email sent."],
  );
  // The question closes in both windows, whoever has answered it.
  for (const page of [first, second]) await page.getByRole("alertdialog").waitFor({ state: "detached" });

  const payer = idOf("user/laurent");
  // `!inner` makes the filter on the provider's name drop whole subscriptions. With a plain embed,
  // subscriptions to other providers would stay in the result, merely without their provider.
  const { data: opened } = await tablesAsBackend()
    .from("provider_subscriptions")
    .select("status, tier, providers!inner(name)")
    .eq("user_id", payer)
    .eq("providers.name", "Havlík Metals");
  // `toMatchObject` compares the length of arrays too, so the empty array demands that a rejected
  // payment has opened no subscription with this provider.
  expect(opened).toMatchObject(isConfirmed ? [{ status: "active", tier: "basic" }] : []);
  const mails = [await mailsTo("laurent", "payment_confirmed"), await mailsTo("laurent", "payment_rejected")];
  expect(mails.map(({ length }) => length)).toEqual(isConfirmed ? [1, 0] : [0, 1]);
  if (!isConfirmed) expect(mails[1]?.[0]?.payload.html).toContain("No such transfer");
});

it("speaks of no mail that didn't go out", async () => {
  expectComplaint(/status of 503/);
  const page = await visit("/admin/payments", { as: "admin" });
  // The test answers this request itself, so the route has to be in place before the press that
  // sends the mail. The `error` in the body is the text that the page must repeat to staff.
  await page.route("**/functions/v1/send-subscription-email", (route) =>
    route.fulfill({ status: 503, json: { error: "The mail server is away" } }),
  );
  await openTab(page, /^Providers/);
  await press(page, "View payment: Declan O'Connell");
  await said(page, "Tallis Equity Notes");
  await page.getByRole("dialog").getByRole("button", { name: "Reject" }).click();
  await said(page, "Declan O'Connell · $25 USDT_TRC20 · Tallis Equity Notes · monthly");
  // The pattern is anchored at both ends, so the question has to show all 64 digits. A shortened
  // hash with dots wouldn't match.
  await page
    .getByRole("alertdialog")
    .getByText(/^[\da-f]{64}$/)
    .waitFor();
  await press(page, "Reject & Notify User");
  await said(page, "Provider subscription rejected successfully");
  await said(page, "The email couldn't be sent: The mail server is away");
  // The decision stands although its mail failed: the row must say "Rejected" and not go back to
  // waiting.
  await page.getByRole("row").filter({ hasText: "Declan O'Connell" }).first().getByText("Rejected").waitFor();
});

it("leads a payout from its request to the provider's wallet", async () => {
  const page = await visit("/admin/payouts", { as: "admin" });
  await page.context().grantPermissions(["clipboard-read", "clipboard-write"]);
  // A locator is looked up again at each use, so this one still finds the row after the payout has
  // changed its state and its buttons.
  const row = page.getByRole("row").filter({ hasText: "Ruth Kessler" });
  await said(page, "2 pending");
  await row.getByRole("button", { name: /^Approve & Initiate/ }).click();
  await said(page, "This will approve the payout of $20 and notify the provider that processing has begun.");
  const question = page.getByRole("alertdialog");
  await question.getByText("memo 778812").waitFor();
  await question.getByText("TExampleOnlyDoNotSend00000000000000").waitFor();
  await question.getByRole("button", { name: "Approve & Initiate" }).click();
  await said(page, "Payout request approved successfully");
  await said(page, "1 pending");
  await row.getByRole("button", { name: "Copy wallet address" }).click();
  // The click returns before the clipboard is sure to be written, hence the polling. The copied
  // text must be the whole address, the same one that the question showed.
  await expect
    .poll(() => page.evaluate(() => navigator.clipboard.readText()))
    .toBe("TExampleOnlyDoNotSend00000000000000");
  // This mail has to be sent before the payout is completed: afterwards, nobody would be told any more that it was
  // initiated.
  await expect.poll(() => mailsTo("kessler", "provider_payout_initiated")).toHaveLength(1);
  await row.getByRole("button", { name: "Complete" }).click();
  await press(page, "Mark Complete");
  await said(page, "Payout marked as completed");
  await row.getByText("Completed").waitFor();
  await expect.poll(() => mailsTo("kessler", "provider_payout_completed")).toHaveLength(1);
});

it("pays a refund back only with its transfer, and who may only look is told so", async () => {
  const user = idOf("user/gallagher");
  const page = await visit("/admin/refunds", { as: "admin" });
  const row = page.getByRole("row").filter({ hasText: user.slice(0, 8) });
  await row.getByRole("button", { name: "Review" }).click();
  const payments = tablesAsBackend().from("crypto_payments").select("confirmed_at").eq("user_id", user);
  // The expected day is worked out from the stored payment and put through `fullDay`, so the check
  // doesn't depend on the date that the sample data happens to hold.
  const { data: paid } = await payments.order("confirmed_at", { ascending: false }).limit(1).single().throwOnError();
  const facts = page.getByRole("dialog").locator("dd");
  await facts.filter({ hasText: "Niamh Gallagher" }).waitFor();
  await facts.getByText(fullDay(paid.confirmed_at ?? ""), { exact: true }).waitFor();
  // The spaces around the note are deliberate: the row read at the end must hold "Within the seven
  // days" without them.
  await page.getByLabel("Internal note (optional)").fill("  Within the seven days ");
  await press(page, "Approve");
  await said(page, "Refund approved");
  await page.getByRole("dialog").waitFor({ state: "detached" });

  // An upsert works whether or not this person already has a row for the module. It has to come
  // before the visit below, so that the page opens with the right to look and without the right to
  // edit.
  await tablesAsBackend()
    .from("staff_permissions")
    .upsert({
      staff_id: idOf(`staff/${sampleIds.users.kycViewer}`),
      module: "payments",
      can_view: true,
      can_edit: false,
    });
  const viewer = await visit("/admin/refunds", { as: "kyc-viewer" });
  // The viewer goes first, while the refund is still unpaid. The refused attempt must leave it so,
  // because the second pass presses the same button as the administrator and has to succeed.
  for (const staff of [viewer, page]) {
    await staff
      .getByRole("row")
      .filter({ hasText: user.slice(0, 8) })
      .getByRole("button", { name: "Review" })
      .click();
    const pay = staff.getByRole("button", { name: "Mark as paid" });
    // Two spaces don't count as a hash, so the button stays disabled. " 0xfeed " enables it and is
    // stored as "0xfeed".
    await staff.getByLabel("Payout tx hash (required to mark paid)").fill("  ");
    expect(await pay.isDisabled()).toBe(true);
    await staff.getByLabel("Payout tx hash (required to mark paid)").fill(" 0xfeed ");
    await pay.click();
    await said(staff, staff === viewer ? "You don't have the right to change this." : "Refund marked as paid");
  }
  const { data } = await (await tablesAs("admin")).from("refund_requests").select("*").eq("user_id", user);
  expect(data).toMatchObject([
    {
      status: "paid",
      payout_tx_hash: "0xfeed",
      admin_note: "Within the seven days",
      reviewed_by: sampleIds.users.admin,
    },
  ]);

  // This goes straight to the table and past every form, so the refusal has to come from the
  // database. The same `payment_id` is what makes it a repeated request.
  const again = { user_id: user, payment_id: data?.[0]?.payment_id, subscription_tier: "trader", reason: "Once more" };
  const { error } = await tablesAsBackend().from("refund_requests").insert(again);
  expect(error?.message).toBe("You have already asked for a refund of this payment.");
});

it("adds a gateway that takes part once it is switched on", async () => {
  const page = await visit("/admin/payment-gateways", { as: "admin" });
  await press(page, "Add Gateway");
  await page.getByLabel("Gateway Name").fill("Chain desk");
  await choose(page, "Type", "Crypto");
  // Split at the commas, this gives "BTC", a space, "ETH" and an empty end. The two blank parts
  // must be dropped, which leaves ["BTC", "ETH"] in the row checked below.
  await page.getByLabel("Supported Cryptos (comma-separated)").fill("BTC, ,ETH,");
  await press(page, "Close");
  await page.getByRole("dialog").waitFor({ state: "detached" });
  await press(page, "Add Gateway");
  // Closing the dialog isn't giving up: the name typed before must still be there when it opens
  // again.
  expect(await page.getByLabel("Gateway Name").inputValue()).toBe("Chain desk");
  await page.getByRole("dialog").getByRole("button", { name: "Add Gateway" }).click();
  await said(page, "Gateway added");
  const row = page.getByRole("table", { name: "Crypto Gateways" }).getByRole("row").filter({ hasText: "Chain desk" });
  await row.getByText("Inactive").waitFor();
  await press(page, "Activate Chain desk");
  // `exact` matters here: without it the text is matched anywhere and in any case, so "Inactive"
  // would pass for "Active" and the check would prove nothing.
  await row.getByText("Active", { exact: true }).waitFor();
  const { data } = await (await tablesAs("admin")).from("payment_gateways").select("*").eq("name", "Chain desk");
  expect(data).toMatchObject([{ status: "active", supported_cryptos: ["BTC", "ETH"], api_key_hint: null }]);
});

it("saves the rules of one tab and keeps what is typed on the others", async () => {
  const page = await visit("/admin/payment-settings", { as: "admin" });
  await press(page, "Refunds");
  await page.getByLabel("Refund Window (Days)").fill("14");
  await press(page, "Fraud Prevention");
  await page.getByRole("switch", { name: "Block High-Risk Transactions" }).click();
  await page.getByLabel("Require Verification Above ($)").fill("");
  // A colleague's change must not be undone.
  const change = { setting_key: "risk_threshold", setting_value: "high" };
  // Written after the page has loaded, so the form doesn't know of it. If saving sent every field
  // of the tab, the form's older value would replace "high".
  await tablesAsBackend().from("payment_settings").insert(change).throwOnError();
  await press(page, "Save Fraud Settings");
  await said(page, "Payment settings saved");
  expect(await page.getByLabel("Require Verification Above ($)").inputValue()).toBe("0");
  const stored = (await tablesAs("admin")).from("payment_settings").select("setting_key, setting_value");
  // In order of time: the row that was there before, the colleague's, then the two fields changed
  // on this tab. The emptied amount is stored as "0", and the 14 typed under Refunds doesn't
  // appear, as that tab wasn't saved.
  expect((await stored.order("updated_at")).data).toEqual([
    { setting_key: "fraud_detection_enabled", setting_value: "true" },
    change,
    { setting_key: "block_high_risk", setting_value: "false" },
    { setting_key: "require_verification_above", setting_value: "0" },
  ]);
  await press(page, "Refunds");
  expect(await page.getByLabel("Refund Window (Days)").inputValue()).toBe("14");
});
