/*
 * Draws a search input with an icon and, if `clear` is given and there is text, a button that
 * empties it. The caller keeps the text: typing and clearing both report through `onChange`, and
 * the field shows the `value` that comes back.
 */
import { Search, X } from "lucide-react";
import type { ComponentProps } from "react";
import { cn } from "./cn";
import { formFieldStyle } from "./field-style";
import { Input } from "./input";

interface SearchFieldProps extends Omit<ComponentProps<typeof Input>, "name" | "value" | "onChange"> {
  /** Names the field to screen readers. */
  name: string;
  value: string;
  onChange: (text: string) => void;
  /** Names a button that empties the field, where it has one. */
  clear?: string;
}

/**
 * `className` goes to the wrapper, not to the input. The other props are spread first, so they
 * can't replace the label, the value or the handler.
 */
export const SearchField = ({ name, value, onChange, clear, className, ...input }: SearchFieldProps) => (
  <div className={cn("relative", className)}>
    <Search aria-hidden className="absolute top-1/2 left-3 size-3.5 -translate-y-1/2 text-muted-foreground" />
    <Input
      {...input}
      aria-label={name}
      className={cn("pl-8.5", clear && "pr-9", formFieldStyle)}
      value={value}
      onChange={(event) => onChange(event.target.value)}
    />
    {clear && value && (
      <button
        type="button"
        title={clear}
        aria-label={clear}
        className="reach absolute top-1/2 right-2 -translate-y-1/2 rounded-sm p-1 text-muted-foreground outline-hidden hover:text-foreground focus-visible:ring-2 focus-visible:ring-primary/50"
        onClick={(event) => {
          // Moves the focus first, because the button disappears once the value is empty and would
          // take the focus with it.
          event.currentTarget.parentElement?.querySelector("input")?.focus();
          onChange("");
        }}
      >
        <X aria-hidden className="size-3.5" />
      </button>
    )}
  </div>
);
