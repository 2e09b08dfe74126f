import { builtFigures } from "~/site/built/figures";
import { builtReviews } from "~/site/built/reviews";
import { RelatedTopics } from "~/site/content/content-page";
import { Comparison } from "./comparison";
import { faqItems } from "./faq-items";
import { ForProviders } from "./for-providers";
import { HowItWorks } from "./how-it-works";
import { LandingFaq } from "./landing-faq";
import { MemberVoices } from "./member-voices";
import { NewsletterCta } from "./newsletter-cta";
import { PlatformFigures } from "./platform-figures";
import { PricingTeaser } from "./pricing-teaser";
import { SampleSignals } from "./sample-signals";
import { TraderTypes } from "./trader-types";
import { Transparency } from "./transparency";

/** The landing page from its second screen on. */
export const BelowTheHero = () => (
  <>
    <SampleSignals />
    <PlatformFigures {...builtFigures} />
    <HowItWorks />
    <Transparency />
    <Comparison />
    <TraderTypes />
    <PricingTeaser />
    <MemberVoices reviews={builtReviews} />
    <ForProviders />
    <LandingFaq faqs={faqItems} />
    <div className="mx-auto w-full max-w-7xl px-4 pb-12 lg:px-6">
      <RelatedTopics
        label="Learn more about Vornacle"
        links={[
          ["how Vornacle works", "/how-vornacle-works"],
          ["what trading signals are", "/what-are-trading-signals"],
          ["how providers are verified", "/provider-verification"],
          ["decision support vs. copy trading", "/is-vornacle-copy-trading"],
          ["pricing plans", "/pricing"],
          ["trading education", "/blog"],
        ]}
      />
    </div>
    <NewsletterCta />
  </>
);
