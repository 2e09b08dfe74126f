/*
 * Describes the API page to search engines, reusing the questions that readers see on it.
 */
import { siteOrigin } from "~/core/settings";
import { breadcrumbData, questionsData } from "~/core/structured-data";
import { questions } from "./questions";

/**
 * Shared by the page's entry and the API's, so both name the same address.
 */
const url = `${siteOrigin}/api-docs`;

/** What search engines learn of the page. */
export const apiDocsData = [
  { "@type": "WebPage", name: "Vornacle API Documentation", url },
  {
    "@type": "APIReference",
    name: "Vornacle REST API",
    url,
    programmingModel: "REST",
    targetProduct: { "@type": "SoftwareApplication", name: "Vornacle", applicationCategory: "FinanceApplication" },
  },
  questionsData(questions),
  breadcrumbData(["API Docs", "/api-docs"]),
];
