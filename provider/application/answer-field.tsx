/*
 * Lays out one question with its label, an optional explanation, the control and a message below
 * it. The control is drawn by the caller through a function, which receives the ids and attributes
 * that link it to the label and the message.
 */
import type { LucideIcon } from "lucide-react";
import { type ReactNode, useId } from "react";
import { cn } from "~/ui/cn";
import { wrongMessageStyle } from "~/ui/field-style";
import { Label } from "~/ui/label";
import { InfoHint } from "./info-hint";

/**
 * Meant to be spread onto the control. Attributes written after the spread win, which is how
 * AccountCheck also marks its input as invalid for a bad verdict.
 */
interface Ties {
  id: string;
  "aria-labelledby": string;
  "aria-describedby"?: string;
  "aria-invalid": boolean;
}

export interface AnswerFieldProps {
  icon?: LucideIcon;
  label: string;
  isRequired?: boolean;
  /** Explains why this is asked, behind a small icon. */
  info?: string;
  hint?: ReactNode;
  /** Replaces the hint. */
  error?: string;
  /** Draws the control, with the attributes that tie it to its label and its message. */
  children: (ties: Ties) => ReactNode;
}

/** One question of the application. */
export function AnswerField({ icon: Icon, label, isRequired, info, hint, error, children }: AnswerFieldProps) {
  const id = useId();
  // An empty error counts as none, so the hint shows again. With neither, no paragraph is drawn
  // and aria-describedby stays undefined, as it would otherwise point to an element that doesn't
  // exist.
  const note = error || hint;
  const ties = {
    id,
    "aria-labelledby": `${id}-label`,
    "aria-describedby": note ? `${id}-note` : undefined,
    "aria-invalid": Boolean(error),
  };
  return (
    <div className="flex min-w-0 flex-col gap-2">
      <div className="flex items-center gap-1.5">
        <Label
          id={`${id}-label`}
          htmlFor={id}
          className={cn("flex items-center gap-1.5 text-foreground", error && "text-destructive")}
        >
          {Icon && <Icon aria-hidden className="size-3.5 text-muted-foreground" />}
          <span>
            {label}
            {isRequired && <span className="text-destructive"> *</span>}
          </span>
        </Label>
        {info && <InfoHint about={label} text={info} />}
      </div>
      {children(ties)}
      {note && (
        <p id={`${id}-note`} className={error ? wrongMessageStyle : "text-xs text-muted-foreground"}>
          {note}
        </p>
      )}
    </div>
  );
}
