import { queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { oneOrNone, savedRow } from "~/core/backend/rows";
import { extensionOf, storeFile } from "~/core/backend/store-file";
import type { ProviderRow, ProviderSettings } from "./settings-schema";

const providers = () => getBackendClient().from("providers");

/** The user's whole row as a provider, read anew at each visit. */
export const providerSettings = (userId: string) =>
  queryOptions({
    queryKey: ["provider-settings", userId],
    meta: { shows: ["providers"] },
    queryFn: async (): Promise<ProviderRow | null> => {
      const own = await oneOrNone(providers().select("*").eq("user_id", userId).maybeSingle());
      return own && { ...own, user_id: userId };
    },
    gcTime: 0,
  });

/**
 * The photo is always stored under the same address, and browsers keep the old one. A new query at the address's end
 * makes them fetch the new one.
 */
async function savePhoto(userId: string, photo: File): Promise<string> {
  const path = `${userId}/avatar.${extensionOf(photo.name)}`;
  const address = `${await storeFile("avatars", path, photo, { replace: true })}?t=${Date.now()}`;
  // The user's own profile gets the photo, too. If that fails, the provider's photo is still changed.
  await getBackendClient().from("profiles").update({ avatar_url: address }).eq("user_id", userId);
  return address;
}

/** Saves what was changed of the public profile and the prices, and gives the row back as it stands. */
export async function saveProviderSettings(
  { user_id }: ProviderRow,
  settings: Partial<ProviderSettings>,
  photo?: File,
): Promise<ProviderRow> {
  const row = { ...settings, ...(photo && { avatar_url: await savePhoto(user_id, photo) }) };
  const isSame = Object.keys(row).length === 0;
  const own = isSame ? providers().select("*") : providers().update(row).select("*");
  return { ...(await savedRow(own.eq("user_id", user_id).maybeSingle(), "Provider not found")), user_id };
}
