import { inTurn, type Sql } from "./database";

interface SystemAlert {
  code: string;
  title: string;
  text: string;
  severity: "high" | "critical";
}

const raise = `
  insert into system_alerts (error_code, title, description, severity)
  select $1, $2, left($3, 2000), $4
  where not exists (select from system_alerts where error_code = $1 and status <> 'resolved')
  returning 1`;

/**
 * Tells staff of a fault in the platform itself, once until it is resolved. Answers whether they hadn't been told yet.
 */
export async function raiseAlert(sql: Sql, { code, title, text, severity }: SystemAlert): Promise<boolean> {
  await inTurn(sql, "system alert", code); // another backend may be taking over
  return (await sql(raise, [code, title, text, severity])).length > 0;
}

/**
 * Resolves an alert whose cause is gone, whoever has mended it. Answers whether it has lasted for more than a minute.
 */
export const resolveAlert = (sql: Sql, code: string, reason: string) =>
  sql(
    `update system_alerts set status = 'resolved', resolved_at = now(), resolution_notes = $2
     where error_code = $1 and status <> 'resolved' returning created_at < now() - interval '1 minute' as is_old`,
    [code, reason],
  );
