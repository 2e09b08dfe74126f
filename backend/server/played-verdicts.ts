import type { Database } from "./database";

/** Played verdicts of a trial, or of an earlier version, on which staff would admit people. */
const takeBack = `
  with played as (delete from myfxbook_verdicts)
  update provider_applications set myfxbook_verified = false, myfxbook_metrics = null, verification_tier = 'pending',
    verification_notes = null, verified_at = null
  where myfxbook_verified or verification_tier <> 'pending'`;

/** Where no trading account can be looked at, nobody is asked for one. */
export async function endPlayedVerdicts(db: Database): Promise<void> {
  await db.service(async (sql) => {
    await sql(
      "update workflow_settings set is_enabled = false where workflow_name = 'myfxbook_verification' and is_enabled",
    );
    await sql(takeBack);
  });
}
