import { readdir, readFile } from "node:fs/promises";

/** In this order: a row rule, key or view may name only what an earlier file made. */
export const schemaFiles = [
  "auth.sql",
  "base.sql",
  "names.sql",
  "storage.sql",
  "staff.sql",
  "settings.sql",
  "announcements.sql",
  "feed-preferences.sql",
  "providers.sql",
  "profiles.sql",
  "sign-up.sql",
  "administrators.sql",
  "followers.sql",
  "prices.sql",
  "signals.sql",
  "signal-moves.sql",
  "alerts.sql",
  "signal-effects.sql",
  "webhooks.sql",
  "journal.sql",
  "trading-terminal.sql",
  "notices.sql",
  "devices.sql",
  "analytics.sql",
  "posts.sql",
  "provider-applications.sql",
  "identity-checks.sql",
  "payouts.sql",
  "provider-publications.sql",
  "report-form.sql",
  "messages.sql",
  "chat-groups.sql",
  "chat-group-procedures.sql",
  "forum.sql",
  "live.sql",
  "payments.sql",
  "referrals.sql",
  "api-keys.sql",
  "support.sql",
  "blog.sql",
  "site.sql",
  "operations.sql",
  "moderation.sql",
  "reports.sql",
  "leaving-providers.sql",
  "closed-accounts.sql",
  "finance.sql",
  "decisions.sql",
  "campaigns.sql",
  "feed.sql",
  "console-figures.sql",
  "readable.sql",
  "public-profiles.sql",
  "finish.sql",
];

type Exec = (sql: string) => Promise<unknown>;

async function load(file: string, exec: Exec) {
  const sql = await readFile(new URL(file, import.meta.url), "utf8");
  try {
    await exec(sql);
  } catch (error) {
    const { message, position } = error as Error & { position?: string };
    const line = position ? `, line ${sql.slice(0, Number(position)).split("\n").length}` : "";
    throw new Error(`${file}${line}: ${message}`); // without its cause, which prints the whole file
  }
}

/** Runs at each start, too, so that a database in use takes new prices without a new schema. */
export const loadPrices = (exec: Exec) => load("plan-prices.sql", exec);

/** These are loaded apart from the others, or at an update alone. */
const otherFiles = ["plan-prices.sql", "checks.sql", "earlier-rows.sql"];

export async function loadSchema(exec: Exec) {
  const known = new Set([...schemaFiles, ...otherFiles]);
  const forgotten = (await readdir(new URL(".", import.meta.url))).filter(
    (file) => file.endsWith(".sql") && !known.has(file),
  );
  if (forgotten.length > 0) throw new Error(`backend/schema/load.ts doesn't name ${forgotten}`);
  for (const file of schemaFiles) await load(file, exec);
  await loadPrices(exec);
  await load("checks.sql", exec);
}
