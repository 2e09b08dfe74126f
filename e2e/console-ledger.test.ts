/*
 * Takes payments through the console's ledger, crypto tab and recovery queue, and checks the
 * messages on the page against the stored statuses and the notices to payers. Most tests first add
 * their own payments, through `enterPayments` for the ledger or `reject` for crypto payments, then
 * act as staff in the browser. `statusesOf` and `noticesTo` read the outcome from the tables. Each
 * set of ledger payments has its own prefix, which keeps searches and status checks apart, while
 * notices are looked up by payer and so include what other payments of that person caused.
 */
import { readFileSync } from "node:fs";
import type { Page } from "playwright-core";
import { expect, it } from "vitest";
import { idOf } from "../backend/seed/sample-ids";
import { planPrices } from "../core/backend/plan-prices.gen";
import { choose, openTab, press, said, saidAndClosed } from "./steps";
import { tablesAsBackend } from "./tables-as";
import { expectComplaint, useBrowser, visit } from "./visit";

useBrowser();

/**
 * Finds ledger rows by any text they contain, so a payer's name works as well as a reference.
 */
const listed = (page: Page, reference: string) =>
  page.getByRole("table", { name: "Transactions" }).getByRole("row").filter({ hasText: reference });

/** Adds payments of one person, whose references all begin with `prefix`. */
async function enterPayments(prefix: string, payer: string, ...payments: { status: string; amount: number }[]) {
  // References count from 1: a single payment under `ONE` becomes `ONE-1`. The name begins with an
  // equals sign, which a spreadsheet would take for a formula, and has a comma and quotes, so the
  // CSV test can check how such a field is written.
  await tablesAsBackend()
    .from("payment_transactions")
    .insert(
      payments.map((payment, at) => ({
        ...payment,
        transaction_id: `${prefix}-${at + 1}`,
        user_id: idOf(`user/${payer}`),
        user_name: `=${prefix}, "the payer"`,
        payment_method: "paypal",
        failure_reason: payment.status === "failed" ? `${prefix} declined` : null,
      })),
    )
    .throwOnError();
}

const statusesOf = async (prefix: string) => {
  // Statuses come back in the order of the references, which is the order of entry. They sort as
  // text, so this holds for up to nine payments: `-10` would come before `-2`.
  const rows = tablesAsBackend().from("payment_transactions").select("status").like("transaction_id", `${prefix}-%`);
  return (await rows.order("transaction_id").throwOnError()).data.map(({ status }) => status);
};

const noticesTo = async (payer: string, type: string) => {
  const rows = tablesAsBackend()
    .from("notifications")
    .select("message")
    .eq("user_id", idOf(`user/${payer}`))
    .eq("type", type);
  return (await rows.throwOnError()).data.map(({ message }) => message);
};

it("shows how payments are doing and leads to what waits", async () => {
  const page = await visit("/admin/payments-hub", { as: "admin" });
  await page.getByText(/^\d+ \/ \d+ transactions$/).waitFor();
  await page.getByRole("link", { name: "View Queue: Recovery Queue" }).click();
  await page.getByRole("heading", { name: "Payment Recovery" }).waitFor();
});

it("hands over what the filters leave of the ledger", async () => {
  const payments = [20, 30, 40].map((amount) => ({ status: "success", amount }));
  await enterPayments("CSV", "mbeki", ...payments, { status: "failed", amount: 35 });
  const page = await visit("/admin/transaction-monitoring", { as: "admin" });
  // The search is typed while page two is open. "Showing 1-4 of 4" then shows that a new filter
  // leads back to the first page.
  await press(page, "Next page");
  await page.getByLabel("Search transactions").fill("csv-");
  await said(page, "Showing 1-4 of 4");
  await choose(page, "Status", "Success");
  // Of 20, 30, 40 and the failed 35, the status drops the 35 and the lowest amount drops the 20.
  // The limit itself counts, so 30 stays.
  await page.getByLabel("Lowest amount").fill("30");
  await said(page, "Showing 1-2 of 2");
  const download = page.waitForEvent("download");
  await press(page, "Export CSV");
  await said(page, "Exported to CSV");
  const [heads, ...lines] = readFileSync(await (await download).path(), "utf8").split("\n");
  expect(heads).toBe("Transaction ID,Date,User,Amount,Currency,Status,Method,Risk Level");
  // Cuts out the date column, which differs from run to run: a comma, four digits and a hyphen, up
  // to the next comma.
  const rest = (line: string) => line.replace(/,\d{4}-[^,]+,/, " … ");
  // Sorted, because the order of the two lines isn't what is tested. The name must come out with
  // an apostrophe before the equals sign, and with its quotes doubled inside a quoted field.
  expect(lines.map(rest).sort()).toEqual([
    `CSV-2 … "'=CSV, ""the payer""",30,USD,success,paypal,`,
    `CSV-3 … "'=CSV, ""the payer""",40,USD,success,paypal,`,
  ]);
  await press(page, "Clear");
  await page.getByText(/^Showing 1-25 of/).waitFor();
});

