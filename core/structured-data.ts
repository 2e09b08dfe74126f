import type { StructuredData } from "./page-meta";
import { siteOrigin } from "./settings";

/** What several pages tell search engines, each as one block for `pageMeta`. */

export const organization = { "@type": "Organization", name: "Vornacle", url: siteOrigin };
export const publisher = { ...organization, logo: { "@type": "ImageObject", url: `${siteOrigin}/icon-512.png` } };

/** The way to a page below "Home"; paths without a last slash. */
export const breadcrumbData = (...trail: [name: string, path: string][]): StructuredData => ({
  "@type": "BreadcrumbList",
  itemListElement: [["Home", "/"], ...trail].map(([name, path], index) => ({
    "@type": "ListItem",
    position: index + 1,
    name,
    item: siteOrigin + path,
  })),
});

/** A question and its answer, as the page shows them: search engines get the same list. */
export type Question = [question: string, answer: string];

export const questionsData = (questions: Question[]): StructuredData => ({
  "@type": "FAQPage",
  mainEntity: questions.map(([name, text]) => ({
    "@type": "Question",
    name,
    acceptedAnswer: { "@type": "Answer", text },
  })),
});
