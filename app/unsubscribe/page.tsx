/*
 * Route for stopping app emails, with noindex metadata and a re-exported page component.
 */
import { pageMeta } from "~/core/page-meta";

export const meta = () =>
  pageMeta({
    title: "Unsubscribe",
    description: "Stop receiving app emails from Vornacle.",
    robots: "noindex",
  });

export { UnsubscribePage as default } from "~/site/unsubscribe/unsubscribe-page";
