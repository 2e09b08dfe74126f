/*
 * These tests make reads fail and look at what the pages say instead. The first takes a long table
 * of pages, refuses the listed tables for each and looks for an error sign and for figures that
 * wrongly read zero. The second refuses a single read and checks that only the figures built on it
 * go blank. The last makes the backend reject an unknown column and follows the offer to load the
 * page anew.
 */
import { expect, it } from "vitest";
import { idOf } from "../backend/seed/sample-ids";
import { answerBusy } from "./steps";
import { type Account, expectComplaint, useBrowser, visit, visitRecord } from "./visit";

useBrowser();

/** The figures in tiles and short summaries. */
const figures = "dl dd.figure, span.figure.font-bold";
/**
 * Fits a text that is nothing but a zero, such as "0", "$0.00", "+0%" or "0 R". "10" and "0.5"
 * don't fit, and neither does the dash for an unknown figure.
 */
const zero = /^[-+]?\$?0([.,]0+)?\s*[%RK]?$/;

// The tables go into a regular expression as they stand, so "|" separates them and database
// functions need their "rpc/" prefix. An undefined account visits without signing in. Rows without
// a sign of their own expect "Try again".
it.each<[address: string, as: Account | undefined, tables: string, sign?: string]>([
  ["/dashboard", "pro", "signals"],
  ["/signals-explorer", "follower", "signals"],
  ["/journal", "trader", "trade_journal|profiles"],
  ["/journal/analytics/performance", "trader", "trade_journal"],
  ["/journal/analytics/execution", "trader", "trade_journal"],
  ["/portfolio", "pro", "signals|provider_followers"],
  ["/risk-management", "pro", "signals|copied_signals"],
  ["/my-providers", "follower", "provider_followers|provider_subscriptions", "—"],
  ["/profile", "provider", "provider_followers", "—"],
  ["/subscription", "pro", "provider_followers|copied_signals|crypto_payments", "—"],
  ["/referrals", "elite", "referrals", "Retry"],
  ["/leaderboard", undefined, "providers"],
  ["/provider/signals", "provider", "signals|rpc/count_my_signals"],
  ["/provider/performance", "provider", "signals"],
  ["/provider/followers", "provider", "rpc/my_followers|rpc/count_my_followers"],
  ["/provider/earnings", "provider", "crypto_payments|payout_requests|live_streams"],
  ["/provider/journal", "provider", "trade_journal"],
  ["/provider/tutorials", "provider", "provider_tutorials"],
  ["/admin", "admin", "signals"],
  ["/admin/users", "admin", "user_bans"],
  ["/admin/roles", "admin", "user_roles|rpc/people_with_roles"],
  ["/admin/permissions", "admin", "rpc/people_with_roles"],
  ["/admin/appeals", "admin", "ban_appeals"],
  ["/admin/provider-applications", "admin", "provider_applications"],
  ["/admin/kyc", "admin", "kyc_submissions"],
  ["/admin/providers", "admin", "providers"],
  ["/admin/tiers", "admin", "providers"],
  ["/admin/provider-performance", "admin", "providers"],
  ["/admin/abuse-detection", "admin", "fraud_alerts|content_protection_events"],
  ["/admin/system-alerts", "admin", "system_alerts"],
  ["/admin/live-streams", "admin", "live_streams"],
  ["/admin/payments", "admin", "crypto_payments|rpc/sum_money"],
  ["/admin/payouts", "admin", "payout_requests"],
  ["/admin/refunds", "admin", "refund_requests"],
  ["/admin/payment-gateways", "admin", "payment_gateways"],
  ["/admin/payment-settings", "admin", "payment_settings"],
  ["/admin/moderation", "admin", "moderation_queue"],
  ["/admin/content", "admin", "moderation_queue"],
  ["/admin/content-appeals", "admin", "content_appeals"],
  ["/admin/content-protection", "admin", "content_protection_events"],
  ["/admin/testimonials", "admin", "testimonials"],
  ["/admin/payments-hub", "admin", "rpc/sum_money|rpc/recurring_revenue"],
  ["/admin/financial-reports", "admin", "rpc/sum_money|rpc/recurring_revenue"],
  ["/admin/revenue", "admin", "payment_transactions|rpc/sum_money|rpc/recurring_revenue"],
  ["/admin/subscriptions", "admin", "profiles|rpc/recurring_revenue"],
  ["/admin/transaction-monitoring", "admin", "payment_transactions|rpc/sum_money|crypto_payments"],
  ["/admin/payment-recovery", "admin", "payment_recovery|payment_transactions"],
  ["/admin/engine-health", "admin", "evaluation_cycles"],
  ["/admin/blog-engine", "admin", "blog_posts"],
  ["/admin/announcements", "admin", "announcements"],
  ["/admin/campaigns", "admin", "campaigns|rpc/campaign_results"],
  ["/admin/analytics", "admin", "system_analytics"],
  ["/admin/growth", "admin", "rpc/growth_figures"],
  ["/admin/experiments", "admin", "signal_card_experiment_events"],
  ["/admin/health", "admin", "email_queue", "Couldn't be counted. Refresh to try again."],
])("%s says no 0 where it couldn't read", async (address, as, tables, sign = "Try again") => {
  expectComplaint(/status of 503/);
  let refused = 0;
  const page = await visit(address, {
    as,
    before: async (tab) => {
      await tab.addInitScript(() => localStorage.setItem("vn-pro-mode", "true"));
      // The name has to end at a query or at the end of the address. So "signals" catches
      // "/rest/v1/signals?select=id" but not a table whose name merely begins with it.
      await tab.route(new RegExp(`/rest/v1/(${tables})(\\?|$)`), (route) => {
        refused++;
        return answerBusy(route);
      });
    },
  });
  // The figures are read only after the sign has appeared, since before that the page may still be
  // loading.
  await page.locator("main").getByText(sign, { exact: true }).first().waitFor();
  // Shows that the sign stems from these tables: a row naming a table that the page no longer
  // reads fails here.
  expect(refused).toBeGreaterThan(0);
  // Comparing the list of zeros, not its length, puts the offending texts into the failure
  // message. A page without such figures passes with an empty list, and then the sign alone
  // carries the test.
  expect(
    (await page.locator("main").locator(figures).allInnerTexts()).filter((text) => zero.test(text.trim())),
  ).toEqual([]);
});

