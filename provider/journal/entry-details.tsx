/*
 * Draws the unfolded part of a journal entry: its visibility switch, the signal's price levels and
 * result, the written reflection and a link to the signal. It keeps no state of its own. Whatever
 * the user changes goes up through the two callbacks together with the entry's id, and shows here
 * once the parent passes in a changed `entry`.
 */
import { ExternalLink } from "lucide-react";
import { useId } from "react";
import { LocaleLink } from "~/core/locale/locale-link";
import { outcomeColor } from "~/journal/outcome";
import type { TradeJournalEntry } from "~/journal/trade-journal";
import { resultText } from "~/journal/trade-result";
import { buttonVariants } from "~/ui/button";
import { cn } from "~/ui/cn";
import { FigureRow, FigureTile } from "~/ui/figure-tile";
import { Soon } from "~/ui/soon";
import { Switch } from "~/ui/switch";
import { entryHeading, priceInDollars } from "./entry-look";
import { EntryReflection, type Reflection } from "./entry-reflection";

export interface EntryDetailsProps {
  entry: TradeJournalEntry;
  /**
   * Gets the wanted state, not the current one. The switch is drawn from `entry.is_public`, so it
   * follows the stored entry rather than the click.
   */
  onToggleVisibility: (id: string, isPublic: boolean) => void;
  /**
   * `changes` holds just the texts to write, and `onSaved` is handed through from the reflection
   * form, which must learn when they are stored.
   */
  onUpdate: (id: string, changes: Partial<Reflection>, onSaved: () => void) => void;
}

/** What a journaled signal shows once it is unfolded. */
export function EntryDetails({ entry, onToggleVisibility, onUpdate }: EntryDetailsProps) {
  // `signal_id` can be null, and then the link at the end is left out instead of leading to a page
  // without an id.
  const { id, asset, is_public: isPublic, signal_id: signalId } = entry;
  // Ties the sentence below "Visibility" to the switch, so that a screen reader tells who can see
  // the entry along with the switch's state.
  const hint = useId();
  return (
    <div className="flex flex-col gap-4 border-t py-3 pr-3 pl-4">
      <div className="flex items-center justify-between gap-3">
        <div>
          <p className="text-xs font-medium text-foreground">Visibility</p>
          <p id={hint} className="text-xs text-muted-foreground">
            {isPublic ? (
              <>
                This entry is visible on your public profile <Soon />
              </>
            ) : (
              "Only you can see this entry"
            )}
          </p>
        </div>
        <Switch
          aria-label={`Toggle visibility for ${asset} entry`}
          aria-describedby={hint}
          checked={isPublic}
          onCheckedChange={(isOn) => onToggleVisibility(id, isOn)}
        />
      </div>
      <section aria-label="Signal Details" className="flex flex-col gap-2">
        <h3 className={entryHeading}>Signal Details</h3>
        <FigureRow className="grid-cols-2 sm:grid-cols-4">
          <FigureTile label="Entry" value={priceInDollars(entry.entry_price)} />
          <FigureTile label="Stop Loss" value={priceInDollars(entry.stop_loss)} className="text-sell" />
          <FigureTile label="Take Profit" value={priceInDollars(entry.take_profit)} className="text-buy" />
          <FigureTile label="P&L" value={resultText(entry)} className={outcomeColor(entry)} />
        </FigureRow>
      </section>
      <EntryReflection entry={entry} onSave={(...changes) => onUpdate(id, ...changes)} />
      {signalId && (
        <LocaleLink
          to={`/signals/${signalId}`}
          className={cn(buttonVariants({ variant: "outline", size: "sm" }), "self-start")}
        >
          <ExternalLink aria-hidden />
          View Signal
        </LocaleLink>
      )}
    </div>
  );
}
