/*
 * Draws a guide as a card that is a link as a whole, with emoji, title and a description cut after
 * two lines.
 */
import { ArrowRight } from "lucide-react";
import { Link } from "react-router";
import type { HelpGuideLink } from "./help-guides";

/**
 * Without an action the last line with its arrow is left out; the card is a link either way.
 */
interface GuideCardProps {
  guide: HelpGuideLink;
  /** "Read guide" */
  action?: string;
}

/**
 * Takes the full height of its grid cell, and the action is pushed to the bottom, so cards in a
 * row line up whatever the length of their texts.
 */
export const GuideCard = ({ guide, action }: GuideCardProps) => (
  <Link
    to={guide.href}
    className="flex h-full flex-col gap-1.5 rounded-md border p-3 transition-colors outline-hidden hover:border-primary/40 hover:bg-muted/40 focus-visible:ring-2 focus-visible:ring-ring"
  >
    <span aria-hidden className="text-xl leading-none">
      {guide.emoji}
    </span>
    <span className="mt-1 text-sm font-semibold text-foreground">{guide.title}</span>
    <span className="line-clamp-2 text-xs leading-relaxed text-muted-foreground">{guide.description}</span>
    {action && (
      <span className="mt-auto flex items-center gap-1 pt-1 text-xs font-medium text-primary">
        {action}
        <ArrowRight aria-hidden className="size-3" />
      </span>
    )}
  </Link>
);
