/*
 * Buttons that put Markdown into a text area whose text the parent holds. A click takes the text
 * from `content` and the selection from the field, lets the tool's function work out both anew,
 * hands the text to `onChange` and then selects what the function returned.
 */
import { Bold, Italic, Link, List, ListOrdered, type LucideIcon } from "lucide-react";
import type { RefObject } from "react";
import { flushSync } from "react-dom";
import { Button } from "~/ui/button";
import { inserted, type Marked, wrapped } from "./markdown-marks";

/**
 * Each function returns the new text and what to select in it. With "gold" selected from 0 to 4,
 * Bold gives "**gold**" with 2 to 6 selected, so the word stays selected without its marks.
 */
const tools: [name: string, icon: LucideIcon, mark: (marked: Marked) => Marked][] = [
  ["Bold", Bold, (marked) => wrapped(marked, "**", "**")],
  ["Italic", Italic, (marked) => wrapped(marked, "*", "*")],
  ["Bullet List", List, (marked) => inserted(marked, "\n- ")],
  ["Numbered List", ListOrdered, (marked) => inserted(marked, "\n1. ")],
  ["Link", Link, (marked) => wrapped(marked, "[", "](url)")],
];

interface MarkdownToolbarProps {
  area: RefObject<HTMLTextAreaElement | null>;
  content: string;
  onChange: (content: string) => void;
}

/** Writes Markdown into the text area below it. */
export function MarkdownToolbar({ area, content, onChange }: MarkdownToolbarProps) {
  const use = (mark: (marked: Marked) => Marked) => {
    const field = area.current;
    if (!field) return;
    const { text, from, to } = mark({ text: content, from: field.selectionStart, to: field.selectionEnd });
    // The new text has to be in the field before a part of it can be selected.
    flushSync(() => onChange(text));
    // The click may have moved the focus to the button; typing should go on in the text.
    field.focus();
    field.setSelectionRange(from, to);
  };
  return (
    <div role="toolbar" aria-label="Formatting" className="flex items-center gap-1 pointer-coarse:gap-2">
      {tools.map(([name, Icon, mark]) => (
        <Button
          key={name}
          type="button"
          variant="ghost"
          size="icon-sm"
          title={name}
          aria-label={name}
          onClick={() => use(mark)}
        >
          <Icon aria-hidden />
        </Button>
      ))}
      <span className="ml-auto text-10 text-muted-foreground uppercase">Markdown supported</span>
    </div>
  );
}
