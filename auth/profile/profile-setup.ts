/*
 * Reads and writes the part of a profile that the setup form edits. Reading turns nulls into empty
 * strings for the inputs, and saving turns empty texts back into null. The query key begins like
 * that of `ownProfile`, so a match by that prefix covers both.
 */
import { queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { oneOrNone, savedRow } from "~/core/backend/rows";
import { extensionOf, storeFile } from "~/core/backend/store-file";
import { rightNow } from "~/ui/clock";
import { saveAccountData } from "./account-data";

/** The texts of the form; an empty one is stored as null. */
export interface ProfileTexts {
  username: string;
  bio: string;
  website_url: string;
  twitter_url: string;
  facebook_url: string;
}

export interface ProfileSetup extends ProfileTexts {
  avatar_url: string;
}

async function readProfileSetup(userId: string): Promise<ProfileSetup> {
  const profiles = getBackendClient().from("profiles");
  const columns = "username, bio, avatar_url, website_url, twitter_url, facebook_url";
  // A user without a row gets the same empty texts as one whose columns are null.
  const row = await oneOrNone(profiles.select(columns).eq("user_id", userId).maybeSingle());
  return {
    username: row?.username ?? "",
    bio: row?.bio ?? "",
    avatar_url: row?.avatar_url ?? "",
    website_url: row?.website_url ?? "",
    twitter_url: row?.twitter_url ?? "",
    facebook_url: row?.facebook_url ?? "",
  };
}

/** Read anew at each visit. */
export const profileSetup = (userId: string) =>
  queryOptions({
    queryKey: ["user-profile", userId, "setup"],
    meta: { shows: ["profiles"] },
    queryFn: () =>
      readProfileSetup(userId).catch((error) => {
        console.error("Error fetching profile:", error);
        // Thrown again so that the query fails; swallowing it would pass a failed read off as a
        // result.
        throw error;
      }),
    gcTime: 0,
  });

export interface ProfileChanges {
  /** Only those that were changed. */
  texts: Partial<ProfileTexts>;
  /** A picture to upload; undefined keeps the stored one. */
  picture?: File;
}

export async function saveProfileSetup(userId: string, { texts, picture }: ProfileChanges): Promise<void> {
  // The time in the path gives each upload an address of its own, so nothing has to be replaced.
  const path = picture && `${userId}/${Date.now()}.${extensionOf(picture.name)}`;
  // Uploaded before the row is written, because the row needs the address. If the upload fails, no
  // text is saved either.
  const uploaded = path && (await storeFile("avatars", path, picture));
  const row = {
    ...Object.fromEntries(Object.entries(texts).map(([name, text]) => [name, text.trim() || null])),
    ...(uploaded && { avatar_url: uploaded }),
    updated_at: rightNow().toISOString(),
  };
  const profiles = getBackendClient().from("profiles");
  await savedRow(
    profiles.update(row).eq("user_id", userId).select("user_id").maybeSingle(),
    "Failed to set up profile",
  );
  // Runs after the row is saved, and only for a new picture.
  if (uploaded) await saveAccountData({ avatar_url: uploaded });
}
