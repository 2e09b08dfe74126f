import type { ReactNode } from "react";
import type { Address } from "~/core/locale/addresses";
import { LocaleLink } from "~/core/locale/locale-link";
import { evenGrid } from "~/ui/even-grid";

interface LinkCard {
  to: Address;
  emoji?: string;
  title: string;
  text: ReactNode;
  foot?: ReactNode;
}

/** Cards that lead to further pages. */
export const LinkCards = ({ cards }: { cards: LinkCard[] }) => (
  <ul className={evenGrid(cards.length)}>
    {cards.map(({ to, emoji, title, text, foot }) => (
      <li key={to}>
        <LocaleLink
          to={to}
          className="flex h-full flex-col rounded-lg border bg-card p-5 text-sm leading-relaxed text-muted-foreground transition-colors outline-hidden hover:border-primary/40 focus-visible:ring-2 focus-visible:ring-ring"
        >
          {emoji && (
            <span aria-hidden className="mb-2 text-2xl">
              {emoji}
            </span>
          )}
          <span className="text-base font-semibold text-foreground">{title}</span>
          <span className="mt-1 text-pretty">{text}</span>
          {foot}
        </LocaleLink>
      </li>
    ))}
  </ul>
);
