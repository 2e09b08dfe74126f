/*
 * Shows a card of three links that lead a provider to their public profile, their analytics and a
 * guide. The rows are built as data first and then drawn alike, so a new link needs only a new
 * entry.
 */
import { BookOpen, ChartLine, ChevronRight, Share2 } from "lucide-react";
import { Link } from "react-router";
import { Card, CardHeader, CardTitle } from "~/ui/card";

/**
 * A function rather than a constant, because the first address depends on the provider: the id
 * "p1" gives /provider/p1. The address also serves as the React key of its row, so two entries
 * must not share one.
 */
const linksOf = (providerId: string) => [
  {
    icon: Share2,
    title: "Share your public profile",
    text: "Your track record page — the most-linked asset for providers",
    to: `/provider/${providerId}`,
  },
  {
    icon: ChartLine,
    title: "Review full performance analytics",
    text: "Drawdown, asset mix, and win-rate by setup",
    to: "/provider/performance",
  },
  {
    icon: BookOpen,
    title: "Provider best-practices guide",
    text: "Strategies that attract and retain paying subscribers",
    to: "/knowledge/provider-profile",
  },
];

/**
 * The list fills the height that the heading leaves, and its rows share it evenly, so the card has
 * no gap at the bottom when it is stretched. The outline offset is negative to draw the focus ring
 * inside the row, where the neighbouring rows don't cover it.
 */
export const GrowthLinks = ({ providerId }: { providerId: string }) => (
  <Card className="flex flex-col">
    <CardHeader className="gap-2 p-4">
      <CardTitle>Grow your audience</CardTitle>
      <p className="text-xs leading-relaxed text-muted-foreground">
        Consistent signal quality and transparent performance drive follower growth. Take an action below — all three
        take under a minute.
      </p>
    </CardHeader>
    <ul className="flex flex-1 flex-col divide-y divide-border/50 border-t">
      {linksOf(providerId).map(({ icon: Icon, title, text, to }) => (
        <li key={to} className="flex-1">
          <Link
            to={to}
            className="flex h-full items-center gap-3 px-4 py-3 -outline-offset-2 transition-colors hover:bg-secondary/50"
          >
            <Icon aria-hidden className="size-4 shrink-0 text-primary" />
            <span className="min-w-0 flex-1">
              <span className="block text-xs font-medium text-foreground">{title}</span>
              <span className="block text-xs text-muted-foreground">{text}</span>
            </span>
            <ChevronRight aria-hidden className="size-4 shrink-0 text-muted-foreground" />
          </Link>
        </li>
      ))}
    </ul>
  </Card>
);
