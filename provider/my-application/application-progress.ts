/*
 * Derives the progress steps, the checklist, the tier name and the right to change documents from
 * an application's fields alone.
 */
import { capitalized } from "~/ui/format/capitalized";
import type { ProviderApplication } from "./own-application";

type Step = [text: string, isDone: boolean];

/**
 * Null and an empty list both count as no documents.
 */
const hasDocuments = ({ documents_url }: Pick<ProviderApplication, "documents_url">): boolean =>
  Boolean(documents_url?.length);

export const takesDocuments = (status: string): boolean => status === "rejected" || status === "more_info";

type Reviewed = Pick<ProviderApplication, "status" | "reviewed_at" | "documents_url">;

/**
 * Each step is judged on its own, so a later one can be done before an earlier one: a rejected
 * application without documents gives true, false, true, true.
 */
export const progressOf = (application: Reviewed): Step[] => {
  const { status, reviewed_at } = application;
  return [
    ["Application Submitted", true],
    ["Documents Uploaded", hasDocuments(application)],
    ["Under Review", status !== "pending" || Boolean(reviewed_at)],
    ["Decision Made", ["approved", "withdrawn", "rejected"].includes(status)],
  ];
};

type Answered = Pick<ProviderApplication, "experience" | "strategy" | "documents_url">;

/**
 * Lengths are taken untrimmed, so blanks count; 20 characters are too few and 21 are enough.
 */
export const requirementsOf = (application: Answered): Step[] => [
  ["Trading experience described", application.experience.length > 20],
  ["Strategy outlined", application.strategy.length > 20],
  ["Supporting documents", hasDocuments(application)],
];

/** "gold" as "Gold"; without a tier "Basic". */
export const tierName = (tier: string | null): string => capitalized(tier ?? "") || "Basic";
