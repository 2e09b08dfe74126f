import { accountState } from "./application-columns";
import type { ProviderApplication } from "./application-reads";

/** The lines of the exported file, the heads first. */
export const applicationLines = (applications: ProviderApplication[]): string[][] => [
  ["Applicant", "Email", "Submitted", "Status", "MyFXBook", "Monthly price", "Experience", "Strategy"],
  ...applications.map((one) => [
    one.applicant_name,
    one.email,
    one.submitted_at ?? "",
    one.status,
    accountState(one),
    String(one.subscription_price ?? ""),
    one.experience,
    one.strategy,
  ]),
];
