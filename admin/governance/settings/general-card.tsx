/*
 * Edits the platform's name and its maintenance mode as texts in the shared form, with the logo
 * control between them. The name and the switch change only what is typed, and reach the database
 * when the form is saved.
 */
import { SettingSwitch } from "~/admin/setting-switch";
import { formFieldStyle } from "~/ui/field-style";
import { Input } from "~/ui/input";
import { PlatformLogo } from "./platform-logo";
import { LabelledSetting, SettingCard } from "./setting-parts";
import type { SettingsForm } from "./use-settings-form";

/**
 * `form.text` falls back to a default only for a null or missing value. With nothing stored the
 * switch gets "false", while a name that has been cleared stays empty.
 */
export const GeneralCard = ({ form }: { form: SettingsForm }) => (
  <SettingCard id="general" title="General Settings">
    <LabelledSetting label="Platform Name">
      {(ties) => (
        <Input
          {...ties}
          value={form.text("platform_name")}
          onChange={({ target }) => form.change("platform_name", target.value)}
          placeholder="Vornacle"
          autoComplete="off"
          className={formFieldStyle}
        />
      )}
    </LabelledSetting>
    <PlatformLogo form={form} />
    <ul className="mt-4 -mb-3 border-t">
      <SettingSwitch
        title="Maintenance Mode"
        text="Temporarily disable access to the platform for users"
        value={form.text("maintenance_mode")}
        onChange={(value) => form.change("maintenance_mode", value)}
      />
    </ul>
  </SettingCard>
);
