/*
 * Edits the pricing promotion, which is stored as one JSON text under `promoKey`. The card loads
 * that setting and parses it with `promoFrom`. The form inside lays what is typed over the result,
 * shows the state this leads to as a badge, and writes the whole object back when saved.
 */
import { CalendarClock, CircleSlash, type LucideIcon, Radio } from "lucide-react";
import { usePlatformSetting, useUpdatePlatformSetting } from "~/core/entitlements/platform-settings";
import { useChanges } from "~/core/use-changes";
import { Badge, type BadgeVariant } from "~/ui/badge";
import { rightNow } from "~/ui/clock";
import { formFieldStyle } from "~/ui/field-style";
import { Input } from "~/ui/input";
import { QueryView } from "~/ui/query-view";
import { SettingRow } from "~/ui/settings-section";
import { Spinner } from "~/ui/spinner";
import { SubmitButton } from "~/ui/submit-button";
import { Switch } from "~/ui/switch";
import { discountSchedule, type PricingPromo, type PromoState, promoFrom, promoKey, promoState } from "./pricing-promo";
import { LabelledSetting, SettingCard } from "./setting-parts";

/** Saved by its own button, whatever else is typed on the page. */
export function PricingPromoCard() {
  const setting = usePlatformSetting(promoKey);
  // `PromoForm` needs a stored promotion from its first render, so it is mounted only once the
  // query has an answer. Where there is no such setting it gets the defaults, and a promotion can
  // be entered before one was ever stored.
  return (
    <SettingCard
      id="pricing-promos"
      title="Pricing Promotions"
      text="Activate a discount event on the pricing page. Discounts only apply while the promo is active and within the date range."
    >
      <QueryView
        query={setting}
        loading={
          <p role="status" className="mt-4 flex items-center gap-2 text-xs text-muted-foreground">
            <Spinner className="size-4" />
            Loading...
          </p>
        }
        empty={<PromoForm stored={promoFrom(null)} />}
        failed={{ className: "mt-4" }}
      >
        {({ value }) => <PromoForm stored={promoFrom(value)} />}
      </QueryView>
    </SettingCard>
  );
}

/**
 * The `Record` type makes TypeScript ask for an entry when a state is added. An active promotion
 * with a missing date also gets the "scheduled" look, as `promoState` has no separate state for
 * it.
 */
const looks: Record<PromoState, [text: string, variant: BadgeVariant, icon: LucideIcon]> = {
  live: ["Live now", "success", Radio],
  scheduled: ["Scheduled / outside dates", "warning", CalendarClock],
  inactive: ["Inactive", "muted", CircleSlash],
};

/**
 * `stored` is parsed on each render of the card, so it can be a new object with the same content.
 * Don't use its identity to detect a change.
 */
function PromoForm({ stored }: { stored: PricingPromo }) {
  const { values: promo, changes, hasChanges, change, settle } = useChanges(stored);
  const update = useUpdatePlatformSetting();
  // Worked out from what is typed, so the badge tells the state before anything is saved. For an
  // active promotion from 2027-11-26 to 2027-11-28 it reads "Live now" on the 27th and "Scheduled
  // / outside dates" on the 29th.
  const [state, variant, Icon] = looks[promoState(promo, rightNow())];
  // The setting is a single text, so all fields are written even if one was edited. `settle` gets
  // the edits as they stood when the button was pressed, and only after success, so a failed save
  // leaves them as typed.
  const save = () =>
    update.mutate({ key: promoKey, value: JSON.stringify(promo) }, { onSuccess: () => settle(changes) });
  // Makes the props that tie an input to one field. `active` is excluded because it is a boolean,
  // which the switch handles.
  const text = (field: Exclude<keyof PricingPromo, "active">) => ({
    value: promo[field],
    // The computed key lets one handler serve all four text fields: typing in the label calls
    // `change` with an object that has only `label`.
    onChange: ({ target }: { target: HTMLInputElement }) => change({ [field]: target.value }),
    className: formFieldStyle,
  });

  // Date inputs give "yyyy-MM-dd" or an empty text, which is the form that `promoState` compares
  // as text. The discounts are only shown here and aren't part of what is saved.
  return (
    <>
      <Badge variant={variant} className="mt-3">
        <Icon aria-hidden className="size-3" />
        {state}
      </Badge>
      <ul>
        <SettingRow title="Enable promo" text="Discounts will only show if today is within the date range below.">
          <Switch aria-label="Toggle promo" checked={promo.active} onCheckedChange={(active) => change({ active })} />
        </SettingRow>
      </ul>
      <div className="grid gap-x-4 sm:grid-cols-[1fr_6rem]">
        <LabelledSetting label="Event label" help="Shown in the banner on the pricing page.">
          {(ties) => <Input {...ties} {...text("label")} placeholder="e.g. Black Friday Sale" autoComplete="off" />}
        </LabelledSetting>
        <LabelledSetting label="Emoji">
          {(ties) => <Input {...ties} {...text("emoji")} maxLength={16} autoComplete="off" />}
        </LabelledSetting>
      </div>
      <div className="grid gap-x-4 sm:grid-cols-2">
        <LabelledSetting label="Start date">
          {(ties) => <Input {...ties} type="date" {...text("startDate")} />}
        </LabelledSetting>
        <LabelledSetting label="End date (inclusive)">
          {(ties) => <Input {...ties} type="date" {...text("endDate")} />}
        </LabelledSetting>
      </div>
      <div className="mt-4 rounded-md border bg-muted/40 p-3">
        <h3 className="text-xs font-medium text-foreground">Discount schedule (applied by months paid upfront)</h3>
        <dl className="mt-2 grid grid-cols-3 gap-2 sm:grid-cols-6">
          {Object.entries(discountSchedule).map(([months, discount]) => (
            <div key={months} className="rounded-sm border bg-card py-2 text-center">
              <dt className="text-xs text-muted-foreground">{months}mo</dt>
              <dd className="figure text-sm font-bold text-foreground">{discount}</dd>
            </div>
          ))}
        </dl>
      </div>
      <SubmitButton
        type="button"
        variant="outline"
        size="lg"
        className="mt-4 max-sm:h-11 max-sm:w-full"
        disabled={!hasChanges}
        isBusy={update.isPending}
        busyLabel="Saving..."
        onClick={save}
      >
        Save promo settings
      </SubmitButton>
    </>
  );
}
