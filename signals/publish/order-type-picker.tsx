/*
 * Shows the current order type on a button that opens a popover with all of them. Choosing one
 * writes it to the form, brings the fields that depend on it into line and closes the popover.
 * Inside, the arrow keys move the focus through `moveByArrows`, starting from the current option.
 */
import { ChevronDown } from "lucide-react";
import { useState } from "react";
import { useFormContext } from "react-hook-form";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";
import { formFieldStyle } from "~/ui/field-style";
import { FormControl, FormItem, FormMessage } from "~/ui/form/form-kit";
import { Popover, PopoverContent, PopoverTrigger } from "~/ui/popover";
import type { OrderType } from "../signal";
import { moveByArrows } from "./arrow-keys";
import { isStopLimit, orderTypeOptions } from "./order-type-options";
import { Section } from "./section";
import { FormField } from "./signal-form";
import type { SignalFormInput } from "./signal-form-schema";

export function OrderTypePicker() {
  const [isOpen, setOpen] = useState(false);
  const { setValue } = useFormContext<SignalFormInput>();

  // Keeps the other fields consistent with the type. "sell_stop_limit" sets the direction to sell
  // and leaves both prices alone; "market" clears both prices and leaves the direction as it was.
  const choose = (orderType: OrderType) => {
    setValue("order_type", orderType);
    // The type's prefix already names the side, so the direction must agree with it. "market" has
    // no prefix and fits either side.
    if (orderType.startsWith("buy_")) setValue("direction", "buy");
    if (orderType.startsWith("sell_")) setValue("direction", "sell");
    // Without this a stop price typed earlier would still go into the row. Between the two
    // stop-limit types it is kept.
    if (!isStopLimit(orderType)) setValue("stop_price", null);
    // `newSignalRow` works out a market order's entry from the levels, so a typed one has no use.
    if (orderType === "market") setValue("entry_price", null);
    setOpen(false);
  };

  // `moveByArrows` gets only the event here, so its single column applies: left and up go back by
  // one, right and down go forward. What it returns is ignored, and at either end the focus stays
  // put.
  return (
    <Section title="Order Type">
      <FormField
        name="order_type"
        render={({ field }) => {
          // A value that is not in the list falls back to the first option, the market order, so
          // that the button has a label.
          const current = orderTypeOptions.find(({ value }) => value === field.value) ?? orderTypeOptions[0];
          return (
            <FormItem>
              <Popover open={isOpen} onOpenChange={setOpen}>
                <FormControl>
                  <PopoverTrigger asChild>
                    <Button
                      ref={field.ref}
                      type="button"
                      variant="outline"
                      className={cn("h-9 w-full justify-start gap-2 bg-field", formFieldStyle)}
                    >
                      <span
                        aria-hidden
                        className={cn(
                          "size-2 rounded-full",
                          current?.value === "market" ? "bg-primary" : "bg-muted-foreground",
                        )}
                      />
                      {current?.label}
                      <ChevronDown
                        aria-hidden
                        className={cn("ml-auto text-muted-foreground transition-transform", isOpen && "rotate-180")}
                      />
                    </Button>
                  </PopoverTrigger>
                </FormControl>
                <PopoverContent
                  align="start"
                  aria-label="Order type"
                  // Closes without fading: while it fades it would still take the next key.
                  className="max-h-(--radix-popover-content-available-height) w-(--radix-popover-trigger-width) overflow-y-auto p-1 data-[state=closed]:animate-none"
                  onKeyDown={moveByArrows}
                  onOpenAutoFocus={(event) => {
                    // The popover would otherwise focus its first button on opening, whichever
                    // option is current.
                    event.preventDefault();
                    // Finds the current option by its `aria-pressed` attribute, so the buttons
                    // below have to keep setting it. Focus there lets the arrow keys start from
                    // the present choice.
                    (event.currentTarget as HTMLElement).querySelector<HTMLElement>("[aria-pressed=true]")?.focus();
                  }}
                >
                  {orderTypeOptions.map(({ value, label, hint }) => (
                    <button
                      key={value}
                      type="button"
                      aria-pressed={value === current?.value}
                      onClick={() => choose(value)}
                      className={cn(
                        "flex w-full flex-col rounded-sm px-2.5 py-1.5 text-left outline-hidden hover:bg-muted focus-visible:bg-muted",
                        value === current?.value && "brand-tint hover:bg-primary/12",
                      )}
                    >
                      <span className="text-xs font-medium">{label}</span>
                      <span className="text-xs text-muted-foreground">{hint}</span>
                    </button>
                  ))}
                </PopoverContent>
              </Popover>
              <FormMessage />
            </FormItem>
          );
        }}
      />
    </Section>
  );
}
