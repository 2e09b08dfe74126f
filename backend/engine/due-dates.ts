import { attempt } from "../server/attempt";
import type { Database, Sql } from "../server/database";
import { isInQueue, workThrough } from "../server/work-through";

const hasEnded = "is_premium and subscription_tier <> 'free' and subscription_expiry <= now()";
const endedPlans = `
  select user_id as key from profiles where ${hasEnded} and ${isInQueue("ended plans", "user_id::text")}`;

/**
 * A profile that is locked belongs to somebody who is just paying or being refunded: that settles their plan, or the
 * next look does.
 */
const settlePlan = `
  select settle_plan(user_id) from (
    select user_id from profiles where user_id = ($1::text)::uuid and ${hasEnded} for no key update skip locked
  ) due`;

/** Publishes only what came due since the last look: what staff have taken back since then stays hidden. */
const announcements = (sql: Sql, since: string) =>
  sql(
    `update announcements set is_published = true
     where not is_published and scheduled_at > ($1::text)::timestamptz and scheduled_at <= now()`,
    [since],
  );

const escalatedViolations = (sql: Sql) =>
  sql("update provider_violations set open_until = null where open_until <= now()");

const hasRunOut = "is_active and not holds_ban(is_active, ban_type, expires_at)";

/** These are only marked as ended: a trigger then tells the people. */
const endedBans = `
  select distinct user_id as key from user_bans where ${hasRunOut} and ${isInQueue("ended bans", "user_id::text")}`;

/** Works out standings that don't fit the rules of the present version, as after an update. */
const standings = (sql: Sql) =>
  sql(`
    select refresh_standing(array(
      select id from providers p where enforcement_status is distinct from standing_of(p)
        or is_verified <> (is_active and kyc_verified)))`);

/**
 * Rejects applications that nobody has decided about for seven days. They begin anew when an application comes back to
 * pending.
 */
const forgottenApplications = (sql: Sql) =>
  sql(`
    update provider_applications a
    set status = 'rejected', reviewed_at = now(), updated_at = now(),
      admin_notes = 'Closed automatically after 7 days without a decision. You are welcome to apply again.'
    where status = 'pending' and coalesce(submitted_at, created_at) < now() - interval '7 days'
      and not exists (
        select from application_status_history h where h.application_id = a.id and h.created_at > now() - interval '7 days'
      )
      and exists (select from workflow_settings where workflow_name = 'auto_reject_inactive' and is_enabled)`);

/** Where the first look after a start begins: at the last run before it. */
export async function lastRunBefore(db: Database): Promise<string> {
  const [found] = await db.service((sql) =>
    sql<{ at: string }>(
      "select coalesce(max(started_at) - interval '1 minute', now())::text as at from evaluation_cycles",
    ),
  );
  return found?.at ?? new Date().toISOString();
}

/** Does what has come due, and answers the moment up to which it has looked. */
export async function settleDueDates(db: Database, since: string): Promise<string> {
  await attempt(db, "violations", () => db.service(escalatedViolations));
  await workThrough<{ key: string }>(db, "ended bans", endedBans, ({ key }) =>
    db.service((sql) =>
      sql(`update user_bans set is_active = false where user_id = ($1::text)::uuid and ${hasRunOut}`, [key]),
    ),
  );
  await attempt(db, "standings", () => db.service(standings));
  await workThrough<{ key: string }>(db, "ended plans", endedPlans, ({ key }) =>
    db.service((sql) => sql(settlePlan, [key])),
  );
  await attempt(db, "applications", () => db.service(forgottenApplications));
  return db.service(async (sql) => {
    await announcements(sql, since);
    const [now] = await sql<{ at: string }>("select now()::text as at");
    return now?.at ?? since;
  });
}
