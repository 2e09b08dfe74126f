import { Badge } from "~/ui/badge";
import { cn } from "~/ui/cn";
import { formFieldStyle } from "~/ui/field-style";
import { Input } from "~/ui/input";
import { dayOf, instantOf, isEliteOnly } from "./early-access";

interface EarlyAccessEditorProps {
  /** The provider's name, for the field's label. */
  provider: string;
  value: string | null;
  disabled: boolean;
  onUpdate: (value: string | null) => void;
}

/** Stores the typed day when the field is left, if it has changed. */
export const EarlyAccessEditor = ({ provider, value, disabled, onUpdate }: EarlyAccessEditorProps) => (
  <div className="flex flex-wrap items-center gap-1.5">
    <Input
      // The key resets the field only when another day is stored.
      key={value}
      type="date"
      aria-label={`Early access of ${provider} until`}
      className={cn("w-36", formFieldStyle)}
      max="9999-12-31"
      defaultValue={dayOf(value)}
      disabled={disabled}
      onBlur={({ target }) => {
        // An incomplete date has an empty value, which would end the early access.
        if (target.validity.valid && target.value !== dayOf(value)) onUpdate(instantOf(target.value));
      }}
    />
    {isEliteOnly(value) && <Badge variant="premium">Elite-only</Badge>}
  </div>
);
