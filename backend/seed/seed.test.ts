/*
 * Seeds one database once and then checks, mostly in SQL, that the sample rows agree with each
 * other and with the ids, prices and rights that other code expects. All tests share that
 * database. Many of the queries select the rows that break a rule, so an empty result is the pass.
 * The test of the papers is the one that adds to the data: it calls `addPapers` itself, since the
 * seed does not.
 */
import { mkdtempSync, readdirSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll, beforeAll, describe, expect, it } from "vitest";
import { openSchema } from "../schema/test-database";
import type { Database } from "../server/database";
import { passwordMatches } from "../server/sign-in/passwords";
import { addPapers } from "./papers";
import { sampleIds } from "./sample-ids";
import { seed } from "./seed";

let db: Database;
/**
 * Taken once, before the seeding, so that the sample times hang on one moment. The queries below
 * compare with the database's own `now()` instead.
 */
const now = new Date();

beforeAll(async () => {
  db = await openSchema();
  await seed(db, { password: "a password", now });
});
afterAll(() => db.close());

/**
 * Goes through `db.service`, as the seed does. Values travel as strings, so the queries that take
 * an id cast it to uuid themselves.
 */
const ask = async (statement: string, values?: string[]) => db.service((sql) => sql(statement, values));

describe("accounts", () => {
  // Only the listed columns are compared, on top of those that every account must have. `staff:
  // null` for the admin means that the left join finds no staff role: that standing rests on the
  // profile alone.
  it.each([
    ["follower", { role: "follower", subscription_tier: "free", is_premium: false }],
    ["trader", { role: "follower", subscription_tier: "trader", is_premium: true }],
    ["pro", { role: "follower", subscription_tier: "pro", is_premium: true }],
    ["elite", { role: "follower", subscription_tier: "elite", is_premium: true }],
    ["provider", { role: "provider", is_premium: true }],
    ["moderator", { role: "moderator", staff: "moderator" }],
    ["admin", { role: "admin", staff: null }],
  ])("%s@ can sign in and has the standing of its name", async (name, standing) => {
    // Profile and preferences are inner joins: an account that lacks either gives no row,
    // `account` is undefined and the match fails. Only the staff row may be missing.
    const [account] = await ask(
      `select u.id, u.encrypted_password, u.email_confirmed_at, p.*, o.onboarding_completed, s.staff_role as staff
       from auth.users u join profiles p on p.user_id = u.id join user_preferences o on o.user_id = u.id
       left join staff_members s on s.user_id = u.id where u.email = $1`,
      [`${name}@vornacle.test`],
    );
    expect(account).toMatchObject({
      user_id: sampleIds.users[name as keyof typeof sampleIds.users],
      username: expect.any(String),
      email_confirmed_at: expect.any(Date),
      onboarding_completed: true,
      ...standing,
    });
    expect(await passwordMatches("a password", account?.encrypted_password)).toBe(true);
  });

  it("gives staff the rights of their row", async () => {
    // Asks as the signed-in person, with the id in the `sub` claim, and not through the service,
    // because the function answers for its caller.
    const access = async (id: string) => {
      const caller = { role: "authenticated", claims: { sub: id } } as const;
      return (await db.as(caller, (sql) => sql("select module from get_my_module_access()"))).map((row) => row.module);
    };
    // The full list is read from the enum, so a new module raises the expected count by itself.
    // The former staff member does have a permission row for live chat, but an inactive staff row,
    // and must still get nothing.
    const all = await db.service((sql) => sql("select unnest(enum_range(null::staff_module))"));
    expect(await access(sampleIds.users.seniorAdmin)).toHaveLength(all.length);
    expect(await access(sampleIds.users.kycViewer)).toEqual(["kyc"]);
    expect(await access(sampleIds.users.formerStaff)).toEqual([]);
  });
});

