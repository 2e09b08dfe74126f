/*
 * Draws one card for the default currency and one for the default timezone from a small table.
 * Both edit the shared form, and a choice is stored when that form is saved.
 */
import { ChoiceSelect } from "~/ui/choice-select";
import { LabelledSetting, SettingCard } from "./setting-parts";
import { currencies, timezones } from "./setting-values";
import type { SettingsForm } from "./use-settings-form";

/**
 * `setting` is the key in the form. Without `as const` it would be a plain string, which
 * `form.text` and `form.change` don't accept.
 */
const regions = [
  {
    id: "currency",
    title: "Currency Settings",
    setting: "default_currency",
    label: "Default Currency",
    name: "Default currency",
    placeholder: "Select currency",
    choices: currencies,
  },
  {
    id: "timezone",
    title: "Timezone Settings",
    setting: "default_timezone",
    label: "Default Timezone",
    name: "Default timezone",
    placeholder: "Select timezone",
    choices: timezones,
  },
] as const;

/**
 * What isn't picked out by name, here `placeholder` and `choices`, goes on to the select. `id` is
 * picked out so that it ends up on the card alone.
 */
export const RegionCards = ({ form }: { form: SettingsForm }) => (
  <div className="grid gap-4 md:grid-cols-2">
    {regions.map(({ id: section, title, setting, label, name, ...select }) => (
      <SettingCard key={section} id={section} title={title}>
        <LabelledSetting label={label}>
          {(ties) => (
            <ChoiceSelect
              {...select}
              {...ties}
              aria-label={name}
              value={form.text(setting)}
              onChange={(choice) => form.change(setting, choice)}
            />
          )}
        </LabelledSetting>
      </SettingCard>
    ))}
  </div>
);
