/*
 * Shows a grid of example signals with a link to the marketplace. The entries are fixed in the
 * code and nothing is fetched, so ages, prices and win rates stay as written. Each entry goes
 * whole to a card, which unpacks it by position.
 */
import { Clock, Lock } from "lucide-react";
import { Badge } from "~/ui/badge";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { ArrowLink } from "./arrow-link";
import { LandingSection, SectionHead } from "./section";

/**
 * The order matters: most of the places are plain strings, so the compiler wouldn't notice if two
 * of them were swapped. Prices are strings as well, which keeps their closing zeros: as a number,
 * 198.43200 would be shown as 198.432.
 */
type Sample = [
  pair: string,
  side: "BUY" | "SELL",
  status: "active" | "closed",
  age: string,
  entry: string,
  provider: string,
  winRate: string,
];

/** Made-up signals, not live ones. */
const samples: Sample[] = [
  ["EUR/USD", "BUY", "active", "2 hours ago", "1.08534", "AlphaFX", "72%"],
  ["BTC/USD", "SELL", "active", "4 hours ago", "67842.50", "CryptoEdge", "68%"],
  ["XAU/USD", "BUY", "active", "6 hours ago", "2341.20", "GoldSignals", "75%"],
  ["GBP/JPY", "SELL", "closed", "8 hours ago", "198.43200", "TokyoTrader", "64%"],
  ["ETH/USD", "BUY", "active", "12 hours ago", "3421.80", "CryptoEdge", "68%"],
  ["USD/JPY", "BUY", "active", "1 day ago", "154.23800", "AlphaFX", "72%"],
];

/**
 * The currency pair is the key of a card, so each pair may appear only once among the samples. The
 * card component is defined further down, which works because it is first read when this one
 * renders, after the whole module has run.
 */
export const SampleSignals = () => (
  <LandingSection headingId="samples-heading">
    <SectionHead
      id="samples-heading"
      badge="Example signals — preview"
      title="Real Signals. Real Results."
      text="Signals cannot be edited after execution. What you see is what was traded."
    />
    <ul className="mt-10 grid gap-3 sm:grid-cols-2 lg:grid-cols-3 lg:gap-4">
      {samples.map((sample) => (
        <SampleCard key={sample[0]} sample={sample} />
      ))}
    </ul>
    <div className="mt-6 flex flex-wrap items-center justify-between gap-x-6 gap-y-3">
      <p className="flex items-center gap-2 text-sm text-muted-foreground">
        <Lock aria-hidden className="size-4 shrink-0" />
        Signals are immutable after execution — no edits, no deletions
      </p>
      <ArrowLink to="/marketplace">Explore All Live Signals</ArrowLink>
    </div>
  </LandingSection>
);

/**
 * The coloured strip at the left edge repeats the side for the eye only, so it is hidden from
 * screen readers, which get the side from the badge. It is placed against the card, which must
 * therefore stay relative, and the hidden overflow trims it to the card's outline. The circle
 * shows the first letter of the provider, an A for AlphaFX.
 */
const SampleCard = ({ sample: [pair, side, status, age, entry, provider, winRate] }: { sample: Sample }) => (
  <li>
    <Card className="relative overflow-hidden p-4 pl-5">
      <span aria-hidden className={cn("absolute inset-y-0 left-0 w-[3px]", side === "BUY" ? "bg-buy" : "bg-sell")} />
      <div className="flex items-center gap-2">
        <span className="figure text-base font-bold">{pair}</span>
        <Badge variant={side === "BUY" ? "buy" : "sell"}>{side}</Badge>
        <Badge variant="muted">{status}</Badge>
        <span className="ml-auto flex items-center gap-1 text-xs whitespace-nowrap text-muted-foreground">
          <Clock aria-hidden className="size-3 max-[22rem]:hidden" />
          {age}
        </span>
      </div>
      <p className="mt-3 figure text-sm">Entry: {entry}</p>
      <div className="mt-3 flex items-center gap-2 border-t pt-3 text-xs">
        <span
          aria-hidden
          className="flex size-6 shrink-0 items-center justify-center rounded-full bg-secondary text-10 font-semibold"
        >
          {provider[0]}
        </span>
        <span className="truncate font-medium">{provider}</span>
        <span className="ml-auto shrink-0 text-muted-foreground">
          <span className="figure font-semibold text-buy">{winRate}</span> win rate
        </span>
      </div>
    </Card>
  </li>
);
