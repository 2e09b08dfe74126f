import { Cookies } from "~/site/legal/cookies";
import { LegalPage, legalMeta } from "~/site/legal/legal-page";

const name = "Cookie Policy";

export const meta = () =>
  legalMeta({
    name,
    path: "/cookies",
    description: "What Vornacle stores on your device, what it is for, and how you decide about it.",
  });

function CookiesPage() {
  return (
    <LegalPage name={name}>
      <Cookies />
    </LegalPage>
  );
}

export { CookiesPage as default };
