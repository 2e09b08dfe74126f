/*
 * Collects warnings about waiting time, age and country, then takes the worst severity as the
 * overall level. The rules don't depend on each other, so one submission can raise several flags.
 */
import { differenceInYears } from "date-fns/differenceInYears";
import { rightNow } from "~/ui/clock";
import { calendarDay } from "~/ui/format/dates";
import { daysPending, mostDaysPending } from "./kyc-figures";
import type { KycSubmission } from "./kyc-reads";

export type Severity = "low" | "medium" | "high";

interface KycRiskFlag {
  id: string;
  label: string;
  description: string;
  severity: Severity;
}

/**
 * The worst comes first, because the level is the first of these that some flag has.
 */
const severities: Severity[] = ["high", "medium", "low"];

/**
 * Matches anywhere in the name and in any case, so longer official names are caught too.
 */
const highRiskCountries = /North Korea|Iran|Syria/i;

type Judged = Pick<KycSubmission, "updated_at" | "date_of_birth" | "country" | "status">;

/** What a reviewer should look at twice, and how bad it is altogether. */
export function kycRiskFlags(submission: Judged, now = rightNow()) {
  const { date_of_birth, country, status } = submission;
  const flags: KycRiskFlag[] = [];
  const flag = (id: string, label: string, description: string, severity: Severity) =>
    flags.push({ id, label, description, severity });

  const days = daysPending(submission, now);
  // Days are whole, so 7 raises nothing, 8 to 14 are medium and 15 or more are high.
  if (status === "pending" && days > mostDaysPending)
    flag("long-pending", "Long Pending", `Pending for ${days} days`, days > 14 ? "high" : "medium");

  if (date_of_birth) {
    // Both limits are exclusive: 18 and 100 raise nothing, 17 and 101 do.
    const age = differenceInYears(now, calendarDay(date_of_birth));
    if (age < 18) flag("underage", "Underage", `User appears to be ${age} years old`, "high");
    if (age > 100) flag("age-suspicious", "Suspicious Age", `Reported age is ${age} years`, "medium");
  } else flag("no-dob", "No DOB", "Date of birth not provided", "low");

  if (!country) flag("no-country", "No Country", "Country not specified", "low");
  else if (highRiskCountries.test(country))
    flag("high-risk-country", "High-Risk Region", `Country: ${country}`, "high");

  // No flags means no match, hence "none".
  const level: Severity | "none" =
    severities.find((severity) => flags.some((one) => one.severity === severity)) ?? "none";
  return { flags, level };
}