it.each([
  ["/admin/payments-hub", "rpc/recurring_revenue", ["MRR"], ["Open Disputes", "Recovery Queue"]],
  ["/admin/financial-reports", "rpc/recurring_revenue", ["Monthly Recurring"], ["Net Revenue", "Disputes"]],
])("%s hides no figure that doesn't hang on the read of %s", async (address, read, unknown, known) => {
  expectComplaint(/status of 503/);
  const page = await visit(address, {
    as: "admin",
    // The pattern ends with the name, so it catches the call only as long as it has no query
    // string.
    before: (tab) => tab.route(new RegExp(`/rest/v1/${read}$`), answerBusy),
  });
  await page.getByText("Some figures couldn't be read.").waitFor();
  // Cards can lie within cards, and all that surround the label match. The last in document order
  // is the innermost, so the figure comes from the label's own card and not from a neighbour.
  const figure = (name: string) =>
    page
      .locator("main")
      .locator(".bg-card")
      .filter({ has: page.getByText(name, { exact: true }) })
      .last()
      .locator(".figure")
      .first()
      .innerText();
  for (const name of unknown) expect(await figure(name), name).toBe("—");
  // Any digit will do here, even a zero, because these reads did succeed.
  for (const name of known) expect(await figure(name), name).toMatch(/\d/);
});

it("offers to load a page anew that asks by a name from an earlier version", async () => {
  expectComplaint(/status of 400|"?former"?.* does not exist/);
  let isOld = true;
  const page = await visitRecord(`/signals/${idOf("signal/northline/EUR/GBP")}`, { as: "trader" });
  // The route is added after the visit, so the signal opens normally and only later requests use
  // the unknown column.
  await page.context().route(/rest\/v1\/(bookmarks|trade_journal)/, (route) => {
    const request = route.request();
    // Preflight requests name no column and pass unchanged, as does everything once isOld is
    // false.
    if (!isOld || request.method() === "OPTIONS") return route.fallback();
    // The filter is appended with "&", which counts on the address already having a query.
    if (request.method() === "GET") return route.continue({ url: `${request.url()}&former=eq.1` });
    // Writes name the column in their body. Spreading works for a single row; a list of rows would
    // turn into an object with the keys 0, 1 and so on.
    return route.continue({ postData: JSON.stringify({ ...request.postDataJSON(), former: 1 }) });
  });
  await page.getByRole("button", { name: "Save", exact: true }).click();
  const anew = page.getByRole("button", { name: "Load the page anew" });
  await page.locator("[data-sonner-toast]").filter({ has: anew }).waitFor();

  // A full load while the column is still being added: now the reads fail, and the offer has to
  // stand in the page itself instead of a toast.
  await page.goto(new URL("/journal", page.url()).href);
  await page.locator("main").getByText("Vornacle was updated after this page was opened.").first().waitFor();
  // Has to come before the click, because the reads of the fresh page would otherwise be rejected
  // again.
  isOld = false;
  await page.locator("main").locator(anew).first().click();
  await page.getByText("Auto insights").waitFor();
  await anew.first().waitFor({ state: "detached" });
});
