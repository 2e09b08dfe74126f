/*
 * Turns raw platform counts into a fixed list of rated checks, and that list into one percentage.
 * Each check names the counts it needs and a function that rates them; a shared helper calls that
 * function only when all of them are known. Nothing is fetched here, so the rules can be tested
 * with plain numbers.
 */
import { CreditCard, type LucideIcon, Mail, ShieldCheck, Users } from "lucide-react";
import { grouped } from "~/ui/format/counts";

export type HealthStatus = "healthy" | "warning" | "critical";

export interface HealthCheck {
  label: string;
  icon: LucideIcon;
  status: HealthStatus;
  detail: string;
}

/** Null when it couldn't be counted. */
type Count = number | null;

export type HealthCounts = Record<
  "users" | "newUsers" | "providers" | "activeSignals" | "failedPayments" | "pendingMails" | "pendingReports",
  Count
>;

/** The status for a number of rows that wait or have failed. */
function rate(count: number, warning: number, critical: number): HealthStatus {
  // Comes first because a critical count also reaches the warning limit. Both limits are
  // inclusive: with 1 and 5, a count of 4 is a warning and 5 is critical.
  if (count >= critical) return "critical";
  return count >= warning ? "warning" : "healthy";
}

type Rating = [status: HealthStatus, detail: string];

/**
 * The rating function gets the counts in the order of the list, so the two must agree.
 */
function check(label: string, icon: LucideIcon, counts: Count[], rated: (...counts: number[]) => Rating): HealthCheck {
  // Drops null but keeps 0, which is a real count.
  const known = counts.filter((count) => count !== null);
  // Something that can't be counted is no sign of health.
  const unknown: Rating = ["warning", "Couldn't be counted. Refresh to try again."];
  // A shorter list means that something was null: [1200, null] leaves one of two, so the whole
  // check becomes a warning and the rating function never runs.
  const [status, detail] = known.length === counts.length ? rated(...known) : unknown;
  return { label, icon, status, detail };
}

/**
 * Labels must differ, as the page uses them as keys. The list must not be empty either, because
 * the score divides by its length.
 */
export const healthChecks = (counts: HealthCounts): HealthCheck[] => [
  check("User Growth", Users, [counts.users, counts.newUsers], (all, recent) => [
    recent > 0 ? "healthy" : "warning",
    `${grouped(all)} total users, ${grouped(recent)} new in last 7 days`,
  ]),
  check("Signal Providers", ShieldCheck, [counts.providers, counts.activeSignals], (all, signals) => [
    all > 0 ? "healthy" : "warning",
    `${grouped(all)} providers, ${grouped(signals)} active signals`,
  ]),
  check("Payments", CreditCard, [counts.failedPayments], (failed) => [
    rate(failed, 1, 5),
    `${failed === 0 ? "No" : grouped(failed)} failed payments in last 7 days`,
  ]),
  check("Email Queue", Mail, [counts.pendingMails], (pending) => [
    rate(pending, 50, 200),
    `${grouped(pending)} emails pending in queue`,
  ]),
  check("Content Moderation", ShieldCheck, [counts.pendingReports], (pending) => [
    rate(pending, 10, 50),
    `${grouped(pending)} pending content reports`,
  ]),
];

/** The share of healthy checks, in percent. */
export const healthScore = (checks: HealthCheck[]): number =>
  Math.round((checks.filter(({ status }) => status === "healthy").length / checks.length) * 100);
