import { pageMeta } from "~/core/page-meta";
import { UnsubscribePage } from "~/site/unsubscribe/unsubscribe-page";

export const meta = () =>
  pageMeta({
    title: "Unsubscribe",
    description: "Stop receiving app emails from Vornacle.",
    robots: "noindex",
  });

export default UnsubscribePage;
