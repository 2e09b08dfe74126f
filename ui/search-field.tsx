import { Search } from "lucide-react";
import { cn } from "./cn";
import { formFieldStyle } from "./field-style";
import { Input } from "./input";

type SearchFieldProps = {
  /** Names the field to screen readers. */
  name: string;
  placeholder: string;
  value: string;
  onChange: (text: string) => void;
  className?: string;
};

export const SearchField = ({ name, placeholder, value, onChange, className }: SearchFieldProps) => (
  <div className={cn("relative", className)}>
    <Search aria-hidden className="absolute top-1/2 left-3 size-3.5 -translate-y-1/2 text-muted-foreground" />
    <Input
      aria-label={name}
      placeholder={placeholder}
      className={cn("pl-8.5", formFieldStyle)}
      value={value}
      onChange={(event) => onChange(event.target.value)}
    />
  </div>
);
