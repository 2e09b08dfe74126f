/*
 * Runs the separate `add…` steps over one database connection scope, handing each the same
 * `filling` with the time, the plan prices and the means to insert. The first steps stand in a
 * fixed order, because accounts, providers, signals and copies build on each other; the remaining
 * ones run from a list, one after another.
 */
import { planPrices } from "../schema/plan-prices";
import type { Database } from "../server/database";
import { hashPassword } from "../server/sign-in/passwords";
import { addAccounts } from "./accounts";
import { addBans } from "./bans";
import { addCampaigns } from "./campaigns";
import { addChatGroups } from "./chat-groups";
import { addEnforcement } from "./enforcement";
import { fillingOf } from "./filling";
import { addFinance } from "./finance";
import { addCopies, addFollowing } from "./following";
import { addForum } from "./forum";
import { addJournals } from "./journals";
import { addMemberships } from "./memberships";
import { addMessages } from "./messages";
import { addModeration } from "./moderation";
import { addNotices, dateAlerts } from "./notices";
import { addOpenSignals } from "./open-signals";
import { addOperations } from "./operations";
import { addPastSignals } from "./past-signals";
import { addPaywallExperiment } from "./paywall-experiment";
import { addPosts, addWeeklyReports } from "./posts";
import { addProviderProgram } from "./provider-program";
import { addProviders } from "./providers";
import { addReferralPrograms } from "./referral-programs";
import { addSite } from "./site";
import { addStaff } from "./staff";
import { addStreams } from "./streams";
import { addSupport } from "./support";

/** Fills a fresh database with people, signals and messages whose times lie relative to `now`. */
export async function seed(db: Database, { password, now }: { password: string; now: Date }): Promise<void> {
  // Hashed once, before the database work begins; all accounts are added with this one hash.
  const passwordHash = await hashPassword(password);
  await db.service(async (sql) => {
    // The prices are read from the database that is being filled, through the same `sql`, so that
    // payments can match what `plan_price` gives.
    const filling = fillingOf(sql, now, await planPrices(sql));
    await addAccounts(filling, passwordHash);
    await addProviders(filling);
    // Returns a function that finishes the job. It is called only after followers, open signals,
    // alerts and copies are in, so the past signals end when those rows already exist.
    const endPastSignals = await addPastSignals(filling);
    await addFollowing(filling);
    await addOpenSignals(filling);
    await dateAlerts(filling);
    await addCopies(filling);
    await endPastSignals();

    const rest = [
      addJournals,
      addMessages,
      addChatGroups,
      addForum,
      addStreams,
      addPosts,
      addWeeklyReports,
      addReferralPrograms,
      addMemberships,
      addProviderProgram,
      addSite,
      addSupport,
      addStaff,
      addModeration,
      addBans,
      addEnforcement,
      addFinance,
      addCampaigns,
      addPaywallExperiment,
      addOperations,
      addNotices, // last, since the decisions above have made notices
    ];
    // Awaited one by one and not with `Promise.all`: the order of the list counts, since the
    // notices have to come last.
    for (const add of rest) await add(filling);
  });
}
