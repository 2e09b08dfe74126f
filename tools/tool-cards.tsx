import { ArrowRight } from "lucide-react";
import { LocaleLink } from "~/core/locale/locale-link";
import { Badge } from "~/ui/badge";
import { cn } from "~/ui/cn";
import { iconOf, type ToolPath } from "./catalogue";

interface ToolCard {
  path: ToolPath;
  name: string;
  line: string;
  /** What sets it apart, in a word or two. */
  pill?: string;
}

function ToolIcon({ path }: { path: ToolPath }) {
  const Icon = iconOf(path);
  return Icon && <Icon className="size-4.5" />;
}

/** Cards that lead to tools. */
export const ToolCards = ({ cards, className }: { cards: ToolCard[]; className?: string }) => (
  <ul className={cn("grid gap-3 sm:grid-cols-2", className)}>
    {cards.map(({ path, name, line, pill }) => (
      <li key={path}>
        <LocaleLink
          to={`${path}/`}
          className="group flex h-full flex-col rounded-lg border bg-card p-4 transition-colors outline-hidden hover:border-primary/40 focus-visible:ring-2 focus-visible:ring-ring"
        >
          <span aria-hidden className="mb-3 flex items-center justify-between gap-2">
            <span className="flex size-9 items-center justify-center rounded-lg brand-tint">
              <ToolIcon path={path} />
            </span>
            {pill && <Badge variant="outline">{pill}</Badge>}
          </span>
          <h3 className="text-base font-semibold text-foreground">{name}</h3>
          <span className="sr-only"> — </span>
          <span className="mt-1 text-sm leading-relaxed text-pretty text-muted-foreground">{line}</span>
          <span aria-hidden className="mt-auto flex items-center gap-1.5 pt-3 text-xs font-medium text-foreground">
            Use tool
            <ArrowRight className="size-3.5 text-primary transition-transform group-hover:translate-x-0.5" />
          </span>
        </LocaleLink>
      </li>
    ))}
  </ul>
);
