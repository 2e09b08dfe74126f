/*
 * A one-line form for the exit price of a trade. The parent holds the text and decides what
 * closing means; the form passes on typing, submitting and cancelling, and marks a text that is
 * unclear.
 */
import { useId } from "react";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";
import { formFieldStyle } from "~/ui/field-style";
import { UnclearNote } from "~/ui/form/labelled-number";
import { NumberTextInput } from "~/ui/form/number-input";
import { isUnclear } from "~/ui/form/typed-number";

interface CloseTradeFormProps {
  text: string;
  onText: (text: string) => void;
  onClose: () => void;
  onCancel: () => void;
}

/** Asks at which price a trade was closed. */
export function CloseTradeForm({ text, onText, onClose, onCancel }: CloseTradeFormProps) {
  // Connects the field with its note for screen readers, and stays unique if several forms are
  // open.
  const id = useId();
  return (
    <form
      onSubmit={(event) => {
        // Without this the browser would submit the form itself and reload the page.
        event.preventDefault();
        // Runs on Enter as well as on the button, whatever the text holds, so the parent has to
        // check the price.
        onClose();
      }}
      className="flex flex-wrap items-center gap-2 max-sm:w-full"
    >
      <NumberTextInput
        // The field appears after a press on "Close Trade", so the user expects to type here.
        autoFocus
        aria-label="Exit price"
        placeholder="Exit price"
        aria-invalid={isUnclear(text)}
        aria-describedby={id}
        value={text}
        onTextChange={onText}
        className={cn(formFieldStyle, "w-32 max-sm:w-0 max-sm:flex-1")}
      />
      <Button type="submit" className="max-sm:h-11">
        Close
      </Button>
      <Button type="button" variant="ghost" onClick={onCancel} className="max-sm:h-11">
        Cancel
      </Button>
      <UnclearNote id={id} texts={[text]} />
    </form>
  );
}
