import { queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import type { Tables, TablesUpdate } from "~/core/backend/database.gen";
import { oneOrNone, savedRow } from "~/core/backend/rows";
import { extensionOf, storeFile } from "~/core/backend/store-file";
import { newId } from "~/core/new-id";
import { rightNow } from "~/ui/clock";
import { standingToday } from "../existing-application";

export type ProviderApplication = Tables<"provider_applications">;

const applications = () => getBackendClient().from("provider_applications");

/** The user's newest application. */
export const ownApplication = (userId: string) =>
  queryOptions({
    queryKey: ["my-application", userId],
    meta: { shows: ["provider_applications", "providers"] },
    queryFn: async () => {
      const newest = applications()
        .select("*")
        .eq("user_id", userId)
        .order("created_at", { ascending: false })
        .limit(1);
      const application = await oneOrNone(newest.maybeSingle());
      return standingToday(userId, application);
    },
    // Read anew at each visit, since staff may have decided in the meantime.
    gcTime: 0,
  });

const missing = "No application";

const change = (id: string, values: TablesUpdate<"provider_applications">) => {
  const row = { ...values, updated_at: rightNow().toISOString() };
  return savedRow(applications().update(row).eq("id", id).select("id").maybeSingle(), missing);
};

/** The `scope` of all changes to the documents, which makes them run one after the other. */
export const documentWrites = { id: "application-documents" };

/** The list is always written as a whole, so it is read right before: another tab may have added to it. */
async function changeDocuments(id: string, next: (urls: string[]) => string[]): Promise<void> {
  const stored = await savedRow(applications().select("documents_url").eq("id", id).maybeSingle(), missing);
  await change(id, { documents_url: next(stored.documents_url ?? []) });
}

export async function uploadApplicationDocument(id: string, userId: string, file: File): Promise<string> {
  const url = await storeFile("provider-documents", `${userId}/${newId()}.${extensionOf(file.name)}`, file);
  await changeDocuments(id, (urls) => [...urls, url]);
  return url;
}

/** Takes a document off the list. The file itself stays stored. */
export const removeApplicationDocument = (id: string, url: string): Promise<void> =>
  changeDocuments(id, (urls) => urls.filter((one) => one !== url));

export interface ApplicationAnswers {
  experience: string;
  strategy: string;
}

/** Sends a rejected application again, and removes the old verdict. */
export async function resubmitApplication(id: string, answers: ApplicationAnswers): Promise<void> {
  await change(id, {
    ...answers,
    status: "pending",
    submitted_at: rightNow().toISOString(),
    reviewed_at: null,
    reviewed_by: null,
    admin_notes: null,
    admin_message: null,
  });
}
