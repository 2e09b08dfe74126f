import { useFormContext } from "react-hook-form";
import { cn } from "~/ui/cn";
import { FormDescription, FormMessage } from "~/ui/form/form-kit";
import { assetClasses } from "../signal";
import { AssetSearch } from "./asset-search";
import { Section } from "./section";
import { FormField, useValue } from "./signal-form";
import type { SignalFormInput } from "./signal-form-schema";

/** The asset class and, within it, the symbol. */
export function InstrumentField() {
  const { setValue } = useFormContext<SignalFormInput>();
  const assetClass = useValue("asset_type");
  return (
    <Section title="Instrument">
      <fieldset className="flex flex-wrap gap-1 sm:gap-1.5">
        <legend className="sr-only">Asset class</legend>
        {assetClasses.map((name) => (
          <button
            key={name}
            type="button"
            aria-pressed={name === assetClass}
            onClick={() => {
              setValue("asset_type", name);
              setValue("asset", "");
            }}
            className={cn(
              "h-7 rounded-full border px-2 text-xs font-medium capitalize sm:px-3 transition-colors",
              name === assetClass
                ? "border-transparent bg-primary text-primary-foreground"
                : "text-muted-foreground hover:bg-muted hover:text-foreground",
            )}
          >
            {name}
          </button>
        ))}
      </fieldset>
      <FormField
        name="asset"
        render={({ field }) => (
          <AssetSearch
            ref={field.ref}
            assetClass={assetClass}
            typed={field.value}
            onType={field.onChange}
            onPick={(symbol) => setValue("asset", symbol)}
          >
            <FormDescription className="sr-only">The down arrow leads to the suggestions.</FormDescription>
            <FormMessage />
          </AssetSearch>
        )}
      />
    </Section>
  );
}
