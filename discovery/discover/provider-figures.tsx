/*
 * Draws a provider's win rate and number of followers side by side, for a card that adjusts the
 * arrangement through `className`.
 */
import { Users } from "lucide-react";
import { cn } from "~/ui/cn";
import { grouped } from "~/ui/format/counts";

interface ProviderFiguresProps {
  /**
   * Either figure can be null and is then drawn as 0, so a provider without a win rate shows "0%".
   */
  provider: { win_rate: number | null; followers_count: number | null };
  className?: string;
}

/** The figures by which providers are compared. */
export const ProviderFigures = ({ provider, className }: ProviderFiguresProps) => (
  <span className={cn("flex shrink-0 items-end justify-between gap-2", className)}>
    <span>
      <span className="figure block text-lg leading-6 font-bold text-buy">{provider.win_rate ?? 0}%</span>
      <span className="block text-10 text-muted-foreground">Win rate</span>
    </span>
    <span className="figure flex min-w-8 items-center justify-end gap-1 text-xs text-muted-foreground">
      <Users role="img" aria-label="Followers" className="size-3" />
      {grouped(provider.followers_count ?? 0)}
    </span>
  </span>
);
