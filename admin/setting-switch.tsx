import { SettingRow } from "~/ui/settings-section";
import { Switch } from "~/ui/switch";

interface SettingSwitchProps {
  title: string;
  text: string;
  /** The switch is on only if this is exactly "true". */
  value: string;
  onChange: (value: string) => void;
}

/** A setting that is on or off, in a list of them. */
export const SettingSwitch = ({ title, text, value, onChange }: SettingSwitchProps) => (
  <SettingRow title={title} text={text}>
    <span className="text-xs text-muted-foreground">{value === "true" ? "Enabled" : "Disabled"}</span>
    <Switch aria-label={title} checked={value === "true"} onCheckedChange={(isOn) => onChange(String(isOn))} />
  </SettingRow>
);
