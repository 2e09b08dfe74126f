/*
 * Lays out a provider's home around the profile query that the caller hands in. QueryView picks
 * the outline, the failure, the set-up card or the dashboard from that query, where null data
 * means that there is no profile and undefined that there is no answer yet. Once the row is there,
 * the header and the figures get the row itself and the other sections just its id. Without a
 * profile, the set-up card looks for an application by the user's id instead.
 */
import { useQuery } from "@tanstack/react-query";
import { UserRoundPlus } from "lucide-react";
import { useAuth } from "~/core/session/use-auth";
import { Card } from "~/ui/card";
import { QueryView } from "~/ui/query-view";
import { ApplicationLink } from "../application-link";
import { existingApplication } from "../existing-application";
import type { useOwnProvider } from "../use-own-provider";
import { ActiveSignals } from "./active-signals";
import { AttentionPanel } from "./attention-panel";
import { GrowthLinks } from "./growth-links";
import { HomeHeader } from "./home-header";
import { HomeOutline } from "./home-outline";
import { Performance } from "./performance";
import { RecentClosedSignals } from "./recent-closed-signals";
import { SubscriberEngagementCard } from "./subscriber-engagement-card";
import { WeeklyReportCard } from "./weekly-report-card";

/** A provider's home: what waits for them, how they are doing, and how to reach who follows them. */
export function ProviderDashboard({ own }: { own: ReturnType<typeof useOwnProvider> }) {
  // Needed only for the empty state: with no profile there is no provider id to go by. Without a
  // user, nothing is drawn there.
  const { user } = useAuth();
  // If there was no profile at the last visit, this waits for the new answer, since there may be one now.
  const query = own.data === null && own.isFetching ? { ...own, data: undefined } : own;
  return (
    <QueryView
      query={query}
      loading={<HomeOutline />}
      empty={user && <SetUpProfile userId={user.id} />}
      failed={{ title: "Couldn't load your provider profile" }}
    >
      {(provider) => (
        <>
          <HomeHeader provider={provider} />
          <AttentionPanel providerId={provider.id} />
          <Performance provider={provider} />
          <ActiveSignals providerId={provider.id} />
          <RecentClosedSignals providerId={provider.id} />
          <WeeklyReportCard providerId={provider.id} />
          <div className="grid gap-4 lg:grid-cols-2 lg:gap-6">
            <SubscriberEngagementCard providerId={provider.id} />
            <GrowthLinks providerId={provider.id} />
          </div>
          <Methodology />
        </>
      )}
    </QueryView>
  );
}

/**
 * A component of its own so that its query starts only when this card is drawn; while a profile is
 * shown, this card asks for no application.
 */
function SetUpProfile({ userId }: { userId: string }) {
  // The application is undefined while it is being read and also if the read fails. The sentence
  // about completing the setup is therefore shown in those cases too, and left out only once an
  // application has been found.
  const { data: application } = useQuery(existingApplication(userId));
  return (
    <Card className="flex flex-col items-center gap-2 px-6 py-16 text-center">
      <span aria-hidden className="mb-2 flex size-12 items-center justify-center rounded-lg brand-tint">
        <UserRoundPlus className="size-6" />
      </span>
      <h1 className="text-lg font-semibold">Set Up Your Provider Profile</h1>
      <p className="max-w-md text-sm text-balance text-muted-foreground">
        You've selected the Provider role, but you don't have a provider profile yet.
        {!application && " Complete the setup to start publishing signals."}
      </p>
      <ApplicationLink userId={userId} />
    </Card>
  );
}

/**
 * Needs no data of its own, but it is drawn with the dashboard's sections, so it appears only once
 * a profile is there and not beside the outline or the set-up card.
 */
const Methodology = () => (
  <section className="rounded-lg bg-muted/50 p-4 text-xs leading-relaxed text-muted-foreground">
    <h2 className="mb-1 font-semibold text-foreground">Performance Methodology</h2>
    <p className="max-w-200">
      All performance metrics displayed are calculated exclusively from verified closed signals posted on Vornacle. Win
      rates, returns, and drawdown figures represent simulated performance and do not reflect actual trading account
      results. Past signal performance is not indicative of future results.
    </p>
  </section>
);
