import { type ReactNode, useId } from "react";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { Label } from "~/ui/label";
import { SettingRow, SettingsSection } from "~/ui/settings-section";
import { Switch } from "~/ui/switch";

interface SettingCardProps {
  /** Where the list of sections leads. */
  id: string;
  title: string;
  text?: string;
  className?: string;
  children: ReactNode;
}

export const SettingCard = ({ id, className, ...section }: SettingCardProps) => (
  <Card id={id} className={cn("min-w-0 scroll-mt-32", className)}>
    <SettingsSection {...section} />
  </Card>
);

interface LabelledSettingProps {
  label: string;
  /** A line below the control. */
  help?: string;
  /** Draws the control with the identifier that the label names. */
  children: (id: string) => ReactNode;
}

export function LabelledSetting({ label, help, children }: LabelledSettingProps) {
  const id = useId();
  return (
    <div className="mt-4 flex min-w-0 flex-col gap-1.5">
      <Label htmlFor={id}>{label}</Label>
      {children(id)}
      {help && <p className="text-xs text-muted-foreground">{help}</p>}
    </div>
  );
}

interface SettingSwitchProps {
  title: string;
  text: string;
  /** On only when it is exactly "true". */
  value: string;
  onChange: (value: string) => void;
}

export const SettingSwitch = ({ title, text, value, onChange }: SettingSwitchProps) => (
  <SettingRow title={title} text={text}>
    <span className="text-xs text-muted-foreground">{value === "true" ? "Enabled" : "Disabled"}</span>
    <Switch aria-label={title} checked={value === "true"} onCheckedChange={(isOn) => onChange(String(isOn))} />
  </SettingRow>
);
