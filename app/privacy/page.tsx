/*
 * Puts the privacy text into the shared legal layout. One constant names both the browser title
 * and the layout, so the two can't drift apart.
 */
import { pageMeta } from "~/core/page-meta";
import { LegalPage } from "~/site/legal/legal-page";
import { Privacy } from "~/site/legal/privacy";

const name = "Privacy Policy";

export const meta = () =>
  pageMeta({
    title: name,
    description:
      "What Vornacle learns about you, what it is used for, who gets to see it, and how you stay in charge of it.",
    path: "/privacy/",
  });

function PrivacyPage() {
  return (
    <LegalPage name={name}>
      <Privacy />
    </LegalPage>
  );
}

export { PrivacyPage as default };
