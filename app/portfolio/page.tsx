import { pageMeta } from "~/core/page-meta";
import { PortfolioPage } from "~/journal/portfolio/portfolio-page";

export const meta = () =>
  pageMeta({
    title: "Portfolio",
    description: "What the providers you follow have brought, and the signals you track.",
    robots: "noindex, nofollow",
  });

export default PortfolioPage;
