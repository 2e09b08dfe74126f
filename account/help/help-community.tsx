/*
 * Lists the places where members can read on or talk to each other, as a grid of linked cards. The
 * internal places come from one array and go through the router's Link; the card for the X account
 * is added only when xAccountUrl is set and is a plain anchor to a new tab. Both kinds share the
 * card classes and PlaceWords, so they look alike.
 */
import { AtSign, BookMarked, BookOpen, ExternalLink, type LucideIcon, MessagesSquare, Star, Users } from "lucide-react";
import type { ReactNode } from "react";
import { Link } from "react-router";
import type { Address } from "~/core/locale/addresses";
import { xAccountUrl } from "~/core/settings";
import { cn } from "~/ui/cn";
import { evenGrid } from "~/ui/even-grid";
import { HelpSection } from "./help-section";

/**
 * What PlaceWords needs to draw a card. The link isn't part of it, because the list item around
 * the words sets it.
 */
interface Place {
  title: string;
  description: string;
  icon: LucideIcon;
  /**
   * Class names for the background and the text colour of the icon tile; the icon itself sets just
   * its size.
   */
  colors: string;
}

/**
 * The href also serves as the React key, so no two places may lead to the same address.
 */
const places: (Place & { href: Address })[] = [
  {
    title: "Community Forum",
    description: "Discuss markets and strategies with other members.",
    icon: MessagesSquare,
    colors: "bg-accent/12 text-accent",
    href: "/forum",
  },
  {
    title: "Knowledge Base",
    description: "Articles and explainers for traders at every level.",
    icon: BookOpen,
    colors: "bg-buy/12 text-buy",
    href: "/resources",
  },
  {
    title: "Trading Glossary",
    description: "The words of the trade, each in a sentence or two.",
    icon: BookMarked,
    colors: "bg-commodities/12 text-commodities",
    href: "/glossary",
  },
  {
    title: "Provider Resources",
    description: "What Vornacle offers to signal providers, and at what price.",
    icon: Star,
    colors: "brand-tint",
    href: "/provider-pricing",
  },
];

const card =
  "flex h-full items-start gap-3 rounded-md border p-3 transition-colors outline-hidden hover:border-primary/40 hover:bg-muted/40 focus-visible:ring-2 focus-visible:ring-ring";

/**
 * evenGrid has to be given the number of items really drawn: the four places make 4, and a set
 * xAccountUrl makes 5. Another conditional card would have to be counted here as well.
 */
export const HelpCommunity = () => (
  <HelpSection
    id="community"
    label="Community resources"
    icon={Users}
    title="Community & Resources"
    subtitle="Connect with other traders and learn together"
  >
    <ul className={evenGrid(places.length + (xAccountUrl ? 1 : 0))}>
      {places.map(({ href, ...place }) => (
        <li key={href}>
          <Link to={href} className={card}>
            <PlaceWords {...place} />
          </Link>
        </li>
      ))}
      {xAccountUrl && (
        <li>
          <a href={xAccountUrl} target="_blank" rel="noopener noreferrer" className={card}>
            <PlaceWords
              title="X (Twitter)"
              description="Short news about new features and markets."
              icon={AtSign}
              colors="bg-secondary text-foreground"
              mark={<ExternalLink aria-hidden className="size-3 text-muted-foreground" />}
            />
          </a>
        </li>
      )}
    </ul>
  </HelpSection>
);

/**
 * The icon prop is renamed to Icon because JSX reads a lower-case tag as an HTML element. The mark
 * stands behind the title and is left out by the internal places.
 */
const PlaceWords = ({ title, description, icon: Icon, colors, mark }: Place & { mark?: ReactNode }) => (
  <>
    <span aria-hidden className={cn("flex size-9 shrink-0 items-center justify-center rounded-md", colors)}>
      <Icon className="size-4.5" />
    </span>
    <span className="min-w-0">
      <span className="flex items-center gap-1.5 text-sm font-semibold text-foreground">
        {title}
        {mark}
      </span>
      <span className="mt-0.5 block text-xs leading-relaxed text-muted-foreground">{description}</span>
    </span>
  </>
);
