import { pageMeta } from "~/core/page-meta";
import { siteOrigin } from "~/core/settings";
import { breadcrumbData } from "~/core/structured-data";
import { organizationInFull } from "~/site/organization";

export const meta = () =>
  pageMeta({
    title: "Brand",
    description:
      "Vornacle brand guidelines: logo downloads, the color palette, typography, voice and usage rules for press and partners.",
    path: "/brand/",
    data: [
      { ...organizationInFull, sameAs: [] },
      {
        "@type": "WebPage",
        url: `${siteOrigin}/brand`,
        name: "Vornacle Brand Kit",
        description: "Official brand assets, logo guidelines, colors, typography, and usage rules for Vornacle.",
      },
      breadcrumbData(["Brand", "/brand"]),
    ],
  });

export { BrandPage as default } from "~/site/brand/brand-page";
