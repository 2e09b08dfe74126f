import { Check, X } from "lucide-react";
import { useState } from "react";
import { Button } from "~/ui/button";

interface EditMessageFormProps {
  content: string;
  onSave: (content: string) => void;
  onClose: () => void;
}

/** Stands in the place of the message's text. An empty or unchanged text changes nothing. */
export function EditMessageForm({ content, onSave, onClose }: EditMessageFormProps) {
  const [text, setText] = useState(content);
  const save = () => {
    const next = text.trim();
    if (next && next !== content) onSave(next);
    onClose();
  };
  return (
    <form
      className="flex items-end gap-1"
      onSubmit={(event) => {
        event.preventDefault();
        save();
      }}
    >
      <textarea
        // biome-ignore lint/a11y/noAutofocus: it opens by a press on "Edit"
        autoFocus
        aria-label="Edit message"
        placeholder="Edit message"
        value={text}
        rows={Math.min(Math.max(text.split("\n").length, 1), 6)}
        onChange={({ target }) => setText(target.value)}
        onKeyDown={(event) => {
          if (event.key === "Escape") onClose();
          if (event.key !== "Enter" || event.shiftKey || event.nativeEvent.isComposing) return;
          event.preventDefault();
          save();
        }}
        className="min-w-48 flex-1 resize-none rounded-sm border bg-field px-2 py-1.5 text-base text-foreground outline-hidden focus:border-primary sm:text-sm"
      />
      <Button type="button" variant="ghost" size="icon-sm" aria-label="Cancel edit" onClick={onClose}>
        <X aria-hidden />
      </Button>
      <Button type="submit" variant="ghost" size="icon-sm" aria-label="Save edit">
        <Check aria-hidden />
      </Button>
    </form>
  );
}
