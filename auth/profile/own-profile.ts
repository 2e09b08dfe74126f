import { queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import type { Tables, TablesInsert } from "~/core/backend/database.gen";
import { countOf, countOnly, oneOrNone, savedRow } from "~/core/backend/rows";
import { extensionOf, storeFile } from "~/core/backend/store-file";
import { rightNow } from "~/ui/clock";
import { saveAccountData } from "./account-data";

export type Profile = Tables<"profiles">;

/** The user's own profile row, whole. */
export const ownProfile = (userId: string) =>
  queryOptions({
    queryKey: ["user-profile", userId],
    meta: { shows: ["profiles"] },
    queryFn: () => oneOrNone(getBackendClient().from("profiles").select("*").eq("user_id", userId).maybeSingle()),
  });

const follows = (column: "user_id" | "provider_id", id: string) =>
  countOf(getBackendClient().from("provider_followers").select("*", countOnly).eq(column, id));

async function countFollowers(userId: string): Promise<number> {
  const providers = getBackendClient().from("providers");
  const provider = await oneOrNone(providers.select("id").eq("user_id", userId).maybeSingle());
  return provider ? follows("provider_id", provider.id) : 0;
}

/** How many providers the user follows, and how many users follow them as a provider; null where that can't be read. */
export const followCounts = (userId: string) =>
  queryOptions({
    queryKey: ["user-profile-stats", userId],
    meta: { shows: ["provider_followers", "providers"] },
    queryFn: async () => {
      const [following, followers] = await Promise.all([
        follows("user_id", userId).catch(() => null),
        countFollowers(userId).catch(() => null),
      ]);
      return { following, followers };
    },
  });

/** The columns to write; only those that were changed are given. */
type Changes = Pick<TablesInsert<"profiles">, "full_name" | "bio" | "website_url" | "avatar_url">;

export async function saveOwnProfile(userId: string, changes: Changes): Promise<Profile> {
  const row = { ...changes, user_id: userId, updated_at: rightNow().toISOString() };
  const profiles = getBackendClient().from("profiles");
  const saved = await savedRow(profiles.upsert(row, { onConflict: "user_id" }).select("*").maybeSingle(), "");
  await saveAccountData(changes);
  return saved;
}

/**
 * The picture is always stored under the same address, and browsers keep the old one. A new query at the address's end
 * makes them fetch the new one.
 */
export async function saveOwnPicture(userId: string, file: File): Promise<Profile> {
  const path = `avatars/${userId}.${extensionOf(file.name) || "jpg"}`;
  const address = await storeFile("avatars", path, file, { replace: true });
  return saveOwnProfile(userId, { avatar_url: `${address}?t=${Date.now()}` });
}