it("decides a payment once, and only then tells its payer", async () => {
  await enterPayments("ONE", "svensson", { status: "pending", amount: 12.5 });
  const open = async (as: "admin" | "senior-admin") => {
    const page = await visit("/admin/transaction-monitoring", { as });
    await page.getByLabel("Search transactions").fill("ONE-1");
    return page;
  };
  const [first, second] = [await open("admin"), await open("senior-admin")];
  // Both questions are opened before either is confirmed, so the second decision rests on a status
  // that is out of date by the time it is sent.
  await press(first, "Approve: ONE-1");
  await press(second, "Reject: ONE-1");
  await press(first, "Approve Payment");
  await said(first, "Transaction updated");
  await listed(first, "ONE-1").getByText("success").waitFor();

  await second.getByLabel("Notes (optional)").fill("Never arrived");
  await press(second, "Reject Payment");
  await said(second, "Failed to update: Somebody else has already decided this. Look at it again.");
  // A refusal must not cost the staff member the note already typed.
  expect(await second.getByLabel("Notes (optional)").inputValue()).toBe("Never arrived");
  // When the question is cancelled, the details come back with the current status.
  await press(second, "Cancel");
  await second.getByRole("dialog", { name: "Transaction Details" }).getByRole("button", { name: "Refund" }).waitFor();

  expect(await statusesOf("ONE")).toEqual(["success"]);
  // The receipt may arrive a little after the page reports success, so it is polled for. Comparing
  // the whole list also rules out a second receipt.
  await expect
    .poll(() => noticesTo("svensson", "payment_receipt"))
    .toEqual(["Your payment of $12.50 USD has been confirmed. Thank you for your purchase!"]);
  expect(await noticesTo("svensson", "payment")).toEqual([]);
});

it("does the same with all that are selected, and asks before it refunds", async () => {
  // Gives `ALL-1` pending, `ALL-2` failed and `ALL-3` success, the order in which `statusesOf`
  // returns them.
  await enterPayments("ALL", "mbeki", ...["pending", "failed", "success"].map((status) => ({ status, amount: 9 })));
  const page = await visit("/admin/transaction-monitoring", { as: "admin" });
  const search = page.getByLabel("Search transactions");
  const act = async (name: string) => {
    await press(page, "Bulk Actions");
    await page.getByRole("menuitem", { name }).click();
  };
  await search.fill("ALL-");
  await said(page, "Showing 1-3 of 3");
  // Without `exact`, a checkbox whose longer name contains "Select all" would match, too.
  await page.getByRole("checkbox", { name: "Select all", exact: true }).check();
  // Payments that the filter hides stay selected.
  await search.fill("ALL-1");
  await said(page, "Showing 1-1 of 1");
  await said(page, "3 selected");
  await act("Refund Selected");
  await said(page, "Are you sure you want to refund 3 payments?");
  await press(page, "Cancel");
  expect(await statusesOf("ALL")).toEqual(["pending", "failed", "success"]);
  // The search still shows one row, yet all three must change. The message counts three, although
  // `ALL-3` was a success before.
  await act("Approve Selected");
  await said(page, "Approved 3 transactions");
  await page.getByRole("button", { name: "Bulk Actions" }).waitFor({ state: "detached" });
  expect(await statusesOf("ALL")).toEqual(["success", "success", "success"]);
});

