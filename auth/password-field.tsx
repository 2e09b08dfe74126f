import { Eye, EyeOff } from "lucide-react";
import { AuthField, type AuthFieldProps } from "./auth-field";

interface PasswordFieldProps extends Omit<AuthFieldProps, "type" | "action"> {
  isShown: boolean;
  /**
   * Called when the eye button is pressed. Without it the field has no such button, and `isShown` follows another
   * field's.
   */
  onShownChange?: (isShown: boolean) => void;
  showLabel?: string;
  hideLabel?: string;
}

/** A field for a password, which is hidden unless the user chooses to see it. */
export function PasswordField({
  isShown,
  onShownChange,
  showLabel = "Show password",
  hideLabel = "Hide password",
  ...field
}: PasswordFieldProps) {
  const Icon = isShown ? EyeOff : Eye;
  return (
    <AuthField
      {...field}
      type={isShown ? "text" : "password"}
      autoCapitalize="none"
      spellCheck={false}
      action={
        onShownChange && (
          <button
            type="button"
            aria-label={isShown ? hideLabel : showLabel}
            onClick={() => onShownChange(!isShown)}
            className="absolute inset-y-0 right-0 flex w-11 items-center justify-center rounded-sm text-muted-foreground hover:text-foreground"
          >
            <Icon aria-hidden className="size-4" />
          </button>
        )
      }
    />
  );
}
