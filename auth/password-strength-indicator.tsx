/*
 * Shows the strength of a password as a label, a bar and a list of requirements. It keeps no
 * state; everything is worked out from the password at each render, by the same rules that supply
 * the list's lines.
 */
import { Check, X } from "lucide-react";
import { cn } from "~/ui/cn";
import { getPasswordStrength, requirementLines } from "./password-rules";

/** Grades a new password while it is typed, and says what it lacks. */
export function PasswordStrengthIndicator({ password }: { password: string }) {
  // An empty field shows nothing, where the grading would say "Very Weak" and mark every
  // requirement as missing.
  if (!password) return null;
  // The score of 0 to 5 sets the bar's width: "Good" with 3 fills 60%, and "Very Weak" with 0
  // leaves it empty, so that only the label tells the grade.
  const { score, label, color, requirements } = getPasswordStrength(password);
  // Lines and results share their keys, so a rule added to the list of rules appears here by
  // itself. The labels "Met:" and "Missing:" tell screen readers what the icons and the colour
  // show.
  return (
    <div className="flex flex-col gap-2">
      <p className="flex justify-between text-xs text-muted-foreground">
        Password Strength
        <span className="font-semibold" style={{ color }}>
          {label}
        </span>
      </p>
      <div className="h-1.5 overflow-hidden rounded-full border bg-muted">
        <div
          className="h-full rounded-full transition-[width] duration-300"
          style={{ width: `${(score / 5) * 100}%`, background: color }}
        />
      </div>
      <div className="rounded-md border bg-muted/50 p-3 text-xs text-muted-foreground">
        <p className="mb-1.5 font-medium text-foreground">Requirements:</p>
        <ul className="grid gap-x-4 gap-y-1 sm:grid-cols-2">
          {requirementLines.map(({ key, line }) => (
            <li
              key={key}
              className={cn("flex items-center gap-1.5 sm:last:col-span-2", requirements[key] && "text-success")}
            >
              {requirements[key] ? (
                <Check role="img" aria-label="Met:" className="size-3 shrink-0" />
              ) : (
                <X role="img" aria-label="Missing:" className="size-3 shrink-0" />
              )}
              {line}
            </li>
          ))}
        </ul>
      </div>
    </div>
  );
}
