import { queryOptions, skipToken } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { allRows, oneOrNone } from "~/core/backend/rows";

export type KycSubmission = Tables<"kyc_submissions">;

/** The identity checks of all users, the newest first. */
export const kycSubmissions = queryOptions({
  queryKey: ["all-kyc-submissions"],
  meta: { shows: ["kyc_submissions"] },
  queryFn: () =>
    allRows((from, to) =>
      getBackendClient()
        .from("kyc_submissions")
        .select("*")
        .order("created_at", { ascending: false })
        .order("id")
        .range(from, to),
    ),
  // New documents may have come since the last visit.
  refetchOnMount: "always",
});

export const kycReviewer = (userId: string | null) =>
  queryOptions({
    queryKey: ["kyc-reviewer", userId],
    meta: { shows: ["profiles"] },
    queryFn: userId
      ? () =>
          oneOrNone(
            getBackendClient().from("profiles").select("full_name, username").eq("user_id", userId).maybeSingle(),
          )
      : skipToken,
  });

/** For so many seconds an address opens its document. */
const lifetime = 3600;

/** The address of a document for somebody who may see it. Documents aren't public, so it works only for a while. */
export async function documentAddress(path: string): Promise<string> {
  const { fileClient } = await import("~/core/backend/file-client");
  const { data, error } = await fileClient().from("kyc-documents").createSignedUrl(path, lifetime);
  if (error) throw error;
  return data.signedUrl;
}
