/*
 * Renders the title and description of a stream as controlled fields without any state of their
 * own. Each edit goes to the caller as a whole new object, and shows up only when it comes back
 * through the props.
 */
import { useId } from "react";
import { formFieldStyle, longFieldStyle } from "~/ui/field-style";
import { Input } from "~/ui/input";
import { Label } from "~/ui/label";
import { Textarea } from "~/ui/textarea";

interface StreamTexts {
  title: string;
  description: string;
}

/**
 * Texts may have more fields than these two. An edit spreads the old object first, so the others
 * survive it.
 */
interface StreamTextFieldsProps<Texts extends StreamTexts> {
  texts: Texts;
  /** Stand there until something is typed. */
  examples: StreamTexts;
  onChange: (texts: Texts) => void;
}

/** What viewers read of a stream. Whoever shows these fields keeps what is typed, also while they are closed. */
export function StreamTextFields<Texts extends StreamTexts>({
  texts,
  examples,
  onChange,
}: StreamTextFieldsProps<Texts>) {
  // Prefixes both ids, so that a second copy on the same page doesn't tie its labels to these
  // inputs.
  const id = useId();
  return (
    <>
      <div className="flex flex-col gap-1.5">
        <Label htmlFor={`${id}title`}>Stream Title *</Label>
        <Input
          id={`${id}title`}
          required
          value={texts.title}
          placeholder={examples.title}
          autoComplete="off"
          onChange={(event) => onChange({ ...texts, title: event.target.value })}
          className={formFieldStyle}
        />
      </div>
      <div className="flex flex-col gap-1.5">
        <Label htmlFor={`${id}description`}>Description</Label>
        <Textarea
          id={`${id}description`}
          rows={3}
          value={texts.description}
          placeholder={examples.description}
          onChange={(event) => onChange({ ...texts, description: event.target.value })}
          className={longFieldStyle}
        />
      </div>
    </>
  );
}
