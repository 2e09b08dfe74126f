import { ChoiceSelect } from "~/ui/choice-select";
import { LabelledSetting, SettingCard } from "./setting-parts";
import { currencies, timezones } from "./setting-values";
import type { SettingsForm } from "./use-settings-form";

/** Currency and time zone, side by side. */
export const RegionCards = ({ form }: { form: SettingsForm }) => (
  <div className="grid gap-4 md:grid-cols-2">
    <SettingCard id="currency" title="Currency Settings">
      <LabelledSetting label="Default Currency">
        {(id) => (
          <ChoiceSelect
            id={id}
            aria-label="Default currency"
            placeholder="Select currency"
            choices={currencies}
            value={form.text("default_currency")}
            onChange={(currency) => form.change("default_currency", currency)}
          />
        )}
      </LabelledSetting>
    </SettingCard>
    <SettingCard id="timezone" title="Timezone Settings">
      <LabelledSetting label="Default Timezone">
        {(id) => (
          <ChoiceSelect
            id={id}
            aria-label="Default timezone"
            placeholder="Select timezone"
            choices={timezones}
            value={form.text("default_timezone")}
            onChange={(timezone) => form.change("default_timezone", timezone)}
          />
        )}
      </LabelledSetting>
    </SettingCard>
  </div>
);
