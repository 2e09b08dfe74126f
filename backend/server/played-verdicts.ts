import type { Database } from "./database";

/** Deletes verdicts that were played in a trial or by an earlier version: staff would admit people because of them. */
const takeBack = `
  with played as (delete from myfxbook_verdicts)
  update provider_applications set myfxbook_verified = false, myfxbook_metrics = null, verification_tier = 'pending',
    verification_notes = null, verified_at = null
  where myfxbook_verified or verification_tier <> 'pending'`;

/**
 * Ends the check of trading accounts on a site where none can be looked up: applicants aren't asked for one any more.
 */
export async function endPlayedVerdicts(db: Database): Promise<void> {
  await db.service(async (sql) => {
    await sql(
      "update workflow_settings set is_enabled = false where workflow_name = 'myfxbook_verification' and is_enabled",
    );
    await sql(takeBack);
  });
}
