/*
 * Checks the age rule to the second and the KYC schema with its first complaint and its starting
 * values. The form cases all vary one complete entry, so each shows the effect of its own changes.
 */
import { expect, it } from "vitest";
import { isAdult } from "./is-adult";
import type { KycSubmission } from "./kyc-schema";
import { firstKycFault, kycSchema, kycStart } from "./kyc-schema";

// The first two cases lie one second apart, around midnight UTC on the birthday. Somebody born on
// 29 February turns 18 on 1 March when the year has no such day.
it.each([
  ["2008-12-19", "2026-12-18T23:59:59Z", false],
  ["2008-12-19", "2026-12-19T00:00:00Z", true],
  ["2008-01-10", "2026-01-09T12:00:00Z", false],
  ["2008-02-29", "2026-02-28T12:00:00Z", false],
  ["2008-02-29", "2026-03-01T00:00:00Z", true],
])("of somebody born on %s it is at %s %s that they are 18", (born, now, adult) =>
  expect(isAdult(born, new Date(now))).toBe(adult),
);

const scan = new File(["x"], "scan.pdf");
const complete = {
  ...kycStart(),
  full_name: " Ines Okoro ",
  date_of_birth: "1990-05-01",
  country: "Kenya",
  address: "4 Hill Road",
  id_document: scan,
  proof_of_address: scan,
  is_truthful: true,
};

// Where several entries are wrong, the expected text shows which comes first. The age is
// complained about only once the promise is given.
it.each([
  [{}, undefined],
  [{ full_name: " ", country: null, is_truthful: false }, "Full legal name is required"],
  [{ date_of_birth: "", address: "" }, "Date of birth is required"],
  [{ country: null, id_document: null }, "Country is required"],
  [{ id_document: null, proof_of_address: null }, "Identity document upload is required"],
  [{ date_of_birth: "2024-01-01", is_truthful: false }, "Please confirm the submission is truthful"],
  [{ date_of_birth: "2024-01-01" }, "You must be at least 18 years old to submit KYC"],
])("with %o it complains first: %s", (typed, fault) => expect(firstKycFault({ ...complete, ...typed })).toBe(fault));

it("begins anew with the rejected texts, but asks again for documents, promise and what is no choice any more", () => {
  const rejected = { ...complete, country: "Atlantis", id_document_type: "national_id", proof_of_address_type: "" };
  // "Atlantis" and the empty proof type are not on offer and fall back to the starting values,
  // while "national_id" is kept.
  expect(kycStart(rejected as unknown as KycSubmission)).toEqual({
    ...kycStart(),
    full_name: " Ines Okoro ",
    date_of_birth: "1990-05-01",
    address: "4 Hill Road",
    id_document_type: "national_id",
  });
  // The spaces around the name survive the restart and go only when the schema parses it.
  expect(kycSchema.parse(complete).full_name).toBe("Ines Okoro");
});
