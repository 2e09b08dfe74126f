import type { ReactNode } from "react";
import { ChoiceBar } from "~/ui/choice-bar";
import { cn } from "~/ui/cn";
import { formFieldStyle } from "~/ui/field-style";
import { Label } from "~/ui/label";
import { SelectArrow, selectStyle } from "~/ui/select-look";

interface OptionSelectProps {
  id: string;
  label: string;
  value: string;
  /** By their headings; those under an empty one stand by themselves. */
  groups: Record<string, [value: string, text: string][]>;
  onChange: (value: string) => void;
  help?: ReactNode;
}

/** One of many, from the device's own list: on phones that is the easiest to hit. */
export const OptionSelect = ({ id, label, value, groups, onChange, help }: OptionSelectProps) => (
  <div className="space-y-1.5">
    <Label htmlFor={id}>{label}</Label>
    <div className="relative">
      <select
        id={id}
        value={value}
        onChange={(event) => onChange(event.target.value)}
        className={cn(selectStyle, formFieldStyle, "appearance-none pr-9")}
      >
        {Object.entries(groups).map(([heading, options]) => {
          const items = options.map(([option, text]) => (
            <option key={option} value={option}>
              {text}
            </option>
          ));
          return heading ? (
            <optgroup key={heading} label={heading}>
              {items}
            </optgroup>
          ) : (
            items
          );
        })}
      </select>
      <span className="pointer-events-none absolute inset-y-0 right-3 flex items-center">
        <SelectArrow />
      </span>
    </div>
    {help && <p className="text-xs text-muted-foreground">{help}</p>}
  </div>
);

interface ChoiceRowProps<Value extends string> {
  label: string;
  value: Value;
  options: readonly (readonly [value: Value, label: ReactNode])[];
  onChange: (value: Value) => void;
  help?: ReactNode;
  /** Where they don't fit side by side on a phone: how many do. */
  phoneColumns?: keyof typeof phoneGrids;
}

const phoneGrids = {
  2: "max-sm:grid max-sm:grid-cols-2",
  3: "max-sm:grid max-sm:grid-cols-3",
  4: "max-sm:grid max-sm:grid-cols-4",
};

/** One of a few, all in sight. */
export function ChoiceRow<Value extends string>({ label, help, phoneColumns, ...bar }: ChoiceRowProps<Value>) {
  return (
    <div className="space-y-1.5">
      <p className="text-xs leading-none font-medium text-muted-foreground">{label}</p>
      {/* In rows, what reacts to a finger may not reach into the next one. */}
      <ChoiceBar
        name={label}
        {...bar}
        className={phoneColumns && `${phoneGrids[phoneColumns]} max-sm:*:min-h-10 max-sm:[&_span]:inset-y-0!`}
      />
      {help && <p className="text-xs text-muted-foreground">{help}</p>}
    </div>
  );
}

interface PresetsProps {
  /** What they fill in. */
  name: string;
  /** Those that equal this number are marked. */
  value: number;
  presets: readonly (readonly [number: number, label: ReactNode])[];
  onChoose: (number: number) => void;
}

/** Common values for the field above them. */
export const Presets = ({ name, value, presets, onChoose }: PresetsProps) => (
  <ChoiceBar
    name={`Common values of ${name}`}
    value={String(value)}
    options={presets.map(([number, label]) => [String(number), label] as const)}
    onChange={(number) => onChoose(Number(number))}
  />
);
