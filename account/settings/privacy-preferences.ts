/*
 * Reads and saves a user's privacy switches in feed_preferences, and turns what was read into a
 * full set of booleans. A read may bring no row or empty columns, so switchesOf fills the gaps
 * from the defaults, while a save writes just the switches that it is given.
 */
import { queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { oneOrNone, savedRow } from "~/core/backend/rows";

type Stored = Tables<"feed_preferences">;

/**
 * Follows the columns of the table, so a new column makes the defaults below fail to compile until
 * it has one.
 */
export type PrivacySwitches = { [Name in Exclude<keyof Stored, "user_id" | "updated_at">]: boolean };

const defaults: PrivacySwitches = {
  public_profile: true,
  show_online_status: true,
  show_trading_activity: false,
  allow_direct_messages: true,
  usage_analytics: true,
  personalized_recs: true,
};

/** The switches as they stand, with the defaults for what nobody has set. */
export const switchesOf = (stored: Partial<Stored> | null | undefined): PrivacySwitches =>
  Object.fromEntries(
    Object.entries(defaults).map(([name, standard]) => [name, stored?.[name as keyof PrivacySwitches] ?? standard]),
  ) as PrivacySwitches;

/** Null for somebody who has never saved any. */
export const privacyPreferences = (userId: string) =>
  queryOptions({
    queryKey: ["privacy-prefs", userId],
    meta: { shows: ["feed_preferences"] },
    queryFn: () =>
      oneOrNone(getBackendClient().from("feed_preferences").select("*").eq("user_id", userId).maybeSingle()),
  });

/**
 * Inserts a row on the first save and updates it from then on, as user_id decides the conflict.
 * Columns missing from the switches keep their stored values on an update.
 */
export const savePrivacy = (userId: string, switches: Partial<PrivacySwitches>) =>
  savedRow(
    getBackendClient()
      .from("feed_preferences")
      .upsert({ ...switches, user_id: userId }, { onConflict: "user_id" })
      .select("*")
      .maybeSingle(),
    "",
  );
