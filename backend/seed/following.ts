/*
 * Links people to providers and then to single trades. `links` joins a fixed list with random
 * choices, and `addFollowing` stores the result as followers and, where a link pays, as
 * subscriptions. `addCopies` reads both tables back together with the signals, so it has to run
 * after `addFollowing` and after the signals are stored. Who pays decides there which premium
 * signals a person can have copied or bookmarked.
 */
import { type Filling, hours } from "./filling";
import { regulars, user } from "./people";
import { providerId, providers } from "./providers";
import { randomFor } from "./random";

/** Providers whom the sample accounts follow; those marked "*" they also pay for. */
const chosen: Record<string, string> = {
  follower: "northline kessler lindqvist",
  trader: "northline* havlik morishita benali",
  pro: "northline* okafor* baek kessler tallis",
  elite: "northline* havlik* okafor* kessler* tallis ruales adeyemi",
  provider: "havlik lindqvist",
  moderator: "northline",
};

const links = () => {
  const random = randomFor("following");
  // The star becomes a flag and leaves the key: "northline*" gives the provider northline with
  // `pays` true, "havlik" gives `pays` false.
  const known = Object.entries(chosen).flatMap(([person, list]) =>
    list
      .split(" ")
      .map((entry) => ({ person: user(person), provider: entry.replace("*", ""), pays: entry.endsWith("*") })),
  );
  // The exponent widens the gap between records: hits of 0.6 give a chance of about 0.44, hits of
  // 0.7 about 0.57. Free accounts never pay here, nor does anybody for a provider without a price.
  const others = regulars.flatMap((one) =>
    providers
      // the better the record, the more followers
      .filter((provider) => !provider.earlyAccess && random.chance(provider.record.hits ** 1.6))
      .map((provider) => ({
        person: one.id,
        provider: provider.key,
        pays: provider.price > 0 && one.tier !== "free" && random.chance(0.35),
      })),
  );
  return [...known, ...others];
};

export async function addFollowing({ ago, insert }: Filling) {
  const random = randomFor("since when");
  // The age is drawn once per link, so that both inserts below can share it.
  const rows = links().map((link) => ({ ...link, days: random.between(3, 70) }));
  await insert(
    "provider_followers",
    rows.map((row) => ({
      user_id: row.person,
      provider_id: providerId(row.provider),
      created_at: ago(row.provider === "adeyemi" ? 4 : row.days),
    })),
  );
  await insert(
    "provider_subscriptions",
    rows
      .filter((row) => row.pays)
      .map((row, at) => {
        // The index counts paying links alone, as the filter comes first; the 9th, 18th and so on
        // are cancelled. Those still expire in the future, since the negative argument of `ago`
        // looks ahead.
        const hasCancelled = at % 9 === 8;
        return {
          user_id: row.person,
          provider_id: providerId(row.provider),
          status: hasCancelled ? "cancelled" : "active",
          started_at: ago(row.days),
          created_at: ago(row.days),
          expires_at: ago(-random.between(hasCancelled ? 2 : 8, 29)),
        };
      }),
  );
}

/** Copies and bookmarks of past trades. What was copied is journaled when the trade ends. */
export async function addCopies({ insert, sql }: Filling) {
  const random = randomFor("copies");
  // The fixed order matters here and in the next query: random draws are handed out row by row,
  // and another order would give them to other trades.
  const signals = await sql(
    `select s.id, s.provider_id, s.created_at, s.status, s.is_premium from signals s
     where s.status <> 'cancelled' order by s.id`,
  );
  const follows = await sql<{ user_id: string; provider_id: string; pays: boolean }>(
    `select f.user_id, f.provider_id, s.user_id is not null as pays
     from provider_followers f left join provider_subscriptions s using (user_id, provider_id) order by 1, 2`,
  );
  const busy: Record<string, number> = { [user("trader")]: 0.55, [user("pro")]: 0.5, [user("elite")]: 0.5 };
  const seen = follows.flatMap((follow) =>
    signals
      .filter((signal) => signal.provider_id === follow.provider_id && (!signal.is_premium || follow.pays))
      .map((signal) => ({ ...follow, signal })),
  );
  // Ordinary followers are drawn with the plain share, busy accounts with their own factor times
  // nine. For copies that is 0.08 against 0.55 * 0.08 * 9 = 0.396 for the trader. Each call draws
  // anew, so a trade can be both copied and bookmarked.
  const saved = (share: number) =>
    seen.filter(({ user_id }) => random.chance(busy[user_id] === undefined ? share : (busy[user_id] ?? 0) * share * 9));
  // Drops `pays` and the signal itself, because `insert` takes every defined key for a column.
  const rowOf = ({ user_id, provider_id, signal }: (typeof seen)[number]) => ({
    user_id,
    provider_id,
    signal_id: signal.id,
  });
  // Between 3 and 60 minutes later: `hours` gives a share of a day, which is then turned into
  // milliseconds.
  const after = (time: Date) => new Date(time.getTime() + hours(random.between(0.05, 1)) * 86_400_000);

  await insert(
    "copied_signals",
    saved(0.08).map((one) => ({
      ...rowOf(one),
      position_size: random.pick([0.5, 1, 1, 1, 2]),
      copied_at: after(one.signal.created_at),
    })),
  );
  await insert(
    "bookmarks",
    saved(0.03).map((one) => ({ ...rowOf(one), created_at: after(one.signal.created_at) })),
  );
  // Runs last, so that the database function finds copies and bookmarks in place.
  await sql("select weigh_interest()");
}
