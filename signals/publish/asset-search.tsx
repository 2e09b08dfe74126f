/*
 * Joins a free text input to a popover of matching symbols and keeps the keyboard focus moving
 * between the two. The typed text belongs to the caller: each change goes out through `onType`,
 * comes back as `typed`, and picks the suggestions for the next render. The component itself holds
 * only whether the panel may be open. From the input the down arrow enters the grid of
 * suggestions; from its top row the up arrow leads back. Picking a symbol reports it through
 * `onPick`, returns the focus and closes the panel.
 */
import { Search } from "lucide-react";
import { Popover as Primitive } from "radix-ui";
import { type ReactNode, type Ref, useImperativeHandle, useRef, useState } from "react";
import { cn } from "~/ui/cn";
import { formFieldStyle } from "~/ui/field-style";
import { FormControl, FormItem } from "~/ui/form/form-kit";
import { Input } from "~/ui/input";
import { Popover, PopoverContent } from "~/ui/popover";
import { retype } from "~/ui/retype";
import type { AssetClass } from "../signal";
import { moveByArrows } from "./arrow-keys";
import { assetSuggestions, offeredInstruments } from "./asset-suggestions";

interface AssetSearchProps {
  /**
   * Receives the input element itself, so that the caller can focus it.
   */
  ref: Ref<HTMLInputElement | null>;
  assetClass: AssetClass;
  typed: string;
  /**
   * Gets the text in capitals, whether or not it is a known symbol.
   */
  onType: (text: string) => void;
  onPick: (symbol: string) => void;
  /** Messages about the field. The suggestions open below them. */
  children: ReactNode;
}

/** A field for any symbol, which suggests known ones below. */
export function AssetSearch({ ref, assetClass, typed, onType, onPick, children }: AssetSearchProps) {
  // Says that the panel may show, not that it does: with no match it stays hidden while this is
  // still true, and it reappears once a shorter text matches again.
  const [isOpen, setOpen] = useState(false);
  const input = useRef<HTMLInputElement>(null);
  const panel = useRef<HTMLDivElement>(null);
  // The input is needed by two sides: this component focuses it through its own ref, and the
  // caller gets the same element through `ref`.
  useImperativeHandle<HTMLInputElement | null, HTMLInputElement | null>(ref, () => input.current);
  // Nothing is searched while closed. The empty list also closes the popover, whose `open` depends
  // on the list's length.
  const suggestions = isOpen ? assetSuggestions(assetClass, typed) : [];

  const backToInput = () => {
    // The order matters: focusing the input runs its `onFocus`, which opens the panel, so the
    // closing has to come after it.
    input.current?.focus();
    setOpen(false);
  };

  return (
    <Popover open={suggestions.length > 0} onOpenChange={setOpen}>
      <Primitive.Anchor asChild>
        <FormItem>
          <div className="relative">
            <Search aria-hidden className="absolute top-1/2 left-3 size-3.5 -translate-y-1/2 text-muted-foreground" />
            <FormControl>
              <Input
                ref={input}
                aria-label="Asset"
                placeholder={`Search ${assetClass} — e.g. EUR/USD`}
                autoComplete="off"
                autoCapitalize="characters"
                spellCheck={false}
                className={cn(
                  formFieldStyle,
                  "pl-8.5 font-mono uppercase placeholder:font-sans placeholder:normal-case",
                )}
                value={typed}
                onFocus={() => setOpen(true)}
                onBlur={({ relatedTarget }) => {
                  // Closes the suggestions when the focus moves on. Somebody who is quick has left before the panel
                  // itself listens for that.
                  if (relatedTarget && !panel.current?.contains(relatedTarget)) setOpen(false);
                }}
                onChange={(event) => {
                  // Stores capitals in the form as well; the `uppercase` class changes only how
                  // the text looks.
                  onType(retype(event.target, (text) => text.toUpperCase()));
                  // Typing opens the panel again after Enter or Escape has closed it while the
                  // focus stayed in the input.
                  setOpen(true);
                }}
                onKeyDown={(event) => {
                  // Moves to the first suggestion. With the panel closed there is no button to
                  // find, and the focus stays where it is.
                  if (event.key === "ArrowDown") {
                    event.preventDefault();
                    panel.current?.querySelector("button")?.focus();
                  } else if (event.key === "Enter") {
                    // Enter ends the search. Without this it would submit the form, and publish a signal by accident.
                    event.preventDefault();
                    setOpen(false);
                  }
                }}
              />
            </FormControl>
          </div>
          {children}
        </FormItem>
      </Primitive.Anchor>
      <PopoverContent
        ref={panel}
        align="start"
        hideWhenDetached
        aria-label="Suggested instruments"
        // Closes without fading, since its list disappears at once and would leave an empty panel.
        className="w-(--radix-popover-trigger-width) overflow-hidden p-0 data-[state=closed]:animate-none"
        onOpenAutoFocus={(event) => event.preventDefault()}
        onCloseAutoFocus={(event) => event.preventDefault()}
        onInteractOutside={(event) => {
          // The input lies outside the panel, so a press on it would count as an interaction
          // outside and close the suggestions of the very field in use.
          if (event.target === input.current) event.preventDefault();
        }}
      >
        <div className="flex justify-between border-b bg-muted/60 px-3 py-1.5 text-xs text-muted-foreground">
          <span className="font-semibold tracking-wider">{assetClass.toUpperCase()}</span>
          <span>{offeredInstruments(assetClass).length} instruments</span>
        </div>
        {/* biome-ignore lint/a11y/noStaticElementInteractions: the keys only move between its buttons */}
        <div
          className="grid max-h-56 grid-cols-2 overflow-y-auto overscroll-contain p-1"
          onKeyDown={(event) => {
            // The 2 matches the grid's two columns. From index 1, the top right, ArrowUp looks for
            // index -1, finds no button and gives false, so the input takes the focus. ArrowLeft
            // from index 0 gives false too, but stays put.
            if (!moveByArrows(event, 2) && event.key === "ArrowUp") input.current?.focus();
          }}
        >
          {suggestions.map((symbol) => (
            <button
              key={symbol}
              type="button"
              className="h-7 rounded-sm px-2 text-left font-mono text-xs outline-hidden hover:bg-muted focus-visible:bg-primary/15"
              onClick={() => {
                onPick(symbol);
                backToInput();
              }}
            >
              {symbol}
            </button>
          ))}
        </div>
      </PopoverContent>
    </Popover>
  );
}
