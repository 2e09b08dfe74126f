import { siteOrigin } from "~/core/settings";
import { questions } from "./questions";

const url = `${siteOrigin}/api-docs/`;

/** What search engines learn of the page. */
export const apiDocsData = {
  "@context": "https://schema.org",
  "@graph": [
    { "@type": "WebPage", name: "Vornacle API Documentation", url },
    {
      "@type": "APIReference",
      name: "Vornacle REST API",
      url,
      programmingModel: "REST",
      targetProduct: { "@type": "SoftwareApplication", name: "Vornacle", applicationCategory: "FinanceApplication" },
    },
    {
      "@type": "FAQPage",
      mainEntity: questions.map(([name, text]) => ({
        "@type": "Question",
        name,
        acceptedAnswer: { "@type": "Answer", text },
      })),
    },
    {
      "@type": "BreadcrumbList",
      itemListElement: [
        { "@type": "ListItem", position: 1, name: "Home", item: `${siteOrigin}/` },
        { "@type": "ListItem", position: 2, name: "API Docs", item: url },
      ],
    },
  ],
};
