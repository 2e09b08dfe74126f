/*
 * Draws the follower and signal counts, each with a named icon, as loose spans that the
 * surrounding row or card lays out; a missing count shows as 0.
 */
import { Radio, Users } from "lucide-react";
import { grouped } from "~/ui/format/counts";

interface ProviderCountsProps {
  provider: { followers_count: number | null; total_signals: number | null };
}

const counts = [
  ["Followers", Users, "followers_count"],
  ["Signals", Radio, "total_signals"],
] as const;

export const ProviderCounts = ({ provider }: ProviderCountsProps) =>
  counts.map(([name, Icon, column]) => (
    <span key={name} className="flex items-center gap-1">
      <Icon role="img" aria-label={name} className="size-3" />
      {grouped(provider[column] ?? 0)}
    </span>
  ));
