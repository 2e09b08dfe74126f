import { pageMeta } from "~/core/page-meta";
import { apiDocsData } from "~/site/api-docs/structured-data";

export const meta = () =>
  pageMeta({
    title: "API Documentation — Vornacle REST API",
    description:
      "Elite-tier REST API for Vornacle. Read signals, providers, and portfolio data programmatically. Bearer-authenticated, rate-limited, JSON responses.",
    keywords:
      "Vornacle API,trading signals REST API,trading signals JSON API,signals marketplace API,provider performance API,copy trading API",
    path: "/api-docs/",
    social: { title: "Vornacle REST API — Elite-tier Programmatic Access", short: "Vornacle REST API" },
    data: apiDocsData,
  });

export { ApiDocsPage as default } from "~/site/api-docs/api-docs-page";
