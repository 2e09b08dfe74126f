/*
 * Shows a provider's journal and lets entries be added and changed. The inner component takes one
 * query and three mutations from a single hook; the loaded rows feed the statistics and then
 * either the placeholder or the list, whose callbacks lead back into the mutations. The button in
 * the page header and the one in the placeholder set the same flag, which opens one shared dialog.
 */
import { BookOpen, CircleAlert, Signal as SignalIcon } from "lucide-react";
import { useState } from "react";
import { late, useLate } from "~/core/late";
import { useSettledPage } from "~/core/query/use-settled-page";
import { useAuth } from "~/core/session/use-auth";
import { Badge } from "~/ui/badge";
import { Button } from "~/ui/button";
import { Page } from "~/ui/page";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import { JournalEntryList } from "./journal-entry-list";
import { JournalStatistics } from "./journal-statistics";
import { ProviderJournalEmptyState } from "./provider-journal-empty-state";
import { useProviderJournal } from "./use-provider-journal";

/**
 * The dialog's code sits behind a dynamic import, so opening the page does not have to wait for
 * it.
 */
const signalDialog = late(() => import("./journal-signal-dialog").then((file) => file.JournalSignalDialog));

/** What a provider thought of the own signals, before and after. */
export function ProviderJournalPage({ providerId }: { providerId: string }) {
  const { user } = useAuth();
  // Without a user nothing is rendered, so the inner component can rely on an id. The key remounts
  // it for another user, which drops an open dialog and the state of running mutations.
  return user && <ProviderJournal key={user.id} userId={user.id} providerId={providerId} />;
}

function ProviderJournal(ids: { userId: string; providerId: string }) {
  // The onSaved given to updateEntry.mutate below runs after the hook's own onSuccess, so the
  // cache has already been given the saved row by then.
  const { entries, updateEntry, toggleVisibility, createEntry } = useProviderJournal(ids.userId, ids.providerId);
  const [isChoosing, setChoosing] = useState(false);
  // useSettledPage has to stand first: behind "isChoosing ||" it would be skipped once the dialog
  // is wanted, and React needs the same hooks in each render. A press before the code has arrived
  // is not lost, since isChoosing stays true and the dialog opens when it is there.
  const { data: JournalSignalDialog } = useLate(signalDialog, useSettledPage() || isChoosing);
  const choose = () => setChoosing(true);
  return (
    <Page
      title="Provider Journal"
      icon={BookOpen}
      className="max-w-4xl"
      actions={
        <>
          <Badge variant="muted" className="max-sm:hidden">
            <SignalIcon aria-hidden className="size-3" />
            Signal-Linked
          </Badge>
          <Button onClick={choose}>
            <SignalIcon aria-hidden />
            Journal Signal
          </Button>
        </>
      }
    >
      <p role="note" className="flex items-start gap-2 text-xs text-muted-foreground">
        <CircleAlert aria-hidden className="mt-px size-3.5 shrink-0 text-primary" />
        Journal your signals to document your reasoning and improve your performance. Public entries are visible to your
        followers. (soon)
      </p>
      <QueryView query={entries} loading={<Loading />} failed={{ title: "Couldn't load your journal" }}>
        {(rows) => (
          <>
            <JournalStatistics entries={rows} />
            {rows.length === 0 ? (
              <ProviderJournalEmptyState onStart={choose} />
            ) : (
              <JournalEntryList
                entries={rows}
                onToggleVisibility={(id, isPublic) => toggleVisibility.mutate({ id, isPublic })}
                onUpdate={(id, changes, onSaved) => updateEntry.mutate({ id, ...changes }, { onSuccess: onSaved })}
              />
            )}
          </>
        )}
      </QueryView>
      {JournalSignalDialog && (
        <JournalSignalDialog {...ids} createEntry={createEntry} open={isChoosing} onOpenChange={setChoosing} />
      )}
    </Page>
  );
}

const Loading = () => (
  <div role="status" aria-label="Loading entries" className="flex flex-col gap-3">
    <Skeleton className="h-12 rounded-lg" />
    {["first", "second", "third"].map((name) => (
      <Skeleton key={name} className="h-20 rounded-lg" />
    ))}
  </div>
);
