/*
 * Describes the site, the application, the questions and the breadcrumb for search engines, as a
 * list that is built once when the module loads.
 */
import { planPrices } from "~/core/backend/plan-prices.gen";
import type { StructuredData } from "~/core/page-meta";
import { siteOrigin } from "~/core/settings";
import { breadcrumbData, organization, questionsData } from "~/core/structured-data";
import { organizationInFull } from "~/site/organization";
import { faqItems } from "./faq-items";

/**
 * The braces around search_term_string have no dollar sign, so they stay in the address as a
 * placeholder. Its name must match the one in query-input. Prices are given as strings, the
 * highest taken from the price table.
 */
export const landingData: StructuredData[] = [
  organizationInFull,
  {
    "@type": "WebSite",
    name: "Vornacle",
    url: siteOrigin,
    potentialAction: {
      "@type": "SearchAction",
      target: { "@type": "EntryPoint", urlTemplate: `${siteOrigin}/marketplace?q={search_term_string}` },
      "query-input": "required name=search_term_string",
    },
  },
  {
    "@type": "SoftwareApplication",
    name: "Vornacle",
    operatingSystem: "Web",
    applicationCategory: "FinanceApplication",
    offers: {
      "@type": "AggregateOffer",
      lowPrice: "0",
      highPrice: `${planPrices.elite.usd}`,
      priceCurrency: "USD",
      offerCount: "4",
    },
    image: `${siteOrigin}/og-image.png`,
    screenshot: `${siteOrigin}/og-image.png`,
    thumbnailUrl: `${siteOrigin}/icon-512.png`,
    author: organization,
  },
  questionsData(faqItems.map(({ question, answer }) => [question, answer])),
  breadcrumbData(),
];
