import { pageMeta } from "~/core/page-meta";
import { ProviderTutorialsPage } from "~/provider/tutorials/tutorials-page";

export const meta = () =>
  pageMeta({
    title: "Trading Tutorials",
    description: "Share your trading knowledge with your followers.",
    robots: "noindex, nofollow",
  });

export default ProviderTutorialsPage;
