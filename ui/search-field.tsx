import { Search } from "lucide-react";
import type { ComponentProps } from "react";
import { cn } from "./cn";
import { formFieldStyle } from "./field-style";
import { Input } from "./input";

interface SearchFieldProps extends Omit<ComponentProps<typeof Input>, "name" | "value" | "onChange"> {
  /** Names the field to screen readers. */
  name: string;
  value: string;
  onChange: (text: string) => void;
}

export const SearchField = ({ name, value, onChange, className, ...input }: SearchFieldProps) => (
  <div className={cn("relative", className)}>
    <Search aria-hidden className="absolute top-1/2 left-3 size-3.5 -translate-y-1/2 text-muted-foreground" />
    <Input
      {...input}
      aria-label={name}
      className={cn("pl-8.5", formFieldStyle)}
      value={value}
      onChange={(event) => onChange(event.target.value)}
    />
  </div>
);