it("opens the plan of a crypto payment that is approved here", async () => {
  const page = await visit("/admin/transaction-monitoring", { as: "admin" });
  await openTab(page, /^Crypto Payments/);
  const approve = async () => {
    await press(page, "Approve: Bram Jansen");
    await press(page, "Approve Payment");
    await saidAndClosed(page, "Payment updated and notification sent");
    // A second call looks for a button of the same name, so the first one has to be gone before
    // this returns.
    await page.getByRole("button", { name: "Approve: Bram Jansen" }).waitFor({ state: "detached" });
  };
  await approve();
  const payer = idOf("user/jansen");
  const { data } = await tablesAsBackend()
    .from("profiles")
    .select("subscription_tier, is_premium")
    .eq("user_id", payer);
  expect(data).toEqual([{ subscription_tier: "pro", is_premium: true }]);
  // `Number` drops trailing zeros: a price written as 0.0010 would read 0.001 in the message.
  const receipts = [
    `Your payment of ${Number(planPrices.pro.btc)} BTC for Pro plan has been confirmed. Thank you for your purchase!`,
  ];
  expect(await noticesTo("jansen", "payment_receipt")).toEqual(receipts);

  // A payment that is returned gets no receipt.
  const lower = { user_id: payer, plan: "Trader", amount: planPrices.trader.usd, crypto_type: "USDT_TRC20" };
  // No status is given, so the row gets the table's default, and the page must then offer it for
  // approval. Its payer already has the Pro plan by now.
  await tablesAsBackend().from("crypto_payments").insert(lower).throwOnError();
  await press(page, "Refresh");
  await approve();
  // The second approval is answered with a notice that the subscription was kept. The receipts are
  // compared with the same list as before, so one more would fail.
  expect(await noticesTo("jansen", "subscription_kept")).toHaveLength(1);
  expect(await noticesTo("jansen", "payment_receipt")).toEqual(receipts);
});

/**
 * Adds a crypto payment that is already rejected, with no decision made on any page. The request
 * is sent when the result is awaited, so a call without `await` would add nothing.
 */
const reject = (payer: string, plan: string, amount: number) =>
  tablesAsBackend()
    .from("crypto_payments")
    .insert({ user_id: idOf(`user/${payer}`), plan, amount, crypto_type: "USDT_TRC20", status: "rejected" })
    .throwOnError();

it("gives a rejected payment back to those that wait, from the queue and from the ledger", async () => {
  const page = await visit("/admin/payment-recovery", { as: "admin" });
  await press(page, "Email: $59.00 USD");
  await said(page, "Payment reminder sent");
  await press(page, "Retry: $59.00 USD");
  await said(page, "Payment retry initiated");
  await said(page, "It waits for a decision in Crypto Payments again.");
  const items = page.getByRole("table", { name: "Recovery queue" }).getByRole("row");
  await items.filter({ hasText: "$59" }).waitFor({ state: "detached" });

  await choose(page, "Filter status", "All");
  const recovered = items.filter({ hasText: "recovered" });
  // Waits for a recovered row first, since a list that is still empty would have no buttons
  // either.
  await recovered.first().waitFor();
  expect(await recovered.getByRole("button").count()).toBe(0);
  await items.filter({ hasText: "$59" }).getByRole("link", { name: "Crypto Payments" }).click();
  await openTab(page, /^Providers/);
  await page.getByRole("button", { name: "Confirm payment: Bram Jansen" }).waitFor();

  // The second half starts from the ledger, where a rejected payment appears as an alert with its
  // own Retry button.
  await reject("svensson", "Elite", planPrices.elite.usd);
  const ledger = await visit("/admin/transaction-monitoring", { as: "admin" });
  const alert = ledger.getByRole("listitem").filter({ hasText: `Oskar Svensson - $${planPrices.elite.usd}.00` });
  await alert.getByRole("button", { name: "Retry" }).click();
  await said(ledger, "Payment retry initiated");
  await ledger.getByLabel("Search transactions").fill("Svensson");
  await choose(ledger, "Status", "Pending");
  // The payment was added as rejected. That it is found under "Pending" shows that the retry has
  // put it back.
  await said(ledger, "Showing 1-1 of 1");
  // The ledger has no button to approve it: its payer would then have paid for nothing.
  await listed(ledger, "Oskar Svensson").getByRole("link", { name: "Crypto Payments" }).waitFor();
  expect(await ledger.getByRole("button", { name: /^(Approve|Reject): / }).count()).toBe(0);
});

it("lists the newest payments that failed where the queue can't be read", async () => {
  await reject("svensson", "Pro", planPrices.pro.usd);
  // The faked answer below makes the browser complain about a failed request, so the complaint is
  // named before the page opens.
  expectComplaint(/status of 503/);
  const page = await visit("/admin/payment-recovery", {
    as: "admin",
    // The question mark after the table's name limits this to requests that read
    // `payment_recovery` with a query. Requests for other tables still reach the backend, so the
    // page can find the failed payments there.
    before: (tab) => tab.route(/\/rest\/v1\/payment_recovery\?/, (route) => route.fulfill({ status: 503, json: {} })),
  });
  await page.getByLabel("Search payment recovery").fill("NOT FOUND");
  const retry = page.getByRole("button", { name: `Retry: $${planPrices.pro.usd}.00 USD` });
  await retry.click();
  await said(page, "Payment retry initiated");
  await retry.waitFor({ state: "detached" });
});