describe("signals", () => {
  it("have their levels on the right side and their times in order", async () => {
    // For a buy at 1.10 with target 1.12 and stop 1.09 both signs are 1; for a sell both must be
    // -1. The second target has to lie beyond the first. A null level or time makes its comparison
    // null, which reports nothing, so open signals pass without `closed_at`; `greatest` skips
    // nulls as well.
    const wrong = await ask(`
      select provider_id, asset, direction, entry_price, stop_loss, take_profit_1 from signals
      where sign(take_profit_1 - entry_price) <> case direction when 'buy' then 1 else -1 end
        or sign(entry_price - stop_loss) <> sign(take_profit_1 - entry_price)
        or (take_profit_2 - take_profit_1) * sign(take_profit_1 - entry_price) <= 0
        or closed_at <= activated_at or activated_at < created_at or greatest(created_at, closed_at) > now()`);
    expect(wrong).toEqual([]);
  });

  it("stay open at the present price, which neither fills nor ends them", async () => {
    // The lateral join takes the newest candle of each asset. A signal whose asset has no price
    // drops out here, which the count at the end would show.
    const open = await ask(`
      select s.*, p.close as price, case direction when 'buy' then 1 else -1 end as up
      from signals s join lateral (
        select close from live_prices where symbol = price_symbol(s.asset) order by candle_time desc limit 1) p on true
      where status in ('pending', 'active')`);
    // `ahead` tells whether a level still lies in the direction of the trade. For a sell at a
    // price of 1.20, a target of 1.18 gives -1 * -0.02, above zero and so ahead; a stop at 1.22
    // gives a negative number. An activated signal needs its target ahead and its stop behind.
    const sure = open.filter(({ activated_at, order_type, price, up, ...signal }) => {
      const ahead = (level: string) => up * (Number(level) - Number(price)) > 0;
      if (activated_at) return ahead(signal.take_profit_1) && !ahead(signal.stop_loss);
      // A pending limit order waits for the price to come back, so its entry may not be ahead; a
      // stop order waits for the price to go on, so its entry must be. A type with "stop" in it
      // that ends in "limit" counts as a stop order.
      return order_type.endsWith("limit") && !order_type.includes("stop")
        ? !ahead(signal.entry_price)
        : ahead(signal.entry_price);
    });
    // `sure` is a part of `open`, so equal counts mean that no signal was filtered out. The fixed
    // number also keeps an empty result from passing and has to change when open signals are added
    // or removed.
    expect(sure).toHaveLength(37);
    expect(open).toHaveLength(37);
  });

  it("add up to the figures of their provider", async () => {
    // `count(result)` leaves out signals without a result: 3 wins among 4 results and 2 open
    // signals make 75, not 50. The gain is ten times the summed percentages, so 12.5 becomes 125.
    // `is distinct from` also reports a provider that states a total but has no signals.
    const wrong = await ask(`
      select p.name from providers p left join (
        select provider_id, count(*) as total, 100.0 * count(*) filter (where result = 'win') / count(result) as wins,
          10 * sum(pnl_percentage) as gain
        from signals group by 1) s on s.provider_id = p.id
      where p.total_signals is distinct from s.total or abs(p.win_rate - s.wins) > 0.01 or p.total_pnl <> s.gain
        or p.followers_count <> (select count(*) from provider_followers where provider_id = p.id)`);
    expect(wrong).toEqual([]);
  });

  // Example: performance 80, two hours old, ratio 2.5 and velocity 1.5 give 21.6 + 19.6 + 20 + 7.5
  // + 2.1 + 4 = 74.8, above the bar of 70. The part for age halves about every 8.7 hours.
  it("of the sample provider are good and new enough for the feed", async () => {
    // the weights of the feed's ranking, for a reader without any tie to the provider
    const [{ good } = { good: 0 }] = await ask(
      `select count(*)::integer as good from signals s join providers p on p.id = s.provider_id
         join signal_engagement_audit e on e.signal_id = s.id
       where p.id = ($1::text)::uuid and s.status = 'active' and p.performance_score >= 65
         and 27 * p.performance_score / 100 + 23 * exp(-0.08 * extract(epoch from now() - s.created_at) / 3600) + 20
           + 15 * least(s.rr_ratio / 5, 1) + 7 * 0.3 + 8 * least(e.engagement_velocity_score / 3, 1) >= 70`,
      [sampleIds.provider],
    );
    expect(good).toBeGreaterThanOrEqual(2);
  });
});

it("has every plan paid for at its price", async () => {
  // The doubled backslashes reach SQL as single ones and make the underscores literal instead of
  // wildcards. Tips are left out of the comparison. `is distinct from` also reports an amount for
  // which the price comes back null.
  const wrong = await ask(`
    select plan, crypto_type, amount from crypto_payments
    where plan not like 'stream\\_tip\\_%' and amount is distinct from plan_price(plan, crypto_type)`);
  expect(wrong).toEqual([]);
});

it("has a file for each paper that staff can open", async () => {
  // A new, empty folder, so that the listing below holds nothing but what `addPapers` wrote.
  const filesDir = mkdtempSync(join(tmpdir(), "vornacle-papers-"));
  await addPapers({ db, filesDir });
  // Left joins keep a paper without a stored object as a null id, which then spoils the comparison
  // with the file names. Files are named by the id of their object; both lists are sorted because
  // the query promises no order.
  const files = await ask(`
    select o.id from provider_applications, unnest(documents_url) url
      left join storage.objects o on bucket = 'provider-documents' and url like '%/provider-documents/' || path
    union all
    select o.id from kyc_submissions, unnest(array[id_document_url, proof_of_address_url]) paper
      left join storage.objects o on bucket = 'kyc-documents' and path = paper`);
  expect(files.map(({ id }) => id).sort()).toEqual(readdirSync(filesDir).sort());
  rmSync(filesDir, { recursive: true });
});

it("has every row that the sample ids promise", async () => {
  // Each subquery gives null when its row is missing, so one comparison covers all ids. The two
  // open signals must also be active, or their value is null too.
  const [found] = await ask(
    `select
       (select is_premium from signals where id = ($1::text)::uuid and status = 'active') as open_is_premium,
       (select is_premium from signals where id = ($2::text)::uuid and status = 'active') as premium_is_premium,
       (select status from signals where id = ($3::text)::uuid) as closed,
       (select count(*)::integer from chat_group_members where group_id = ($4::text)::uuid) as members,
       (select type from chat_groups where id = ($5::text)::uuid) as channel,
       (select reply_count from forum_topics where id = ($6::text)::uuid) as replies,
       (select status from live_streams where id = ($7::text)::uuid) as live,
       (select status from live_streams where id = ($8::text)::uuid) as ended`,
    [
      sampleIds.openSignal,
      sampleIds.premiumSignal,
      sampleIds.closedSignal,
      sampleIds.group,
      sampleIds.channel,
      sampleIds.forumTopic,
      sampleIds.liveStream,
      sampleIds.endedStream,
    ],
  );
  expect(found).toEqual({
    open_is_premium: false,
    premium_is_premium: true,
    closed: "closed",
    members: 7,
    channel: "broadcast",
    replies: 7,
    live: "live",
    ended: "ended",
  });
});
