import { Plus, Signal as SignalIcon, TrendingUp } from "lucide-react";
import { useState } from "react";
import { useLate } from "~/core/late";
import { usePages } from "~/core/query/use-pages";
import { useSettledPage } from "~/core/query/use-settled-page";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { EmptyState } from "~/ui/empty-state";
import { Page } from "~/ui/page";
import { PageTurner } from "~/ui/page-turner";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import type { Signal, SignalResult } from "../signal";
import { listMenus } from "./list-menus";
import { OwnSignalCounts } from "./own-signal-counts";
import { noFilters, ownSignals } from "./own-signals";
import { OwnSignalsFilterBar } from "./own-signals-filter-bar";
import type { SignalDialogName } from "./signal-menu";
import { SignalRow } from "./signal-row";

/** Everything that a provider has published, and what can still be done with it. */
export function SignalManager({ providerId }: { providerId: string }) {
  const [filters, setFilters] = useState(noFilters);
  const pages = usePages(ownSignals(providerId, filters));
  const [isPublishing, setPublishing] = useState(false);
  // Keeps the signal as it was when the dialog was opened, so that reading the list again changes nothing under the
  // user's hands.
  const [chosen, setChosen] = useState<{ dialog: SignalDialogName; signal: Signal } | null>(null);
  const [result, setResult] = useState<SignalResult>("win");
  const { data: menus } = useLate(listMenus, useSettledPage() || isPublishing);
  const close = () => setChosen(null);

  return (
    <Page
      title="My Signals"
      description="Manage and track all your trading signals"
      icon={SignalIcon}
      actions={
        <Button onClick={() => setPublishing(true)}>
          <Plus aria-hidden />
          New Signal
        </Button>
      }
    >
      <OwnSignalCounts providerId={providerId} />
      <OwnSignalsFilterBar filters={filters} onChange={setFilters} />
      <QueryView
        query={pages.query}
        loading={<Loading />}
        failed={{ title: "Couldn't load your signals" }}
        empty={
          <EmptyState
            icon={TrendingUp}
            title="No signals found"
            action={
              <Button variant="link" onClick={() => setPublishing(true)}>
                Create your first signal
              </Button>
            }
          />
        }
      >
        {(signals) => (
          <Card>
            <ul aria-label="My signals" className="divide-y">
              {signals.map((signal) => (
                <li key={signal.id}>
                  <SignalRow signal={signal} onChoose={(dialog, shown) => setChosen({ dialog, signal: shown })} />
                </li>
              ))}
            </ul>
            {pages.total > pages.size && <PageTurner pages={pages} />}
          </Card>
        )}
      </QueryView>
      {menus && (
        <>
          <menus.PostSignalDialog open={isPublishing} onOpenChange={setPublishing} />
          {chosen?.dialog === "edit" && <menus.EditSignalDialog signal={chosen.signal} onClose={close} />}
          {chosen?.dialog === "delete" && <menus.DeleteSignalDialog signal={chosen.signal} onClose={close} />}
          {chosen?.dialog === "close" && (
            <menus.CloseSignalDialog
              signal={chosen.signal}
              result={result}
              onResultChange={setResult}
              onClose={close}
            />
          )}
        </>
      )}
    </Page>
  );
}

const Loading = () => (
  <Card className="divide-y">
    {["first", "second", "third", "fourth"].map((row) => (
      <div key={row} className="flex h-14 flex-col justify-center gap-2 px-4">
        <Skeleton className="h-3.5 w-32" />
        <Skeleton className="h-3 w-full" />
      </div>
    ))}
  </Card>
);
