/*
 * Draws the username input with an "@" before it, a mark for the status behind it and a note
 * below. What is typed goes through `retype` with `typedHandle` on its way to `onType`. The caller
 * holds the handle and hands it back together with its status, so the field keeps neither.
 */
import { Check, LoaderCircle, X } from "lucide-react";
import { useId } from "react";
import { cn } from "~/ui/cn";
import { formFieldStyle, wrongMessageStyle } from "~/ui/field-style";
import { Input } from "~/ui/input";
import { Label } from "~/ui/label";
import { retype } from "~/ui/retype";
import { type HandleStatus, handleNote, typedHandle } from "./handle-field-rules";

interface HandleFieldProps {
  handle: string;
  /**
   * Comes from the caller; nothing in this component looks up whether a handle is free.
   */
  status: HandleStatus;
  onType: (handle: string) => void;
}

/**
 * Has an entry for each status, so a new `HandleStatus` needs one here too. The marks are hidden
 * from screen readers, which hear the note instead.
 */
const marks = {
  idle: null,
  checking: <LoaderCircle className="size-4 animate-spin text-muted-foreground" />,
  available: <Check className="size-4 text-buy" />,
  taken: <X className="size-4 text-destructive" />,
};

/**
 * The field for a handle in the form of a profile. It drops characters that a handle can't have, where `UsernameField`
 * complains of them.
 */
export function HandleField({ handle, status, onType }: HandleFieldProps) {
  // Ties the label and the note to the input, and stays unique if the page holds more than one
  // such field.
  const field = useId();
  // The input stops at 20 characters, but a handle that is too short can still be typed and only
  // changes the note: "ab" brings the message on three characters in the muted colour. Of the
  // statuses, only "taken" marks the input as invalid and gives the note the error style. The
  // padding on both sides keeps the text clear of the "@" and the mark.
  return (
    <div className="flex flex-col gap-1.5">
      <Label htmlFor={field}>Username</Label>
      <div className="relative">
        <span
          aria-hidden
          className="absolute inset-y-0 left-3 flex items-center text-base text-muted-foreground sm:text-xs"
        >
          @
        </span>
        <Input
          id={field}
          className={cn(formFieldStyle, "px-8", status === "available" && "border-buy focus:border-buy")}
          value={handle}
          onChange={(event) => onType(retype(event.target, typedHandle))}
          placeholder="golden_pips"
          maxLength={20}
          autoComplete="username"
          autoCapitalize="none"
          spellCheck={false}
          aria-invalid={status === "taken"}
          aria-describedby={`${field}-note`}
        />
        <span aria-hidden className="absolute inset-y-0 right-3 flex items-center">
          {marks[status]}
        </span>
      </div>
      {/* Keeps the height of a line while empty, so that nothing below moves when an answer comes. */}
      <p
        id={`${field}-note`}
        aria-live="polite"
        className={cn(
          "-mb-2 min-h-4 text-xs leading-4 text-muted-foreground",
          status === "available" && "text-buy",
          status === "taken" && wrongMessageStyle,
        )}
      >
        {handleNote(handle, status)}
      </p>
    </div>
  );
}
