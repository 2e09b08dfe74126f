/*
 * Turns the list of people into rows for sign-in, profile, role and preferences. The auth rows go
 * in first: sign-up makes the profiles, so the second step only changes them, matched by user_id.
 * Roles and preferences follow for confirmed people alone. Each row takes its id from the person,
 * which ties the four tables together.
 */
import type { Filling } from "./filling";
import { everybody, type Person, type Tier } from "./people";

/** What somebody with a running membership can do, as after the payment of a plan. */
function membership(tier: Tier) {
  // A trader gets 10 providers, another paid tier 999. On the free tier both limits are null, not
  // 0, since 0 is the delay of those who pay.
  const isPaid = tier !== "free";
  return {
    subscription_tier: tier,
    max_providers: isPaid ? (tier === "trader" ? 10 : 999) : null,
    signal_delay_hours: isPaid ? 0 : null,
    can_use_alerts: isPaid,
    can_copy_trade: isPaid,
  };
}

/** Accounts that have finished sign-up and onboarding. All of them take the one sample password. */
export async function addAccounts({ ago, insert, change }: Filling, passwordHash: string) {
  await insert(
    "auth.users",
    everybody.map((one) => ({
      id: one.id,
      email: one.email,
      encrypted_password: passwordHash,
      sample_password: passwordHash,
      email_confirmed_at: one.unconfirmed ? undefined : ago(one.joined),
      raw_user_meta_data: { full_name: one.name, username: one.handle },
      created_at: ago(one.joined),
      updated_at: ago(one.joined),
    })),
  );
  // sign-up makes the profiles
  await change(
    "profiles",
    "user_id",
    everybody.map((one) => ({
      user_id: one.id,
      bio: one.bio,
      last_seen_at: ago(one.seen),
      last_visit_at: ago(one.seen),
      created_at: ago(one.joined),
      subscription_expiry: one.paidFor === null ? null : ago(-one.paidFor),
      ...membership(one.tier),
    })),
  );

  const settled = everybody.filter((one) => !one.unconfirmed);
  await insert(
    "user_roles",
    settled.map((one) => ({ user_id: one.id, role: one.role })),
  );
  // The constant answers stands further down, which works because it is read when addAccounts is
  // called, after the module has loaded.
  await insert("user_preferences", settled.map(answers));
}

const answers = (one: Person) => ({
  user_id: one.id,
  primary_goal: one.role === "provider" ? "provide" : "follow",
  interests: one.interests,
  risk_tolerance: one.risk,
  onboarding_completed: true,
});
