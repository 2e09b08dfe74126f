/*
 * Draws one setting as a row with a switch; it keeps no state, so the switch moves only when the
 * caller answers onChange with a new isOn.
 */
import { SettingRow } from "~/ui/settings-section";
import { Soon } from "~/ui/soon";
import { Switch } from "~/ui/switch";

interface SettingToggleProps {
  label: string;
  description: string;
  isOn: boolean;
  /**
   * Adds a badge and nothing else; the switch still works.
   */
  isComing?: boolean;
  onChange: (isOn: boolean) => void;
}

export const SettingToggle = ({ label, description, isOn, isComing, onChange }: SettingToggleProps) => (
  <SettingRow title={label} text={description} badge={isComing && <Soon />}>
    <Switch aria-label={`Toggle ${label}`} checked={isOn} onCheckedChange={onChange} />
  </SettingRow>
);
