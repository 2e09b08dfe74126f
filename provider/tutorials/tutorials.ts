import { queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { allRows, savedRow } from "~/core/backend/rows";
import { extensionOf, storeFile } from "~/core/backend/store-file";
import { insertOnce } from "~/core/backend/stored-once";

export type ProviderTutorial = Tables<"provider_tutorials">;

export const tutorialCategories = {
  "technical-analysis": "Technical Analysis",
  "fundamental-analysis": "Fundamental Analysis",
  "risk-management": "Risk Management",
  "trading-psychology": "Trading Psychology",
  strategy: "Strategy",
  general: "General",
};

const table = () => getBackendClient().from("provider_tutorials");

/** Everything that the provider teaches, the newest first. */
export const providerTutorials = (providerId: string) =>
  queryOptions({
    queryKey: ["provider-tutorials", providerId],
    meta: { shows: ["provider_tutorials"] },
    queryFn: () =>
      allRows<ProviderTutorial>((from, to) =>
        table()
          .select("*")
          .eq("provider_id", providerId)
          .order("created_at", { ascending: false })
          .order("id")
          .range(from, to),
      ),
  });

export interface NewTutorial {
  title: string;
  description: string;
  category: string;
  video: File;
  thumbnail: File | null;
}

/**
 * Stores a lesson with its files. If the thumbnail can't be stored, the lesson is stored without it, and the answer
 * says so.
 */
export async function uploadTutorial(
  providerId: string,
  { video, thumbnail, ...texts }: NewTutorial,
): Promise<{ hasLostThumbnail: boolean }> {
  const store = (folder: string, file: File) =>
    storeFile("provider-videos", `${providerId}/${folder}${Date.now()}.${extensionOf(file.name)}`, file);
  const video_url = await store("", video);
  const thumbnail_url = thumbnail && (await store("thumbs/", thumbnail).catch(() => null));
  const row = { ...texts, provider_id: providerId, video_url, thumbnail_url };
  await insertOnce("provider_tutorials", row, { ...texts, providerId, video: video.name });
  return { hasLostThumbnail: thumbnail !== null && thumbnail_url === null };
}

const isGone = "This tutorial isn't there any more";

export async function setTutorialPublished(id: string, is_published: boolean): Promise<void> {
  await savedRow(table().update({ is_published }).eq("id", id).select("id").maybeSingle(), isGone);
}

/** Deletes a lesson but not its files, so that saved links to the video go on working. */
export async function deleteTutorial(id: string): Promise<void> {
  await savedRow(table().delete().eq("id", id).select("id").maybeSingle(), isGone);
}
