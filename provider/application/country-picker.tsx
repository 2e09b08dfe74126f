/*
 * Lets somebody pick a country from a searchable list in a popover. The button shows the value its
 * parent holds; a pick goes back through onChange and closes the popover. In the list, the search
 * text decides which countries are found, while a separate active country marks where the arrow
 * keys stand. Enter and a click take the same path back to the parent.
 */
import { Check, ChevronsUpDown } from "lucide-react";
import { type ComponentProps, useId, useState } from "react";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";
import { formFieldStyle } from "~/ui/field-style";
import { Popover, PopoverContent, PopoverTrigger } from "~/ui/popover";
import { SearchField } from "~/ui/search-field";
import { matchingCountries } from "./matching-countries";

interface CountryPickerProps extends Omit<ComponentProps<typeof Button>, "value" | "onChange"> {
  value: string;
  onChange: (country: string) => void;
}

/** A list that is too long to look through without typing. */
export function CountryPicker({ value, onChange, ...button }: CountryPickerProps) {
  const [isOpen, setOpen] = useState(false);
  return (
    <Popover open={isOpen} onOpenChange={setOpen}>
      <PopoverTrigger asChild>
        <Button
          {...button}
          type="button"
          variant="outline"
          role="combobox"
          aria-expanded={isOpen}
          className={cn("h-9 w-full justify-between bg-field font-normal", formFieldStyle)}
        >
          <span className={cn("truncate", !value && "text-muted-foreground/90")}>{value || "Select your country"}</span>
          <ChevronsUpDown aria-hidden className="text-muted-foreground" />
        </Button>
      </PopoverTrigger>
      <PopoverContent
        align="start"
        aria-label="Country"
        // Closes without fading: while it fades it would still take the next key.
        className="w-(--radix-popover-trigger-width) p-0 data-[state=closed]:animate-none"
      >
        <CountryList
          chosen={value}
          onPick={(country) => {
            // Picking the country that is already chosen clears the answer: with "Sudan" chosen,
            // picking "Sudan" reports an empty string.
            onChange(country === value ? "" : country);
            setOpen(false);
          }}
        />
      </PopoverContent>
    </Popover>
  );
}

/**
 * Runs as a ref when an option becomes the current one, and with null when it stops being so.
 * Defined outside the component it keeps its identity, so other renders don't scroll the list
 * again.
 */
const intoView = (option: HTMLElement | null) => option?.scrollIntoView({ block: "nearest" });

/** The focus stays in the search field, from which the arrow keys move through the list. */
function CountryList({ chosen, onPick }: { chosen: string; onPick: (country: string) => void }) {
  const id = useId();
  const [search, setSearch] = useState("");
  const [active, setActive] = useState("");
  const found = matchingCountries(search);
  // False until typing or an arrow key sets an active country, and when a search finds nothing.
  // Enter then picks nothing, and the arrow keys start from the chosen country.
  const isFound = found.includes(active);

  const move = (by: 1 | -1) => {
    // With nothing active or chosen, indexOf gives -1, so ArrowDown lands on index 0. Beyond
    // either end the lookup gives undefined and the position stays.
    const next = found[found.indexOf(isFound ? active : chosen) + by];
    if (next) setActive(next);
  };

  return (
    <>
      <div className="border-b p-2">
        <SearchField
          name="Search country"
          placeholder="Search country..."
          role="combobox"
          aria-expanded
          aria-controls={id}
          aria-autocomplete="list"
          aria-activedescendant={isFound ? `${id}-${active}` : undefined}
          autoComplete="off"
          spellCheck={false}
          value={search}
          onChange={(text) => {
            setSearch(text);
            // Searches again with the new text, because found still belongs to the old one in this
            // render. The first match becomes active, so that Enter picks it straight after
            // typing.
            setActive(matchingCountries(text)[0] ?? "");
          }}
          onKeyDown={(event) => {
            if (event.key === "ArrowDown") move(1);
            else if (event.key === "ArrowUp") move(-1);
            else if (event.key === "Enter" && isFound) onPick(active);
            else return;
            // Keeps the arrows from moving the text cursor and Enter from submitting a form around
            // the picker. Other keys have returned before this and work as usual.
            event.preventDefault();
          }}
        />
      </div>
      {/* Keeps its height when few countries are left. A lower list could jump to the other side of its button. */}
      <div className="h-75 max-h-[calc(var(--radix-popover-content-available-height)-4.5rem)] overflow-y-auto overscroll-contain p-1">
        <div id={id} role="listbox" aria-label="Countries">
          {found.map((country) => (
            <button
              key={country}
              id={`${id}-${country}`}
              ref={country === (isFound ? active : chosen) ? intoView : undefined}
              type="button"
              role="option"
              aria-selected={country === chosen}
              tabIndex={-1}
              onClick={() => onPick(country)}
              className={cn(
                "flex w-full items-center gap-2 rounded-sm px-2 py-1.5 text-left text-xs hover:bg-muted max-sm:py-2.5 max-sm:text-sm",
                country === active && "bg-primary/10",
              )}
            >
              <Check aria-hidden className={cn("size-3.5 shrink-0 text-primary", country !== chosen && "invisible")} />
              {country}
            </button>
          ))}
        </div>
        {found.length === 0 && (
          <p role="status" className="px-3 py-4 text-center text-xs text-muted-foreground">
            No country found.
          </p>
        )}
      </div>
    </>
  );
}
