/*
 * Changes one or two fields of a submission without flags and checks the descriptions and the
 * overall level that follow, mostly on both sides of a limit.
 */
import { expect, it } from "vitest";
import { kycRiskFlags } from "./kyc-risk-flags";

const now = new Date("2027-06-15T12:00:00Z");
/**
 * Raises no flag by itself, so whatever a row finds comes from its change.
 */
const calm = {
  status: "pending" as const,
  updated_at: "2027-06-15T00:00:00Z",
  date_of_birth: "1990-01-01",
  country: "Spain",
};
const waiting = (days: number) => ({ updated_at: new Date(now.getTime() - days * 86_400_000).toISOString() });

// Whole days count, so 7.9 days are 7 and raise nothing. Someone born on 2009-06-16 turns 18 the
// day after now and is still 17.
it.each([
  [{}, [], "none"],
  [waiting(7.9), [], "none"],
  [waiting(8), ["Pending for 8 days"], "medium"],
  [waiting(15), ["Pending for 15 days"], "high"],
  [{ ...waiting(15), status: "approved" as const }, [], "none"],
  [{ date_of_birth: "2009-06-16" }, ["User appears to be 17 years old"], "high"],
  [{ date_of_birth: "2009-06-15" }, [], "none"],
  [{ date_of_birth: "1926-06-16" }, [], "none"],
  [{ date_of_birth: "1926-06-15" }, ["Reported age is 101 years"], "medium"],
  [{ country: "Islamic Republic of IRAN" }, ["Country: Islamic Republic of IRAN"], "high"],
  [{ date_of_birth: null, country: "" }, ["Date of birth not provided", "Country not specified"], "low"],
])("of papers with %o says %o", (change, texts, level) => {
  const found = kycRiskFlags({ ...calm, ...change }, now);
  expect([found.flags.map(({ description }) => description), found.level]).toEqual([texts, level]);
});
