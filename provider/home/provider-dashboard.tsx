import { useQuery } from "@tanstack/react-query";
import { UserRoundPlus } from "lucide-react";
import { useAuth } from "~/core/session/use-auth";
import { Card } from "~/ui/card";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import { ApplicationLink } from "../application-link";
import { existingApplication } from "../existing-application";
import { useOwnProvider } from "../use-own-provider";
import { ActiveSignals } from "./active-signals";
import { AttentionPanel } from "./attention-panel";
import { GrowthLinks } from "./growth-links";
import { HomeHeader } from "./home-header";
import { Performance } from "./performance";
import { RecentClosedSignals } from "./recent-closed-signals";
import { SubscriberEngagementCard } from "./subscriber-engagement-card";
import { WeeklyReportCard } from "./weekly-report-card";

/** A provider's home: what waits for them, how they are doing, and how to reach who follows them. */
export function ProviderDashboard() {
  const { user } = useAuth();
  const own = useOwnProvider();
  // Who had no profile at the last visit may have one now.
  const query = own.data === null && own.isFetching ? { ...own, data: undefined } : own;
  return (
    <div className="mx-auto flex w-full max-w-7xl flex-col gap-4 p-3 sm:p-4 lg:gap-6 lg:p-6">
      <QueryView
        query={query}
        loading={<Loading />}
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
    </div>
  );
}

const Loading = () => (
  <div role="status" aria-label="Loading your dashboard" className="flex flex-col gap-4 lg:gap-6">
    <Skeleton className="h-12 rounded-lg" />
    <Skeleton className="h-36 rounded-lg" />
    <div className="grid grid-cols-2 gap-2 sm:gap-3 lg:grid-cols-4">
      {["first", "second", "third", "fourth"].map((tile) => (
        <Skeleton key={tile} className="h-28 rounded-lg" />
      ))}
    </div>
    <Skeleton className="h-80 rounded-lg" />
  </div>
);

function SetUpProfile({ userId }: { userId: string }) {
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
