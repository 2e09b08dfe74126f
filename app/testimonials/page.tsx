/*
 * Serves the testimonials page and describes the product to search engines. The figures from the
 * built-in reviews become a rating, the rating goes into the product, and the product joins the
 * breadcrumb in the metadata.
 */
import { pageMeta } from "~/core/page-meta";
import { siteOrigin } from "~/core/settings";
import { breadcrumbData } from "~/core/structured-data";
import { builtReviews } from "~/site/built/reviews";
import { reviewFigures } from "~/site/testimonials/review-figures";

/**
 * Worked out once, when the module loads. An average of 4.66 is later given as "4.7".
 */
const { total, average } = reviewFigures(builtReviews);

/** Search engines are told of a rating only where there are reviews. */
const aggregateRating =
  total > 0
    ? {
        "@type": "AggregateRating",
        ratingValue: average.toFixed(1),
        bestRating: "5",
        worstRating: "1",
        ratingCount: total,
      }
    : undefined;

/**
 * Without reviews aggregateRating is undefined, and JSON.stringify leaves such a key out.
 */
const product = {
  "@type": "Product",
  name: "Vornacle Trading Signals Platform",
  description: "Trading signals platform aggregating forex, crypto, and stock signals from verified providers.",
  brand: { "@type": "Brand", name: "Vornacle" },
  url: siteOrigin,
  aggregateRating,
};

export const meta = () =>
  pageMeta({
    title: "User Reviews & Testimonials",
    description:
      "Read authentic reviews from traders using Vornacle. See what followers and signal providers say about our trading signals platform.",
    path: "/testimonials/",
    data: [product, breadcrumbData(["Testimonials", "/testimonials"])],
  });

export { TestimonialsPage as default } from "~/site/testimonials/testimonials-page";
