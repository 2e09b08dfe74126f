import { linkedInUrl, siteOrigin, xAccountUrl } from "~/core/settings";

/** The company behind the site, for search engines. */
export const organizationInFull = {
  "@type": "Organization",
  name: "Vornacle",
  alternateName: ["Vor Nacle", "Vornacle Marketplace"],
  url: siteOrigin,
  logo: `${siteOrigin}/icon-512.png`,
  description: "A global marketplace where verified providers publish trading signals and traders check their record.",
  sameAs: [xAccountUrl, linkedInUrl].filter(Boolean),
  knowsAbout: [
    "trading signals",
    "forex trading",
    "cryptocurrency trading",
    "stock trading",
    "commodities trading",
    "risk management",
    "trade journaling",
  ],
};
