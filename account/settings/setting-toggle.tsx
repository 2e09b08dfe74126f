import { SettingRow } from "~/ui/settings-section";
import { Switch } from "~/ui/switch";

interface SettingToggleProps {
  label: string;
  description: string;
  isOn: boolean;
  onChange: (isOn: boolean) => void;
}

export const SettingToggle = ({ label, description, isOn, onChange }: SettingToggleProps) => (
  <SettingRow title={label} text={description}>
    <Switch aria-label={`Toggle ${label}`} checked={isOn} onCheckedChange={onChange} />
  </SettingRow>
);
