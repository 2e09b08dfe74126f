import type { QueryClient } from "@tanstack/react-query";
import { featuresOf } from "~/core/entitlements/use-platform-features";
import { pageRead } from "~/core/query/use-pages";
import { ownUsername } from "~/core/session/pick-username-gate";
import { readRoles } from "~/core/session/role-provider";
import { actionableRelevance } from "~/feed/actionable/actionable-relevance";
import { activeSignals } from "~/feed/actionable/active-signals";
import { awaitingLimit } from "~/feed/dashboard/awaiting-limit";
import { recentSignals } from "~/feed/dashboard/recent-signals";
import { copiedSignals } from "~/journal/copied-signals";
import { ownProvider } from "~/provider/use-own-provider";
import { pendingSignals } from "~/signals/awaiting/pending-signals";
import {
  awaitingLimit as explorerAwaitingLimit,
  explorerSignals,
  noFilters,
} from "~/signals/explorer/explorer-signals";
import { ownSignals } from "~/signals/manage/own-signals";
import { signalBookmark } from "~/signals/page/signal-bookmark";
import { signalDetails } from "~/signals/page/signal-details";

export type Reads = (queries: QueryClient, userId: string, recordId: string) => Promise<unknown>[];

/** What every signed-in page reads before it shows anything. */
export const frameReads: Reads = (queries, userId) => [readRoles(userId), queries.fetchQuery(ownUsername(userId))];

/** The provider's own pages: they first read which provider the user is, and everything else needs that answer. */
const providerPages = ["signals", "performance", "followers", "earnings", "journal", "live-stream", "tutorials"];
const providerReads: Reads = (queries, userId) => [queries.fetchQuery(ownProvider(userId))];

/** What a provider's page reads as soon as it is known which provider the user is. */
export const ownProviderReads: Record<string, Reads> = {
  "/provider/signals": (queries, _userId, providerId) => [queries.fetchQuery(pageRead(ownSignals(providerId)))],
};

/** What a page reads first. These reads are sent while the page's scripts are still on their way. */
export const firstReads: Record<string, Reads> = {
  "/dashboard": (queries, userId) => [
    queries.fetchQuery(activeSignals),
    queries.fetchQuery(recentSignals),
    queries.fetchQuery(pendingSignals(undefined, awaitingLimit)),
    queries.fetchQuery(actionableRelevance(userId)),
    queries.fetchQuery(featuresOf(userId)),
  ],
  "/signals-explorer": (queries) => [
    queries.fetchQuery(explorerSignals(noFilters)),
    queries.fetchQuery(pendingSignals(undefined, explorerAwaitingLimit)),
  ],
  "/signals/_": (queries, userId, signalId) => [
    queries.fetchQuery(signalDetails(signalId)),
    queries.fetchQuery(featuresOf(userId)),
    queries.fetchQuery(signalBookmark(signalId, userId)),
    queries.fetchQuery(copiedSignals(userId)),
  ],
  ...Object.fromEntries(providerPages.map((page) => [`/provider/${page}`, providerReads])),
};
