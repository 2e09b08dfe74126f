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
  /** The options by heading. Those under an empty heading belong to no group. */
  groups: Record<string, [value: string, text: string][]>;
  onChange: (value: string) => void;
  help?: ReactNode;
}

/** A choice among many options. It is the device's own list, which is the easiest to use on phones. */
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
  /** How many options stand side by side on a phone, if not all of them fit. */
  phoneColumns?: keyof typeof phoneGrids;
}

const phoneGrids = {
  2: "max-sm:grid max-sm:grid-cols-2",
  3: "max-sm:grid max-sm:grid-cols-3",
  4: "max-sm:grid max-sm:grid-cols-4",
};

/** A choice among a few options, all of which are shown. */
export function ChoiceRow<Value extends string>({ label, help, phoneColumns, ...bar }: ChoiceRowProps<Value>) {
  return (
    <div className="space-y-1.5">
      <p className="text-xs leading-none font-medium text-muted-foreground">{label}</p>
      {/* Where buttons stand in rows, their pressable areas must not overlap. */}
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
  /** The name of the field that they fill in. */
  name: string;
  /** The field's number. A preset that equals it is marked. */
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
