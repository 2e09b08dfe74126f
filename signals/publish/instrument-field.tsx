/*
 * Sets the two form values that name an instrument: a row of chips picks the asset class, and the
 * search field below takes the symbol. The class also goes to `AssetSearch`, so its suggestions
 * follow the chip.
 */
import { useFormContext } from "react-hook-form";
import { ChoiceChip } from "~/ui/choice-chip";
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
      <fieldset className="flex flex-wrap gap-1 sm:gap-1.5 pointer-coarse:gap-y-2">
        <legend className="sr-only">Asset class</legend>
        {assetClasses.map((name) => (
          <ChoiceChip
            key={name}
            isChosen={name === assetClass}
            onClick={() => {
              // A symbol belongs to its class, so choosing a class empties the symbol: EUR/USD
              // would otherwise stay behind after a change from forex to crypto. Pressing the
              // current chip empties it as well.
              setValue("asset_type", name);
              setValue("asset", "");
            }}
            className="capitalize"
          >
            {name}
          </ChoiceChip>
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
