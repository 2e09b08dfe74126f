/*
 * Builds the page that shows one provider to the public: a hero with signal counts, two tabs and a
 * link that asks the reader to follow. The record comes in as a prop, so the page can draw at
 * once, while the counts and the recent posts are read here through `useQuery`. The counts go down
 * to the hero. The result of the posts query is not used here; running it puts the posts in the
 * query cache under the key that `recentPosts` builds. `Section` gives both tabs the same two
 * columns.
 */
import { useQuery } from "@tanstack/react-query";
import type { ReactNode } from "react";
import { PublicPageBar } from "~/core/chrome/public-page-bar";
import { RiskBanner } from "~/core/chrome/risk-banner";
import { hapticFeedback } from "~/core/native/haptic-feedback";
import { MembersLink } from "~/core/session/members-link";
import { useSafeTranslations } from "~/core/translation";
import { Button } from "~/ui/button";
import { Tabs, TabsContent, TabsList, TabsTrigger } from "~/ui/tabs";
import { MiniLeaderboard } from "../mini-leaderboard";
import type { ProviderRecord } from "../provider-record";
import { FollowProviderCta } from "./follow-provider-cta";
import { MobileCtaBar } from "./mobile-cta-bar";
import { ProviderAboutCard } from "./provider-about-card";
import { ProviderActivityChart } from "./provider-activity-chart";
import { ProviderHero } from "./provider-hero";
import { ProviderRecentPosts } from "./provider-recent-posts";
import { ProviderRiskDisclosure } from "./provider-risk-disclosure";
import { recentPosts, signalCounts } from "./public-reads";

/** Shown when the counts couldn't be read, which must not look like zero. */
const uncounted = { active: "—", closed: "—" };

/**
 * Takes a whole record, while `publicProvider` can yield null for a provider who is missing or
 * inactive, so whoever renders this has to settle that case first.
 */
export function PublicProvider({ provider }: { provider: ProviderRecord }) {
  const t = useSafeTranslations("publicProvider");
  // The hero gets one of three things: the counts once they are there, undefined while they are
  // being read, and the dashes of `uncounted` after a failure. Since `signalStats` is asked first,
  // counts that were read earlier stay on show when a later refetch fails.
  const { data: signalStats, isError } = useQuery(signalCounts(provider.id));
  // Read before their tab opens, which would say that there are no posts until they have come.
  useQuery(recentPosts(provider));
  // One element serves both tabs: it follows the about card beside the overview and stands alone
  // beside the feed. Below the `lg` width the grid has a single column, so it comes after the
  // tab's main content.
  const invitation = (
    <>
      <FollowProviderCta provider={provider} />
      <MiniLeaderboard currentProviderId={provider.id} />
    </>
  );
  // The link at the bottom names `/provider/` plus the id as the page that is wanted, not this
  // public one. Its haptic call is started with `void`, so nothing waits for the vibration.
  return (
    <>
      <RiskBanner />
      <PublicPageBar
        label={t("topNav.label", { defaultValue: "Provider navigation" })}
        back={["/marketplace", t("topNav.backToMarketplace", { defaultValue: "Back to marketplace" })]}
        className="max-w-6xl"
      >
        <p className="flex min-w-0 items-center gap-2 text-xs text-muted-foreground">
          <span className="text-10 font-semibold tracking-wider uppercase">
            {t("topNav.providerLabel", { defaultValue: "Provider" })}
          </span>
          <span aria-hidden>/</span>
          <span className="truncate font-semibold text-foreground">{provider.name}</span>
        </p>
      </PublicPageBar>
      <main className="mx-auto w-full max-w-6xl space-y-4 px-3 pt-3 pb-6 sm:px-4 sm:pt-4 sm:pb-[calc(var(--mobile-nav-height)+1.5rem)]">
        <ProviderHero provider={provider} signalStats={signalStats ?? (isError ? uncounted : undefined)} />
        <Tabs defaultValue="overview">
          <TabsList aria-label={t("tabs.label", { defaultValue: "Provider sections" })}>
            <TabsTrigger value="overview">{t("tabs.overview", { defaultValue: "Overview" })}</TabsTrigger>
            <TabsTrigger value="feed">{t("tabs.feed", { defaultValue: "Feed" })}</TabsTrigger>
          </TabsList>
          <Section
            value="overview"
            side={
              <>
                <ProviderAboutCard provider={provider} />
                {invitation}
              </>
            }
          >
            <ProviderActivityChart providerId={provider.id} />
            <ProviderRiskDisclosure />
          </Section>
          <Section value="feed" side={invitation}>
            <ProviderRecentPosts provider={provider} />
          </Section>
        </Tabs>
      </main>
      <MobileCtaBar>
        <Button asChild size="xl" className="w-full">
          <MembersLink wanted={`/provider/${provider.id}`} onClick={() => void hapticFeedback.medium()}>
            <span className="truncate">
              {t("mobileCta.follow", { defaultValue: "Follow {name}", name: provider.name })}
            </span>
          </MembersLink>
        </Button>
      </MobileCtaBar>
    </>
  );
}

/** The content of a tab. On large screens `side` stays in view while the page scrolls. */
const Section = ({ value, side, children }: { value: string; side: ReactNode; children: ReactNode }) => (
  <TabsContent value={value} className="mt-4 grid items-start gap-4 lg:grid-cols-[minmax(0,1fr)_320px]">
    <div className="min-w-0 space-y-4">{children}</div>
    <div className="min-w-0 space-y-4 lg:sticky lg:top-[calc(4rem+var(--top-inset))]">{side}</div>
  </TabsContent>
);
