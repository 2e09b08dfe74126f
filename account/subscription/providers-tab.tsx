/*
 * Shows the user's provider subscriptions, each with the provider's portrait, tier, start date and
 * a badge for its state. The rows come from `providerSubscriptions`, which has already dropped
 * those that aren't held any more. `QueryView` chooses between placeholder, failure, the empty
 * state with its link to the marketplace, and the list.
 */
import { useQuery } from "@tanstack/react-query";
import { Compass, Users } from "lucide-react";
import { LocaleLink } from "~/core/locale/locale-link";
import { Badge } from "~/ui/badge";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { EmptyState } from "~/ui/empty-state";
import { fullDay, shortDay } from "~/ui/format/dates";
import { Portrait } from "~/ui/portrait";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import { hasRunOut, providerSubscriptions } from "./provider-subscriptions";
import { TabHeading } from "./tab-heading";

/**
 * The badge asks `hasRunOut` before it looks at the status, because a row can be "active" with an
 * end in the past: that one reads "Expired". A cancelled row whose end is still ahead reads "Runs
 * until" with the day, and an active row without an end reads "Active". A cancelled row can also
 * run out after it was fetched, and then turns to "Expired" at the next rendering. A provider that
 * is missing or has no name is shown as "Unknown".
 */
export const ProvidersTab = ({ userId }: { userId: string }) => (
  <>
    <TabHeading
      title="Provider Subscriptions"
      isComing
      text="Subscribe to individual providers to unlock their premium signals"
      free="No platform fee required"
      note="subscribe directly to any provider"
    />
    <QueryView
      query={useQuery(providerSubscriptions(userId))}
      loading={<Skeleton role="status" aria-label="Loading provider subscriptions" className="h-40" />}
      failed={{ title: "Couldn't load your provider subscriptions" }}
      empty={
        <EmptyState
          icon={Users}
          title="No provider subscriptions yet"
          text="Nobody can subscribe to a provider yet. You can follow them, which is free."
          action={
            <Button asChild size="lg">
              <LocaleLink to="/marketplace">
                <Compass aria-hidden />
                Explore Providers
              </LocaleLink>
            </Button>
          }
        />
      }
    >
      {(subscriptions) => (
        <Card>
          <ul className="divide-y">
            {subscriptions.map(({ id, status, tier, started_at, providers, ...time }) => (
              <li key={id} className="flex items-center gap-3 p-3 sm:p-4">
                <Portrait
                  name={providers?.name}
                  picture={providers?.avatar_url}
                  alt={providers?.name || "Provider"}
                  className="size-10"
                />
                <div className="min-w-0 flex-1">
                  <p className="truncate text-sm font-semibold text-foreground">{providers?.name || "Unknown"}</p>
                  <p className="mt-0.5 text-xs text-muted-foreground">
                    {tier && `${tier} • `}Since {fullDay(started_at)}
                  </p>
                </div>
                {hasRunOut(time) ? (
                  <Badge variant="muted">Expired</Badge>
                ) : status === "cancelled" && time.expires_at ? (
                  <Badge variant="muted">Runs until {shortDay(time.expires_at)}</Badge>
                ) : (
                  <Badge variant="success">Active</Badge>
                )}
              </li>
            ))}
          </ul>
        </Card>
      )}
    </QueryView>
  </>
);
