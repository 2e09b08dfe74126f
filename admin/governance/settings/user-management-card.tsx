/*
 * Edits whether new users may sign up and which role they start with. Both are texts in the shared
 * form and are stored when it is saved.
 */
import { SettingSwitch } from "~/admin/setting-switch";
import { RadioGroup, RadioGroupItem } from "~/ui/radio-group";
import { SettingCard } from "./setting-parts";
import type { SettingsForm } from "./use-settings-form";

/**
 * The keys are what is stored, the names only what is shown: choosing "Trader" stores "follower".
 * If a key were renamed, a setting stored under the former one would match no item.
 */
const roles = { follower: "Trader", provider: "Provider Mode" };

/**
 * While nothing is stored, `form.text` gives "false" and "follower", so the switch gets an off
 * value and "Trader" is selected.
 */
export const UserManagementCard = ({ form }: { form: SettingsForm }) => (
  <SettingCard id="user-management" title="User Management">
    <ul className="mt-1 border-b">
      <SettingSwitch
        title="Public Registration"
        text="Allow new users to sign up for an account"
        value={form.text("public_registration")}
        onChange={(value) => form.change("public_registration", value)}
      />
    </ul>
    <h3 className="mt-4 text-xs font-medium text-foreground">Default User Role</h3>
    <p className="mt-0.5 text-xs text-muted-foreground">The role assigned to new users upon registration</p>
    <RadioGroup
      aria-label="Default User Role"
      value={form.text("default_user_role")}
      onValueChange={(role) => form.change("default_user_role", role)}
      className="mt-3 flex flex-wrap gap-x-6 gap-y-3"
    >
      {Object.entries(roles).map(([role, name]) => (
        // biome-ignore lint/a11y/noLabelWithoutControl: the item is a button, which a label can hold
        <label key={role} className="flex cursor-pointer items-center gap-2 text-xs text-foreground">
          <RadioGroupItem value={role} />
          {name}
        </label>
      ))}
    </RadioGroup>
  </SettingCard>
);
