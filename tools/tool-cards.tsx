/*
 * Lays out links to tools as a grid of cards, whose columns depend on the number of cards. Each
 * card is one single link, so it must not contain further links or buttons. The pill is placed
 * over the corner and takes no room itself, which is why the name gets extra space on its right on
 * small screens when there is one.
 */
import { ArrowRight } from "lucide-react";
import { LocaleLink } from "~/core/locale/locale-link";
import { Badge } from "~/ui/badge";
import { cn } from "~/ui/cn";
import { evenGrid } from "~/ui/even-grid";
import { iconOf, type ToolPath } from "./catalogue";

interface ToolCard {
  /**
   * Also the key in the list, so a path may occur once per list. The link appends a slash, so the
   * path comes without one.
   */
  path: ToolPath;
  name: string;
  line: string;
  /** What is special about the tool, in a word or two. */
  pill?: string;
}

function ToolIcon({ path }: { path: ToolPath }) {
  // The capital letter is needed: JSX would take a lower-case name for an HTML element.
  const Icon = iconOf(path);
  // Without an icon nothing is drawn, but the tinted square around it remains and the cards stay
  // aligned.
  return Icon && <Icon className="size-4.5" />;
}

/** Cards that lead to tools. */
export const ToolCards = ({ cards, className }: { cards: ToolCard[]; className?: string }) => (
  <ul className={cn(evenGrid(cards.length), className)}>
    {cards.map(({ path, name, line, pill }) => (
      <li key={path}>
        <LocaleLink
          to={`${path}/`}
          className="group relative flex h-full gap-3 rounded-lg border bg-card p-4 transition-colors outline-hidden hover:border-primary/40 focus-visible:ring-2 focus-visible:ring-ring sm:flex-col"
        >
          <span aria-hidden className="flex size-9 shrink-0 items-center justify-center rounded-lg brand-tint">
            <ToolIcon path={path} />
          </span>
          {pill && (
            <Badge aria-hidden variant="outline" className="absolute top-4 right-4">
              {pill}
            </Badge>
          )}
          <span className="flex min-w-0 flex-1 flex-col">
            <h3 className={cn("text-base font-semibold text-foreground", pill && "max-sm:pr-20")}>{name}</h3>
            <span className="sr-only"> — </span>
            <span className="mt-1 text-sm leading-relaxed text-pretty text-muted-foreground">{line}</span>
            <span aria-hidden className="mt-auto flex items-center gap-1.5 pt-3 text-xs font-medium text-foreground">
              Use tool
              <ArrowRight className="size-3.5 text-primary transition-transform group-hover:translate-x-0.5" />
            </span>
          </span>
        </LocaleLink>
      </li>
    ))}
  </ul>
);
