/*
 * Serves the portfolio route: keeps it out of search indexes and hands all drawing to the
 * journal's page component.
 */
import { pageMeta } from "~/core/page-meta";

export const meta = () =>
  pageMeta({
    title: "Portfolio",
    description: "What the providers you follow have brought, and the signals you track.",
    robots: "noindex, nofollow",
  });

export { PortfolioPage as default } from "~/journal/portfolio/portfolio-page";
