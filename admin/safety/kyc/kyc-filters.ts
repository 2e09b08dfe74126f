/*
 * Narrows the loaded submissions by text, status and country, lists the countries to choose from
 * and builds the rows of the export. It works on arrays that were fetched before and leaves them
 * unchanged.
 */
import { titleCase } from "~/ui/format/capitalized";
import { mentions } from "~/ui/mentions";
import type { KycSubmission } from "./kyc-reads";

export interface KycFilters {
  text: string;
  /** Or "all". */
  status: string;
  /** Or "all". */
  country: string;
}

export function chosenSubmissions(submissions: KycSubmission[], { text, status, country }: KycFilters) {
  return submissions.filter(
    (one) =>
      (status === "all" || one.status === status) &&
      (country === "all" || one.country === country) &&
      mentions(text, one.full_name, one.country),
  );
}

/**
 * The empty array makes flatMap drop null and empty countries, and the set drops repeats: Spain,
 * null, Iran, Spain becomes Iran, Spain.
 */
export const countriesIn = (submissions: KycSubmission[]): string[] =>
  [...new Set(submissions.flatMap(({ country }) => country || []))].sort();

/** The lines of the exported file, the heads first. It has no links to the documents. */
export const kycLines = (submissions: KycSubmission[]): string[][] => [
  ["Name", "Country", "Document type", "Submitted", "Status", "Reviewed"],
  ...submissions.map((one) => [
    one.full_name,
    one.country ?? "",
    titleCase(one.id_document_type),
    one.created_at,
    one.status,
    one.reviewed_at ?? "",
  ]),
];
