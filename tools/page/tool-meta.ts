/*
 * Turns a tool's texts into the arguments of `pageMeta`: the plain fields for the head, and a list
 * of structured data describing the application, the optional steps, the questions and the
 * breadcrumb.
 */
import { pageMeta } from "~/core/page-meta";
import { siteOrigin } from "~/core/settings";
import { breadcrumbData, organization, questionsData } from "~/core/structured-data";
import { previewPicture } from "./preview-picture";
import type { ToolTexts } from "./tool-texts";

/** The head of a tool's page, with its data for search engines. */
export function toolMeta({ path, name, title, description, keywords, ...texts }: ToolTexts) {
  // The empty default lets the steps be mapped even if a `howTo` comes with none.
  const { application, steps = [], howTo, questions } = texts;
  // Optional parts are spread in, so an absent one leaves no key or entry behind. `picture` is
  // undefined for a path that has no preview version.
  return pageMeta({
    title,
    description,
    keywords,
    path: `${path}/`,
    picture: previewPicture(path, name),
    data: [
      {
        "@type": "SoftwareApplication",
        name: application.name ?? name,
        description: application.description,
        url: siteOrigin + path,
        applicationCategory: "FinanceApplication",
        operatingSystem: "Web",
        offers: { "@type": "Offer", price: "0", priceCurrency: "USD" },
        ...(application.hasAuthor && { author: organization }),
        ...(application.hasProvider && { provider: organization }),
      },
      ...(howTo
        ? [
            {
              "@type": "HowTo",
              name: howTo.name,
              step: (howTo.steps ?? steps).map(([step, text], index) => ({
                "@type": "HowToStep",
                position: index + 1,
                name: step,
                text,
              })),
            },
          ]
        : []),
      questionsData(questions),
      breadcrumbData(["Tools", "/tools"], [name, path]),
    ],
  });
}
