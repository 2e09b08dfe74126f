/*
 * Puts the risk disclosure into the shared legal layout. The name constant is used for the
 * metadata and the layout, so a rename needs one edit.
 */
import { LegalPage, legalMeta } from "~/site/legal/legal-page";
import { RiskDisclosure } from "~/site/legal/risk-disclosure";

const name = "Risk Disclosure";

export const meta = () =>
  legalMeta({
    name,
    path: "/risk-disclosure",
    description:
      "Trading can cost you all the money you trade with. Read what that means for signals and records on Vornacle.",
  });

function RiskDisclosurePage() {
  return (
    <LegalPage name={name}>
      <RiskDisclosure />
    </LegalPage>
  );
}

export { RiskDisclosurePage as default };
