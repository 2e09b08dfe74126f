/*
 * Checks the identity form and supplies the values it starts with. The keys of the option maps
 * become the words that the enums accept, so the choices and the check can't drift apart.
 * kycSchema turns what was typed into a KycForm, and firstKycFault reduces a failed check to one
 * message. kycStart goes the other way: it fills the form from a rejected row and puts the stored
 * choices through the same enums first.
 */
import { z } from "zod";
import type { Tables } from "~/core/backend/database.gen";
import { isAdult } from "./is-adult";

/**
 * The keys are what submitKyc stores. If one is renamed, rows with the old key fall back to
 * "passport" in kycStart.
 */
export const kycIdDocumentTypes = {
  passport: "Passport",
  national_id: "National ID Card",
  drivers_license: "Driver's License",
};

export const kycAddressProofTypes = {
  utility_bill: "Utility Bill (last 3 months)",
  bank_statement: "Bank Statement (last 3 months)",
  tax_document: "Tax Document",
  government_letter: "Government Letter",
};

export const kycCountries = [
  "United States",
  "United Kingdom",
  "Canada",
  "Australia",
  "Germany",
  "France",
  "Spain",
  "Italy",
  "Netherlands",
  "Switzerland",
  "Japan",
  "South Korea",
  "Singapore",
  "Nigeria",
  "South Africa",
  "Kenya",
  "Ghana",
  "India",
  "Brazil",
  "Mexico",
  "Argentina",
  "United Arab Emirates",
  "Saudi Arabia",
  "Turkey",
  "Other",
] as const;

/**
 * Object.keys gives plain strings, but z.enum needs a list with at least one known key. The cast
 * promises that, so the map must not be empty.
 */
const keysOf = <Key extends string>(texts: Record<Key, string>) => Object.keys(texts) as [Key, ...Key[]];

const idDocumentType = z.enum(keysOf(kycIdDocumentTypes));
const addressProofType = z.enum(keysOf(kycAddressProofTypes));
const country = z.enum(kycCountries, "Country is required");
/**
 * The form holds null until a file is chosen. The first step lets null through, and the second
 * refuses it with the given message, so the output type is a File without null.
 */
const upload = (missing: string) => z.file().nullable().pipe(z.file(missing));

/** The order of the fields decides which message is shown first. */
export const kycSchema = z
  .object({
    full_name: z.string().trim().min(1, "Full legal name is required"),
    date_of_birth: z.string().min(1, "Date of birth is required"),
    country,
    address: z.string().trim().min(1, "Address is required"),
    id_document_type: idDocumentType,
    id_document: upload("Identity document upload is required"),
    proof_of_address_type: addressProofType,
    proof_of_address: upload("Proof of address upload is required"),
    is_truthful: z.literal(true, "Please confirm the submission is truthful"),
  })
  .refine(({ date_of_birth }) => isAdult(date_of_birth), {
    path: ["date_of_birth"],
    message: "You must be at least 18 years old to submit KYC",
  });

export type KycForm = z.output<typeof kycSchema>;

/**
 * The result is undefined for a valid form. With both the name and the address empty, it is "Full
 * legal name is required".
 */
export const firstKycFault = (typed: unknown): string | undefined =>
  kycSchema.safeParse(typed).error?.issues[0]?.message;

/** The columns of an identity check that its owner may see. */
export type KycSubmission = Pick<
  Tables<"kyc_submissions">,
  | "full_name"
  | "date_of_birth"
  | "country"
  | "address"
  | "id_document_type"
  | "proof_of_address_type"
  | "status"
  | "rejection_reason"
  | "created_at"
  | "reviewed_at"
>;

/**
 * The values with which the form starts: empty, or the texts of a rejected submission. Documents and the promise are
 * always asked for again.
 */
export const kycStart = (rejected?: KycSubmission) => ({
  full_name: rejected?.full_name ?? "",
  date_of_birth: rejected?.date_of_birth ?? "",
  country: country.safeParse(rejected?.country).data ?? null,
  address: rejected?.address ?? "",
  id_document_type: idDocumentType.safeParse(rejected?.id_document_type).data ?? "passport",
  id_document: null,
  proof_of_address_type: addressProofType.safeParse(rejected?.proof_of_address_type).data ?? "utility_bill",
  proof_of_address: null,
  is_truthful: false as const,
});
