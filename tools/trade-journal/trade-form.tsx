/*
 * Shows the form in which a new trade is logged, and hands the finished trade to its parent. All
 * fields write into one state object of texts, from which the ratio preview is worked out again at
 * each rendering. On submitting, tradeFrom turns the texts into a trade: if that works the trade
 * goes to onLog, otherwise the form stays with everything that was typed. The form stores nothing
 * itself, and closing it is up to the parent.
 */
import { type FormEvent, useId, useState } from "react";
import { OptionSelect } from "~/tools/calculator/choices";
import { DirectionButtons } from "~/tools/forex/direction-buttons";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { formFieldStyle, longFieldStyle } from "~/ui/field-style";
import { LabelledNumber } from "~/ui/form/labelled-number";
import { Input } from "~/ui/input";
import { Label } from "~/ui/label";
import { Textarea } from "~/ui/textarea";
import { journalAssetPresets, journalSessions, type PublicJournalTrade } from "./journal-trade";
import { noTrade, otherAsset, ratioPreview, type TradeFormValues, tradeFrom } from "./trade-form-values";

/**
 * Makes an option whose value and label are the same text.
 */
const named = (name: string): [string, string] => [name, name];
/**
 * The options are pairs of value and label, in one group whose name is empty. The first has an
 * empty value, which matches the asset in noTrade, so the form opens with nothing chosen. The last
 * one makes the field for a typed asset appear.
 */
const assets = {
  "": [["", "Select asset..."], ...journalAssetPresets.map(named), [otherAsset, "Other (type below)"]] as [
    string,
    string,
  ][],
};
/**
 * "None" is stored as an empty text, for which the trade card shows no session badge.
 */
const sessions = { "": [["", "None"], ...journalSessions.map(named)] as [string, string][] };

interface TradeFormProps {
  /**
   * Gets a complete, open trade, and only if the texts could be read. The parent must store it and
   * remove the form.
   */
  onLog: (trade: PublicJournalTrade) => void;
  /**
   * What was typed is lost when the parent then removes the form, as it lives only in the form's
   * state.
   */
  onCancel: () => void;
}

/** The focus brings the form into view, which can be far from the button that opened it. */
const focusOnOpening = (form: HTMLFormElement | null) => form?.focus();

/**
 * The function that takes the focus is kept outside this component on purpose of identity: React
 * calls a ref again when it gets a new function, so one made here would pull the focus out of the
 * field at each typed letter. The form also needs its tabIndex of -1, since a form can't take the
 * focus without one.
 */
export function TradeForm({ onLog, onCancel }: TradeFormProps) {
  // Unique for each form on the page. The suffixes added below tie labels to their fields, so both
  // sides of a pair must change together.
  const id = useId();
  // Starts as a buy of size 1. The shared noTrade object is never written to, because each change
  // makes a new object.
  const [values, setValues] = useState(noTrade);
  // Merges into the values of the current rendering. Two calls within one event would both start
  // from the same values, and the second would undo the first, so fields that change together
  // belong in one call.
  const set = (change: Partial<TradeFormValues>) => setValues({ ...values, ...change });

  const log = (event: FormEvent<HTMLFormElement>) => {
    // Without this the browser would submit the form itself and load the page anew.
    event.preventDefault();
    // Can still be null though the button was enabled: the button asks only for some text in asset
    // and entry, whereas a stop of "1.0.8" or a typed asset of spaces fails here.
    const trade = tradeFrom(values);
    if (trade) return onLog(trade);
    event.currentTarget.querySelector<HTMLElement>("[aria-invalid=true], [data-asset]")?.focus();
  };
  return (
    <Card className="p-4 sm:p-5">
      <form
        ref={focusOnOpening}
        tabIndex={-1}
        onSubmit={log}
        aria-labelledby={`${id}-title`}
        className="grid scroll-mt-24 outline-hidden grid-cols-2 items-start gap-4 sm:grid-cols-6"
      >
        <h3 id={`${id}-title`} className="col-span-full text-base font-semibold text-foreground">
          Log a Trade
        </h3>
        <div className="col-span-full space-y-2 sm:col-span-3">
          <OptionSelect
            id={`${id}-asset`}
            label="Asset"
            value={values.asset}
            groups={assets}
            onChange={(asset) => set({ asset })}
          />
          {values.asset === otherAsset && (
            <Input
              data-asset
              aria-label="Other asset"
              placeholder="e.g. AAPL, NAS100"
              value={values.typedAsset}
              onChange={(event) => set({ typedAsset: event.target.value })}
              className={formFieldStyle}
            />
          )}
        </div>
        <div className="col-span-full sm:col-span-3">
          <DirectionButtons value={values.direction} onChange={(direction) => set({ direction })} />
        </div>
        <div className="col-span-full sm:col-span-2">
          <LabelledNumber
            label="Entry Price"
            placeholder="e.g. 1.0850"
            value={values.entry}
            onChange={(entry) => set({ entry })}
          />
        </div>
        <div className="sm:col-span-2">
          <LabelledNumber
            label="Stop Loss"
            placeholder="e.g. 1.0820"
            value={values.stop}
            onChange={(stop) => set({ stop })}
          />
        </div>
        <div className="sm:col-span-2">
          <LabelledNumber
            label="Take Profit"
            placeholder="e.g. 1.0920"
            value={values.target}
            onChange={(target) => set({ target })}
          />
        </div>
        <div className="sm:col-span-2">
          <LabelledNumber
            label="Position Size"
            placeholder="1"
            value={values.size}
            onChange={(size) => set({ size })}
          />
        </div>
        <div className="sm:col-span-2">
          <OptionSelect
            id={`${id}-session`}
            label="Session"
            value={values.session}
            groups={sessions}
            onChange={(session) => set({ session })}
          />
        </div>
        <div className="col-span-full space-y-1.5 sm:col-span-2">
          <Label htmlFor={`${id}-ratio`}>R:R Preview</Label>
          <output
            id={`${id}-ratio`}
            className="figure flex h-9 items-center text-lg font-bold text-foreground max-sm:h-7"
          >
            {ratioPreview(values)}
          </output>
        </div>
        <div className="col-span-full space-y-1.5">
          <Label htmlFor={`${id}-notes`}>Notes</Label>
          <Textarea
            id={`${id}-notes`}
            rows={2}
            placeholder="Why did you take this trade? What was your setup?"
            value={values.notes}
            onChange={(event) => set({ notes: event.target.value })}
            className={longFieldStyle}
          />
        </div>
        <div className="col-span-full flex gap-2 max-sm:flex-col-reverse sm:justify-end">
          <Button type="button" variant="outline" size="xl" onClick={onCancel}>
            Cancel
          </Button>
          <Button type="submit" size="xl" disabled={!(values.asset || values.typedAsset) || !values.entry}>
            Log Trade
          </Button>
        </div>
      </form>
    </Card>
  );
}
