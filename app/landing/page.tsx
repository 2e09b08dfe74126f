/*
 * Renders the landing page in two steps: the hero comes with the page, and the rest is loaded as a
 * part of its own. The language links are worked out once, when the module loads, and added to the
 * metadata.
 */
import { Suspense } from "react";
import { RiskBanner } from "~/core/chrome/risk-banner";
import { latePart } from "~/core/late-part";
import { builtLocales, routing, withLocale } from "~/core/locale/routing";
import { pageMeta } from "~/core/page-meta";
import { siteOrigin } from "~/core/settings";
import { builtFigures } from "~/site/built/figures";
import { LandingHero } from "~/site/landing/landing-hero";
import { ReturningUserRedirect } from "~/site/landing/returning-user-redirect";
import { landingData } from "~/site/landing/structured-data";

/** Only languages that have pages: an address without one would lead searchers nowhere. */
const alternates = [["x-default", routing.defaultLocale], ...builtLocales.map((locale) => [locale, locale])].map(
  ([hrefLang, locale = ""]) => ({
    tagName: "link",
    rel: "alternate",
    hrefLang,
    href: `${siteOrigin}${withLocale("/", locale)}`,
  }),
);

/**
 * Both parts are spread into one flat list of tags, with the language links last.
 */
export const meta = () => [...pageMeta({ path: "/", data: landingData }), ...alternates];

/**
 * Made once outside the component: made inside, it would be a new component type at each render,
 * and React would mount it afresh. While it loads, the fallback holds one screen of height.
 */
const BelowTheHero = latePart(() => import("~/site/landing/below-the-hero").then((file) => file.BelowTheHero));

function LandingPage() {
  return (
    <>
      <ReturningUserRedirect />
      {/* Lies over the hero's upper margin, so that nothing moves when it appears late. */}
      <RiskBanner className="absolute inset-x-0 z-10 mt-px" />
      <p className="sr-only">
        Vornacle is a global trading-signal marketplace. Verified providers share real-time signals across forex,
        crypto, stocks, commodities and indices. Traders make every decision themselves: it is not a copy-trading
        platform.
      </p>
      <LandingHero stats={{ totalUsers: builtFigures.traders, countriesCount: builtFigures.countries }} />
      <Suspense fallback={<div className="min-h-dvh" />}>
        <BelowTheHero />
      </Suspense>
    </>
  );
}

export { LandingPage as default };
