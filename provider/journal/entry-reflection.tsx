/*
 * Shows the two texts of a journal entry and lets them be edited in place. `isEditing` chooses
 * between the written texts, read from `entry`, and a form, whose texts come from `useChanges`.
 * Submitting hands the changes to `onSave` and returns to the reading view at once. The form's
 * changes are settled only when the parent calls back that they are stored.
 */
import { Pencil } from "lucide-react";
import { type ReactNode, useEffect, useRef, useState } from "react";
import { useChanges } from "~/core/use-changes";
import type { TradeJournalEntry } from "~/journal/trade-journal";
import { Button } from "~/ui/button";
import { entryHeading } from "./entry-look";
import { ReflectionTextarea } from "./reflection-textarea";

/**
 * The two text columns under their database names, so that a partial of it can be passed on as
 * changed columns.
 */
export interface Reflection {
  notes: string;
  lessons_learned: string;
}

interface EntryReflectionProps {
  entry: TradeJournalEntry;
  /** Gets only the changed texts. */
  onSave: (changes: Partial<Reflection>, onSaved: () => void) => void;
}

/** What a provider thought of a signal before and after. */
export function EntryReflection({ entry, onSave }: EntryReflectionProps) {
  // Leaving the form, by "Cancel" too, only flips this. "Cancel" calls neither `change` nor
  // `settle`.
  const [isEditing, setEditing] = useState(false);
  // Null columns become empty strings, since a textarea needs a string to stay controlled.
  const {
    changes,
    values: texts,
    change,
    settle,
  } = useChanges<Reflection>({ notes: entry.notes ?? "", lessons_learned: entry.lessons_learned ?? "" });
  const edit = () => setEditing(true);

  // The pressed button disappears with its view. This puts the focus into the new one, so that the keyboard doesn't
  // start over at the top.
  const section = useRef<HTMLElement>(null);
  // Runs after the new view is in the document, so the textarea can be found when editing starts.
  useEffect(() => {
    // The browser falls back to the body when the focused element is removed. Any other active
    // element means that the user's focus is still somewhere, and it must not be stolen.
    if (document.activeElement !== document.body) return;
    // Editing starts in the first textarea. Back in the reading view the section itself takes the
    // focus, which its `tabIndex` of -1 allows.
    const next = isEditing ? section.current?.querySelector("textarea") : section.current;
    next?.focus({ preventScroll: true });
  }, [isEditing]);

  return (
    <section ref={section} tabIndex={-1} aria-label="Reflection" className="flex flex-col gap-2 outline-hidden">
      <div className="flex h-7 items-center justify-between">
        <h3 className={entryHeading}>Reflection</h3>
        {!isEditing && (
          <Button variant="ghost" size="sm" onClick={edit}>
            <Pencil aria-hidden />
            Edit
          </Button>
        )}
      </div>
      {isEditing ? (
        <form
          className="flex flex-col gap-3"
          onSubmit={(event) => {
            // Without this the browser would submit the form itself and load the page anew.
            event.preventDefault();
            // The callback holds on to the `changes` of this submit, so it settles what was sent,
            // even if more is typed before the answer comes.
            onSave(changes, () => settle(changes));
            setEditing(false);
          }}
        >
          <ReflectionTextarea
            label="Thesis / Reasoning"
            placeholder="What was your thesis for this signal?"
            value={texts.notes}
            onChange={(notes) => change({ notes })}
          />
          <ReflectionTextarea
            label="Lessons Learned"
            placeholder="What did you learn from this trade?"
            value={texts.lessons_learned}
            onChange={(lessons_learned) => change({ lessons_learned })}
          />
          <div className="flex justify-end gap-2">
            <Button type="button" variant="outline" onClick={() => setEditing(false)}>
              Cancel
            </Button>
            <Button type="submit">Save</Button>
          </div>
        </form>
      ) : (
        <>
          {entry.notes && <Written title="Thesis">{entry.notes}</Written>}
          {entry.lessons_learned && (
            <Written title="Lessons">
              <em>“{entry.lessons_learned}”</em>
            </Written>
          )}
          {!entry.notes && !entry.lessons_learned && (
            <Button variant="outline" size="lg" className="w-full border-dashed text-muted-foreground" onClick={edit}>
              + Add reflection notes
            </Button>
          )}
        </>
      )}
    </section>
  );
}

/**
 * Keeps the line breaks that were typed, and breaks overlong words so that they can't widen the
 * card.
 */
const Written = ({ title, children }: { title: string; children: ReactNode }) => (
  <div className="rounded-sm bg-muted/60 px-3 py-2">
    <h3 className="text-10 font-medium text-muted-foreground">{title}</h3>
    <p className="mt-0.5 text-xs leading-relaxed wrap-anywhere whitespace-pre-line text-foreground">{children}</p>
  </div>
);
