import { ArrowRight } from "lucide-react";
import type { ReactNode } from "react";
import { Link } from "react-router";

interface SectionHeadingProps {
  title: string;
  /** Names the section: `aria-labelledby`. */
  id?: string;
  /** Stands right behind the title. */
  mark?: ReactNode;
  link: [text: string, address: string];
}

/** What a part of the home shows, and where there is more of it. */
export const SectionHeading = ({ title, id, mark, link: [text, address] }: SectionHeadingProps) => (
  <div className="flex items-center justify-between gap-3">
    <h2 id={id} className="flex items-center gap-2 text-sm font-semibold text-foreground">
      {title}
      {mark}
    </h2>
    <Link
      to={address}
      className="reach flex shrink-0 items-center gap-1 text-xs font-medium text-muted-foreground transition-colors hover:text-foreground"
    >
      {text}
      <ArrowRight aria-hidden className="size-3" />
    </Link>
  </div>
);
