/*
 * Holds the intro slides and their order. The intro screen takes an entry by its index, tells
 * slides apart by the key and renders the component, which needs no props. Within a slide the
 * parts enter one after another, from the top down to the closing line, by delays that are set by
 * hand. Headings, large icons and lists of points are shared pieces, so the slides differ mainly
 * in text and timing.
 */
import { BadgeDollarSign, ChartLine, Eye, Gauge, type LucideIcon, Medal, TrendingDown } from "lucide-react";
import { Soon } from "~/ui/soon";
import { Entrance } from "./entrance";

/** The programme in four slides, in this order. */
export const introSlides = [
  { key: "value", Slide: ValueSlide },
  { key: "tiers", Slide: TiersSlide },
  { key: "monetization", Slide: MonetizationSlide },
  { key: "transparency", Slide: TransparencySlide },
];

/**
 * The slides are function declarations because the array above names them while the module loads.
 * Hoisting makes that work; a const arrow function would throw there.
 */
function ValueSlide() {
  return (
    <>
      <SlideHeading delay={0.1}>Build your signal business on verified performance.</SlideHeading>
      <Points
        delay={0.25}
        points={[
          [BadgeDollarSign, "Monetize immediately — no follower minimums (soon)"],
          [ChartLine, "Your performance data becomes your marketing"],
          [Medal, "Visibility is earned through consistency, not hype"],
        ]}
      />
    </>
  );
}

/**
 * The order counts: the position gives both the number in the circle, so that index 0 shows 1, and
 * the moment the row enters.
 */
const levels = [
  ["Provisional", "All providers start here"],
  ["Proven", "Unlocked by sustained performance"],
  ["Partner", "Top performers earn reduced fees"],
] as const;

/**
 * The heading enters at 0.1 seconds, the rows at 0.25, 0.35 and 0.45, and the closing line at 0.6.
 * A fourth level would still fit at 0.55, but a fifth, at 0.65, would enter after the closing line
 * unless that is moved too.
 */
function TiersSlide() {
  return (
    <>
      <SlideHeading delay={0.1} isComing>
        How promotion works
      </SlideHeading>
      <ol className="flex flex-col gap-3">
        {levels.map(([name, line], row) => (
          <li key={name}>
            <Entrance
              x={-20}
              delay={0.25 + 0.1 * row}
              className="flex items-center gap-4 rounded-lg border bg-card p-4"
            >
              <span className="figure flex size-10 shrink-0 items-center justify-center rounded-full border border-primary/40 text-base font-semibold text-primary">
                {row + 1}
              </span>
              <div>
                <h2 className="text-sm font-semibold">{name}</h2>
                <p className="mt-0.5 text-sm text-muted-foreground">{line}</p>
              </div>
            </Entrance>
          </li>
        ))}
      </ol>
      <Entrance delay={0.6}>
        <p className="mt-6 text-center text-sm text-muted-foreground">
          There are no follower gates — only performance standards.
        </p>
      </Entrance>
    </>
  );
}

/**
 * Each entry is a title, a text and extra classes for the card. The title is also the React key,
 * so no two may be alike.
 */
const shares = [
  [
    "100% revenue during provisional",
    "Keep all subscription revenue while you build your track record on Vornacle.",
    "border-primary/40",
  ],
  ["Standard fee after proven", "Platform fee applies only after your performance is verified and established.", ""],
] as const;

/**
 * The icon takes the first place at 0.1 seconds, which moves the heading to 0.2. The cards follow
 * at 0.35 and 0.45, and the closing line at 0.6.
 */
function MonetizationSlide() {
  return (
    <>
      <BigIcon icon={BadgeDollarSign} />
      <SlideHeading delay={0.2} isComing>
        Get paid from day one
      </SlideHeading>
      <div className="grid gap-3 sm:grid-cols-2">
        {shares.map(([title, text, accent], card) => (
          <Entrance key={title} y={10} delay={0.35 + 0.1 * card} className={`rounded-lg border bg-card p-4 ${accent}`}>
            <h2 className="text-sm font-semibold">{title}</h2>
            <p className="mt-1.5 text-sm leading-relaxed text-muted-foreground">{text}</p>
          </Entrance>
        ))}
      </div>
      <Entrance delay={0.6}>
        <p className="mt-6 text-center text-sm text-muted-foreground">We earn only when proven providers succeed.</p>
      </Entrance>
    </>
  );
}

/**
 * The points enter at 0.35, 0.45 and 0.55 seconds, so the closing line at 0.7 stays last. A longer
 * list needs a later closing line.
 */
function TransparencySlide() {
  return (
    <>
      <BigIcon icon={Eye} />
      <SlideHeading delay={0.2}>Performance is monitored — always</SlideHeading>
      <Points
        delay={0.35}
        points={[
          [ChartLine, "Live performance tracking via read-only verification"],
          [Gauge, "Drawdowns and risk shifts affect visibility"],
          [TrendingDown, "Poor performance reduces promotion"],
        ]}
      />
      <Entrance delay={0.7}>
        <p className="mt-6 rounded-lg border border-primary/40 px-4 py-3 text-center text-sm font-medium">
          Nothing is hidden — good or bad.
        </p>
      </Entrance>
    </>
  );
}

interface SlideHeadingProps {
  delay: number;
  isComing?: boolean;
  children: string;
}

/**
 * A const is enough for this and the pieces below, though the slides above use them: they are read
 * only when a slide renders, after the module has loaded.
 */
const SlideHeading = ({ delay, isComing, children }: SlideHeadingProps) => (
  <Entrance y={20} delay={delay}>
    <h1 className="mb-8 text-center text-2xl font-bold tracking-tight text-balance sm:text-4xl">
      {children} {isComing && <Soon className="ml-1 align-middle" />}
    </h1>
  </Entrance>
);

/**
 * With isSpring the entrance starts at scale 0, so the icon grows out of nothing, where the other
 * parts keep their size and only fade and slide.
 */
const BigIcon = ({ icon: Icon }: { icon: LucideIcon }) => (
  <Entrance
    isSpring
    delay={0.1}
    className="mx-auto mb-6 flex size-20 items-center justify-center rounded-lg border border-primary/25 bg-primary/10"
  >
    <Icon aria-hidden className="size-10 text-primary" strokeWidth={1.5} />
  </Entrance>
);

/**
 * Each row waits 0.1 seconds longer than the one before: a delay of 0.25 gives 0.25, 0.35 and
 * 0.45. The text is the React key, so it must not repeat within a list.
 */
const Points = ({ delay, points }: { delay: number; points: [icon: LucideIcon, text: string][] }) => (
  <ul className="flex flex-col gap-3">
    {points.map(([Icon, text], row) => (
      <li key={text}>
        <Entrance x={-20} delay={delay + 0.1 * row} className="flex items-center gap-4 rounded-lg border bg-card p-4">
          <span className="flex size-10 shrink-0 items-center justify-center rounded-lg bg-primary/10">
            <Icon aria-hidden className="size-5 text-primary" />
          </span>
          <p className="text-sm font-medium">{text}</p>
        </Entrance>
      </li>
    ))}
  </ul>
);
