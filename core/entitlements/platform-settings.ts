/*
 * Reads the platform's settings through cached queries and lets signed-in users change one. One
 * query holds the whole table, another a single row by its key. After an update, the row that came
 * back is put into both caches, so that screens built on either show the new value at once.
 */
import { queryOptions, useMutation, useQuery, useQueryClient } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { missingRight, oneOrNone, rowsOf, savedRow } from "~/core/backend/rows";
import { storedSession } from "~/core/backend/session-store";
import { rightNow } from "~/ui/clock";

/** Its value is a text: booleans as "true" and "false", structured values as JSON. */
export type PlatformSetting = Tables<"platform_settings">;

/**
 * A function, so that the client is asked for with each request and not while the module loads.
 */
const settings = () => getBackendClient().from("platform_settings");

const allSettings = queryOptions({
  queryKey: ["platform-settings"],
  meta: { shows: ["platform_settings"] },
  queryFn: (): Promise<PlatformSetting[]> => rowsOf(settings().select("*")),
});

const oneSetting = (key: string) =>
  queryOptions({
    queryKey: ["platform-setting", key],
    meta: { shows: ["platform_settings"] },
    // A key without a row gives null instead of an error, so callers have to handle a setting that
    // isn't there.
    queryFn: (): Promise<PlatformSetting | null> => oneOrNone(settings().select("*").eq("key", key).maybeSingle()),
  });

export const usePlatformSettings = () => useQuery(allSettings);

export const usePlatformSetting = (key: string) => useQuery(oneSetting(key));

async function updateSetting({ key, value }: { key: string; value: string }): Promise<PlatformSetting> {
  // The user's id goes into `updated_by`; without a session the update ends here, before a request
  // is sent.
  const session = storedSession();
  if (!session) throw new Error("Not authenticated");
  const change = { value, updated_at: rightNow().toISOString(), updated_by: session.user.id };
  // Asks for the changed row back, since an update that matches no row is no error by itself. The
  // caches are filled from it, too.
  return savedRow(settings().update(change).eq("key", key).select("*").maybeSingle(), missingRight);
}

export function useUpdatePlatformSetting() {
  const queries = useQueryClient();
  return useMutation({
    mutationFn: updateSetting,
    onSuccess: (saved) => {
      queries.setQueryData(oneSetting(saved.key).queryKey, saved);
      // If the list hasn't been loaded, `rows` is undefined and so is the result, which leaves the
      // cache as it was.
      queries.setQueryData(allSettings.queryKey, (rows) => rows?.map((row) => (row.key === saved.key ? saved : row)));
    },
    meta: {
      changes: ["platform_settings"],
      done: "Setting updated successfully",
      failed: "Failed to update setting",
    },
  });
}
