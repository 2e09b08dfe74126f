import { Badge } from "~/ui/badge";
import { cn } from "~/ui/cn";
import { formFieldStyle } from "~/ui/field-style";
import { Input } from "~/ui/input";
import { dayOf, instantOf, isEliteOnly } from "./early-access";

interface EarlyAccessEditorProps {
  /** Names the field. */
  provider: string;
  value: string | null;
  disabled: boolean;
  onUpdate: (value: string | null) => void;
}

/** Stores a day when its field is left, and only one that was changed. */
export const EarlyAccessEditor = ({ provider, value, disabled, onUpdate }: EarlyAccessEditorProps) => (
  <div className="flex flex-wrap items-center gap-1.5">
    <Input
      // What is typed stands there until something else is stored.
      key={value}
      type="date"
      aria-label={`Early access of ${provider} until`}
      className={cn("w-36", formFieldStyle)}
      max="9999-12-31"
      defaultValue={dayOf(value)}
      disabled={disabled}
      onBlur={({ target }) => {
        // Half a date reads as none, which would end the early access.
        if (target.validity.valid && target.value !== dayOf(value)) onUpdate(instantOf(target.value));
      }}
    />
    {isEliteOnly(value) && <Badge variant="premium">Elite-only</Badge>}
  </div>
);
