/*
 * Lets a provider pick a closed signal that isn't journaled yet and write an entry about it. The
 * dialog keeps the draft, while the form inside reads the closed signals and the journal, offers
 * the difference and reports each edit upwards. The text fields and the "Create Entry" button
 * become usable only with a signal chosen from that offer. A stored entry empties the draft and
 * closes the dialog.
 */
import { useQuery } from "@tanstack/react-query";
import { Eye, EyeOff, Signal as SignalIcon } from "lucide-react";
import { useId, useState } from "react";
import { together } from "~/core/query/together";
import { Button } from "~/ui/button";
import {
  Dialog,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  focusPanel,
} from "~/ui/dialog";
import { EmptyState } from "~/ui/empty-state";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import { Soon } from "~/ui/soon";
import { SubmitButton } from "~/ui/submit-button";
import { Switch } from "~/ui/switch";
import { CandidateList } from "./candidate-list";
import { journalCandidates } from "./journal-candidates";
import { closedSignals, journalEntries } from "./journal-entries";
import type { NewJournalEntry } from "./journal-row";
import { ReflectionTextarea } from "./reflection-textarea";
import type { ProviderJournal } from "./use-provider-journal";

interface JournalSignalDialogProps {
  userId: string;
  providerId: string;
  /**
   * The mutation comes from the parent, so it doesn't end with the form when the dialog closes.
   */
  createEntry: ProviderJournal["createEntry"];
  open: boolean;
  onOpenChange: (open: boolean) => void;
}

/**
 * The draft at the start and after each stored entry. Entries are private unless the user switches
 * that.
 */
const blank: NewJournalEntry = { signal_id: "", notes: "", lessons_learned: "", is_public: false };

/** Adds a closed signal to the journal. What was written stays until it is stored, also while the dialog is closed. */
export function JournalSignalDialog({ open, onOpenChange, ...props }: JournalSignalDialogProps) {
  // Kept out here because the form is unmounted with the dialog's content, and state inside it
  // would be lost on closing.
  const [entry, setEntry] = useState(blank);
  return (
    <Dialog open={open} onOpenChange={onOpenChange}>
      <DialogContent
        // By default "Cancel" would get the focus, because the form's fields come only when the signals are read.
        onOpenAutoFocus={focusPanel}
      >
        <DialogHeader>
          <DialogTitle>
            <SignalIcon aria-hidden className="text-primary" />
            Journal a Signal
          </DialogTitle>
          <DialogDescription>
            Select a closed signal to add a journal entry with your thesis and reflection.
          </DialogDescription>
        </DialogHeader>
        <EntryForm {...props} entry={entry} onChange={setEntry} onClose={() => onOpenChange(false)} />
      </DialogContent>
    </Dialog>
  );
}

/**
 * The form owns no draft: it draws `entry` and hands back a whole new one through `onChange`.
 */
interface EntryFormProps extends Omit<JournalSignalDialogProps, "open" | "onOpenChange"> {
  entry: NewJournalEntry;
  onChange: (entry: NewJournalEntry) => void;
  onClose: () => void;
}

/**
 * Drawn anew each time the dialog opens, and reads both lists then: signals close and copied ones enter the journal by
 * themselves.
 */
function EntryForm({ userId, providerId, createEntry, entry, onChange, onClose }: EntryFormProps) {
  // Both lists are needed before anything can be offered. With the closed signals alone, those
  // already journaled would be offered again.
  const lists = together({
    closed: useQuery(closedSignals(providerId)),
    entries: useQuery(journalEntries(userId, providerId)),
  });
  // Undefined until the lists are there, and an empty array if every closed signal is journaled.
  // It replaces the two lists in what `QueryView` gets, so the view deals with the signals on
  // offer and not with the raw lists.
  const candidates = lists.data && journalCandidates(lists.data.closed, lists.data.entries);
  // The draft can outlive its signal's place in the list, for example if that signal entered the
  // journal while the dialog was closed. Then the id no longer matches, the fields disappear and
  // the button is disabled, but the written texts stay in the draft and return when another signal
  // is chosen.
  const isChosen = candidates?.some(({ id }) => id === entry.signal_id) ?? false;
  // Merges into the draft of this render, so choosing another signal keeps the texts and the
  // visibility.
  const change = (columns: Partial<NewJournalEntry>) => onChange({ ...entry, ...columns });
  const create = () =>
    createEntry.mutate(entry, {
      // Runs only once the entry is stored. After a failure the dialog stays open with the draft
      // untouched, and the user can try again.
      onSuccess() {
        // Without this the next opening would start with the texts of the entry just stored.
        onChange(blank);
        onClose();
      },
    });
  return (
    <>
      <div className="flex flex-col gap-1.5">
        <p className="text-xs leading-none font-medium text-muted-foreground">Select Signal</p>
        <QueryView
          query={{ ...lists, data: candidates }}
          loading={<LoadingCandidates />}
          failed={{ title: "Couldn't load your signals" }}
          empty={
            <EmptyState
              title="No unjournaled closed signals available."
              text="Close some signals first, then come back to journal them."
            />
          }
        >
          {(signals) => (
            <CandidateList signals={signals} chosen={entry.signal_id} onChoose={(signal_id) => change({ signal_id })} />
          )}
        </QueryView>
      </div>
      {isChosen && (
        <>
          <ReflectionTextarea
            label="Thesis / Reasoning (optional)"
            placeholder="What was your thesis for this signal? What setup did you see?"
            value={entry.notes}
            onChange={(notes) => change({ notes })}
          />
          <ReflectionTextarea
            label="Lessons Learned (optional)"
            placeholder="What did you learn? What would you do differently?"
            value={entry.lessons_learned}
            onChange={(lessons_learned) => change({ lessons_learned })}
          />
          <PublicSwitch isPublic={entry.is_public} onChange={(is_public) => change({ is_public })} />
        </>
      )}
      <DialogFooter>
        <Button variant="outline" onClick={onClose}>
          Cancel
        </Button>
        <SubmitButton
          type="button"
          disabled={!isChosen}
          isBusy={createEntry.isPending}
          busyLabel="Creating..."
          onClick={create}
        >
          Create Entry
        </SubmitButton>
      </DialogFooter>
    </>
  );
}

/**
 * Three grey rows hold the place of the list while it loads. The role and label tell screen
 * readers what the empty shapes mean.
 */
const LoadingCandidates = () => (
  <div role="status" aria-label="Loading signals" className="flex flex-col gap-2">
    {["first", "second", "third"].map((row) => (
      <Skeleton key={row} className="h-14 rounded-md" />
    ))}
  </div>
);

/**
 * Only reports the wanted state. The icon, the hint and the switch all follow `isPublic` from the
 * draft, so they can't disagree.
 */
function PublicSwitch({ isPublic, onChange }: { isPublic: boolean; onChange: (isPublic: boolean) => void }) {
  // Links the hint to the switch, whose own label doesn't say who can see the entry.
  const hint = useId();
  const Icon = isPublic ? Eye : EyeOff;
  return (
    <div className="flex items-center gap-3 rounded-md border px-3 py-2.5">
      <Icon aria-hidden className="size-4 shrink-0 text-muted-foreground" />
      <div className="flex-1">
        <p className="text-xs font-medium text-foreground">
          Make Public <Soon className="ml-1" />
        </p>
        <p id={hint} className="text-xs text-muted-foreground">
          {isPublic ? "Visible on your profile" : "Only you can see this"}
        </p>
      </div>
      <Switch
        aria-label="Toggle public visibility"
        aria-describedby={hint}
        checked={isPublic}
        onCheckedChange={onChange}
      />
    </div>
  );
}
