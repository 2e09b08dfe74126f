import { type ReactNode, useId } from "react";
import { cn } from "../cn";
import { formFieldStyle, wrongMessageStyle } from "../field-style";
import { Label } from "../label";
import { useSettledValue } from "../use-settled-value";
import { NumberTextInput } from "./number-input";
import { asAmount, isUnclear, unclearNumber } from "./typed-number";

interface LabelledNumberProps {
  label: ReactNode;
  /** The text as it was typed. */
  value: string;
  onChange: (text: string) => void;
  placeholder?: string;
  help?: string;
  /** The field's id, where something refers to it. */
  id?: string;
  /** Shown in the field, before or behind the number: "$", "%". */
  before?: string;
  after?: string;
  /** Whether it is an amount of money, as `amountIn` reads it. */
  isAmount?: boolean;
  onBlur?: () => void;
}

const unitStyle = "pointer-events-none absolute inset-y-0 flex items-center text-sm text-muted-foreground sm:text-xs";

/** A number that is used while it is being typed, as in a calculator: a half-typed one is no mistake yet. */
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

/** Says that a number above can't be read, but only once the typing pauses: "1,091" may be on its way to "1,0912". */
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
