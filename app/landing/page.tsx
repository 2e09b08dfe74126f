import { RiskBanner } from "~/core/chrome/risk-banner";
import { pageMeta } from "~/core/page-meta";
import { Hero } from "~/site/landing/hero";
import { HonestRisk } from "~/site/landing/honest-risk";
import { SignalLife } from "~/site/landing/signal-life";
import { TwoSides } from "~/site/landing/two-sides";

export const meta = () => pageMeta({});

export default function LandingPage() {
  return (
    <>
      {/* Laid over the hero's upper margin: it appears late, and nothing may jump. */}
      <RiskBanner className="absolute inset-x-0 z-10 mt-px" />
      <Hero />
      <SignalLife />
      <HonestRisk />
      <TwoSides />
    </>
  );
}
