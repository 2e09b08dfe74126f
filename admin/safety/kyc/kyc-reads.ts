import { queryOptions, skipToken } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { allRows, oneOrNone } from "~/core/backend/rows";

export type KycSubmission = Tables<"kyc_submissions">;

/** Everybody's, the newest first. */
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
  // Providers hand in while staff are elsewhere in the console.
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

/** Seconds for which an address opens a document. */
const lifetime = 3600;

/** Nobody's papers are public: whoever may see them gets an address that soon ends. */
export async function documentAddress(path: string): Promise<string> {
  const { fileClient } = await import("~/core/backend/file-client");
  const { data, error } = await fileClient().from("kyc-documents").createSignedUrl(path, lifetime);
  if (error) throw error;
  return data.signedUrl;
}
