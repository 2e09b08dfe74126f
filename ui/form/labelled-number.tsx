import { type ReactNode, useId } from "react";
import { cn } from "../cn";
import { formFieldStyle, wrongMessageStyle } from "../field-style";
import { Label } from "../label";
import { useSettledValue } from "../use-settled-value";
import { NumberTextInput } from "./number-input";
import { asAmount, isUnclear, unclearNumber } from "./typed-number";

interface LabelledNumberProps {
  label: ReactNode;
  /** As typed. */
  value: string;
  onChange: (text: string) => void;
  placeholder?: string;
  help?: string;
  /** Where something relies on it. */
  id?: string;
  /** Stands in the field, before or behind the number: "$", "%". */
  before?: string;
  after?: string;
  /** Of money, as `amountIn` reads it. */
  isAmount?: boolean;
  /** When the field is left. */
  onBlur?: () => void;
}

const unitStyle = "pointer-events-none absolute inset-y-0 flex items-center text-sm text-muted-foreground sm:text-xs";

/** A number that is worked with while it is typed: half a number is no mistake. */
export function LabelledNumber({
  label,
  value,
  onChange,
  placeholder,
  help,
  before,
  after,
  isAmount = false,
  ...props
}: LabelledNumberProps) {
  const ownId = useId();
  const id = props.id ?? ownId;
  const read = isAmount ? asAmount(value) : value;
  return (
    <div className="space-y-1.5">
      <Label htmlFor={id}>{label}</Label>
      <div className="relative">
        {before && <span className={cn(unitStyle, "left-3")}>{before}</span>}
        <NumberTextInput
          id={id}
          placeholder={placeholder}
          aria-invalid={isUnclear(read)}
          aria-describedby={`${id}-unclear ${id}-help`}
          className={cn(formFieldStyle, before && (before.length > 1 ? "pl-11" : "pl-7"), after && "pr-8")}
          value={value}
          onTextChange={onChange}
          onBlur={props.onBlur}
        />
        {after && <span className={cn(unitStyle, "right-3")}>{after}</span>}
      </div>
      <UnclearNote id={`${id}-unclear`} texts={[read]} />
      {help && (
        <p id={`${id}-help`} className="text-xs text-muted-foreground">
          {help}
        </p>
      )}
    </div>
  );
}

/** Says what is wrong with the numbers above it, once the typing pauses: "1,091" is on its way to "1,0912". */
export function UnclearNote({ id, texts }: { id: string; texts: string[] }) {
  const isWrong = useSettledValue(texts.some(isUnclear), 400);
  return (
    isWrong &&
    texts.some(isUnclear) && (
      <p id={id} className={wrongMessageStyle}>
        {unclearNumber}
      </p>
    )
  );
}
