/*
 * Puts the code of conduct into the shared legal layout. The same constant goes to the metadata
 * and the layout, which keeps their names equal.
 */
import { CodeOfConduct } from "~/site/legal/code-of-conduct";
import { LegalPage, legalMeta } from "~/site/legal/legal-page";

const name = "Provider Code of Conduct";

export const meta = () =>
  legalMeta({
    name,
    path: "/provider-code-of-conduct",
    description: "The seven principles that every signal provider on Vornacle agrees to, and the reasons for them.",
  });

function CodeOfConductPage() {
  return (
    <LegalPage name={name}>
      <CodeOfConduct />
    </LegalPage>
  );
}

export { CodeOfConductPage as default };
