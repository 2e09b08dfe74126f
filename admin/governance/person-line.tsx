import type { ReactNode } from "react";
import { cn } from "~/ui/cn";
import { Portrait } from "~/ui/portrait";

interface PersonLineProps {
  name: ReactNode;
  /** The text whose first letter is shown where there is no picture. */
  initial: string | null | undefined;
  picture: string | null | undefined;
  /** In the corner of the picture. */
  mark?: ReactNode;
  /** Below the name. */
  note?: ReactNode;
  className?: string;
}

/** Who somebody is: picture, name and what tells them from others of that name. It can stand inside a button. */
export const PersonLine = ({ name, initial, picture, mark, note, className }: PersonLineProps) => (
  <span className={cn("flex min-w-0 items-center gap-3", className)}>
    <span className="relative">
      <Portrait name={initial && [...initial][0]} picture={picture} />
      {mark}
    </span>
    <span className="min-w-0">
      <span className="flex items-center gap-1.5 text-sm font-medium wrap-anywhere text-foreground">{name}</span>
      {note && <span className="block truncate text-xs text-muted-foreground">{note}</span>}
    </span>
  </span>
);
