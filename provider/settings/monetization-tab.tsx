/*
 * Lays out the price, the currency and the switch for free signals as fields of the shared
 * settings form. The fields are bound by name, so this tab holds no values of its own and passes
 * none up. PriceInWords reads the same form and repeats the current price as a sentence. Saving
 * belongs to the form around the tabs, while onCancel comes from there and puts back only this
 * tab's fields.
 */
import { Crown } from "lucide-react";
import { Card } from "~/ui/card";
import { SettingsSection } from "~/ui/settings-section";
import { Soon } from "~/ui/soon";
import { ChoiceField, NumberField, SwitchField, useValue } from "./settings-fields";
import { providerPriceCurrencies } from "./settings-schema";
import { TabFooter } from "./tab-footer";

/**
 * Maps each currency to itself, as in { USD: "USD", EUR: "EUR" }, because the stored word is also
 * the text shown. Object.fromEntries forgets the exact keys, so the cast restores them. A currency
 * added to the schema's list appears here by itself.
 */
const currencies = Object.fromEntries(providerPriceCurrencies.map((name) => [name, name])) as Record<
  (typeof providerPriceCurrencies)[number],
  string
>;

/** What followers pay for, and what they see without. */
export const MonetizationTab = ({ onCancel }: { onCancel: () => void }) => (
  <Card className="divide-y">
    <SettingsSection
      title="Subscription Pricing"
      badge={<Soon />}
      text="Set the monthly price for followers to access your premium signals"
    >
      <div className="mt-4 grid grid-cols-2 items-start gap-4">
        <NumberField name="subscription_price" label="Monthly Price" placeholder="0.00" />
        <ChoiceField
          name="subscription_currency"
          label="Currency"
          choices={currencies}
          aria-label="Subscription currency"
        />
      </div>
      <PriceInWords />
    </SettingsSection>
    <SettingsSection
      title="Free Signal Access"
      badge={<Soon />}
      text="Control whether non-subscribers can see your basic signals"
    >
      <SwitchField
        name="free_signals_enabled"
        label="Allow free signals"
        help="Non-premium signals will be visible to all followers"
        aria-label="Toggle free signal access"
        className="mt-4"
      />
    </SettingsSection>
    <div className="flex gap-3 p-4 sm:p-5">
      <Crown aria-hidden className="size-4 shrink-0 text-primary" />
      <div className="text-xs leading-relaxed text-muted-foreground">
        <h2 className="font-semibold text-foreground">Marking Signals as Premium</h2>
        <p className="mt-1">
          When creating signals, toggle the "Premium Signal" switch to mark them as subscriber-only content. Only users
          subscribed to your profile will be able to see the full details of premium signals.
        </p>
      </div>
    </div>
    <TabFooter onCancel={onCancel} />
  </Card>
);

/**
 * Follows the unsaved values: 29.5 with EUR reads "Followers will pay 29.5 EUR/month for premium
 * access". An empty price is null and, like 0 or a negative number, gives the invitation to set
 * one.
 */
function PriceInWords() {
  const price = useValue("subscription_price");
  const currency = useValue("subscription_currency");
  return (
    <p className="mt-3 text-xs text-muted-foreground">
      {price && price > 0
        ? `Followers will pay ${price} ${currency}/month for premium access`
        : "Set a price to monetize your signals (0 = free for all followers)"}
    </p>
  );
}
