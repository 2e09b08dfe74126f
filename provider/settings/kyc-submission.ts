import { queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { oneOrNone, savedRow } from "~/core/backend/rows";
import { storedSession } from "~/core/backend/session-store";
import { extensionOf, storeFile } from "~/core/backend/store-file";
import { rightNow } from "~/ui/clock";
import type { KycForm, KycSubmission } from "./kyc-schema";

// Leaves out where the documents are stored, which the page needn't know.
const columns =
  "full_name, date_of_birth, country, address, id_document_type, proof_of_address_type, status, rejection_reason, created_at, reviewed_at";

const submissions = () => getBackendClient().from("kyc_submissions");

/** The user's identity check; null before the first one. */
export const kycSubmission = (userId: string) =>
  queryOptions({
    queryKey: ["kyc-submission", userId],
    meta: { shows: ["kyc_submissions"] },
    queryFn: (): Promise<KycSubmission | null> =>
      oneOrNone(submissions().select(columns).eq("user_id", userId).maybeSingle()),
    // Read at each visit, since the review may have ended.
    refetchOnMount: "always",
  });

function signedInUser(): string {
  const session = storedSession();
  if (!session) throw new Error("Not signed in");
  return session.user.id;
}

/** Keeps a document where only its owner and the reviewers can open it, and gives its path there. */
export async function uploadKycDocument(file: File, kind: "id-document" | "proof-of-address"): Promise<string> {
  const path = `${signedInUser()}/${kind}-${Date.now()}.${extensionOf(file.name) || "bin"}`;
  await storeFile("kyc-documents", path, file).catch(({ message }) => {
    throw new Error(`Upload failed: ${message}`);
  });
  return path;
}

/** Hands the papers in, for the first time or in the place of rejected ones. */
export async function submitKyc(form: KycForm): Promise<KycSubmission> {
  const { id_document, proof_of_address, is_truthful: _, ...texts } = form;
  const row = {
    ...texts,
    user_id: signedInUser(),
    // Uploaded one after the other: if the first document is refused, the second one isn't stored for nothing.
    id_document_url: await uploadKycDocument(id_document, "id-document"),
    proof_of_address_url: await uploadKycDocument(proof_of_address, "proof-of-address"),
    status: "pending" as const,
    rejection_reason: null,
    updated_at: rightNow().toISOString(),
  };
  const saved = submissions().upsert(row, { onConflict: "user_id" }).select(columns).maybeSingle();
  return savedRow(saved, "The submission was not stored").catch((error) => {
    // Only rejected papers can be replaced, so this means that others were sent from another tab.
    throw error.code === "42501" ? new Error("Your documents have been submitted already") : error;
  });
}
