/*
 * Puts the terms of service into the shared legal layout, with one name constant for both the
 * metadata and the layout.
 */
import { LegalPage, legalMeta } from "~/site/legal/legal-page";
import { Terms } from "~/site/legal/terms";

const name = "Terms of Service";

export const meta = () =>
  legalMeta({
    name,
    path: "/terms",
    description:
      "The terms for using Vornacle: what the service does, what it doesn't, and what you and signal providers agree to.",
  });

function TermsPage() {
  return (
    <LegalPage name={name}>
      <Terms />
    </LegalPage>
  );
}

export { TermsPage as default };
