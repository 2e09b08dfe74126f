/*
 * Draws the head of a tool: icon, title and one line of text, with a link to the list of tools
 * beside them. It keeps no state, and the icon is hidden from screen readers, so the title has to
 * say everything by itself.
 */
import type { LucideIcon } from "lucide-react";
import { LocaleLink } from "~/core/locale/locale-link";

interface ToolHeaderProps {
  /**
   * The component itself, not a rendered element, because the header sets its size.
   */
  icon: LucideIcon;
  title: string;
  line: string;
}

/** The head of every tool, with the way to the others. */
export const ToolHeader = ({ icon: Icon, title, line }: ToolHeaderProps) => (
  <header className="flex flex-wrap items-start justify-between gap-x-4 gap-y-2">
    <div className="flex min-w-0 flex-1 basis-56 items-start gap-3">
      <span aria-hidden className="flex size-9 shrink-0 items-center justify-center rounded-lg brand-tint">
        <Icon className="size-4.5" />
      </span>
      <div className="min-w-0">
        <h2 className="text-lg leading-tight font-semibold text-foreground">{title}</h2>
        <p className="mt-0.5 text-sm text-muted-foreground">{line}</p>
      </div>
    </div>
    <LocaleLink to="/tools/" className="reach brand-link py-1 text-xs font-medium whitespace-nowrap">
      All Tools →
    </LocaleLink>
  </header>
);
