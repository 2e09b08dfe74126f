/*
 * Renders the branding beside the sign-in forms in two versions at once and leaves the choice to
 * CSS. The header carries `lg:hidden` and the section `hidden lg:block`, so the two must keep the
 * same breakpoint, or some widths would show both or neither. There is no state, and both versions
 * draw on the same `Mark` and `Wordmark`.
 */
import { LocaleLink } from "~/core/locale/locale-link";
import { Wordmark } from "~/ui/wordmark";
import { PriceTrack } from "./price-track";

/**
 * The figure comes first and its meaning second. The meaning doubles as the React key, so it has
 * to be unique. In the markup it precedes the figure, as a `dt` goes before its `dd`, and
 * `flex-col-reverse` puts the figure on top again.
 */
const figures = [
  ["100%", "Verified Results"],
  ["24/7", "Live Signals"],
  ["0%", "Hidden Fees"],
] as const;

/**
 * The empty `alt` hides the image from screen readers, so a link around it needs its name from the
 * `Wordmark` next to it. Width and height reserve the space before the image has loaded.
 */
const Mark = ({ size }: { size: number }) => <img src="/vornacle-mark.png" alt="" width={size} height={size} />;

/** What the product stands for: a header on narrow screens, half the screen on wide ones. */
export function AuthBrandPanel() {
  // In the wide version the chart gets whatever height the other parts leave: `flex-1` lets it
  // grow and `min-h-0` lets it shrink below its content. Its negative margins cancel the column's
  // side padding, 10 against 10 and 14 against 14 from `xl` on, so it reaches both edges.
  return (
    <>
      <header className="flex flex-col items-center gap-2 px-4 pt-[calc(1.5rem+var(--top-inset))] pb-4 text-center lg:hidden">
        <LocaleLink to="/" className="reach flex items-center gap-2 rounded-sm">
          <Mark size={28} />
          <Wordmark className="text-xl" />
        </LocaleLink>
        <p className="text-xs text-muted-foreground">
          Verified trading signals, <span className="brand-words">transparent performance.</span>
        </p>
      </header>
      <section aria-label="About Vornacle" className="hidden border-r bg-card lg:block">
        {/* Stays in view beside a form that is longer than the screen. */}
        <div className="sticky top-0 flex h-dvh max-h-[60rem] min-h-[36rem] flex-col px-10 py-12 xl:px-14 xl:py-14">
          <LocaleLink
            to="/"
            className="flex items-center gap-2 self-start rounded-full border bg-background/70 py-1.5 pr-4 pl-2 transition-colors hover:border-primary/40"
          >
            <Mark size={24} />
            <Wordmark />
          </LocaleLink>
          <h2 className="mt-[12vh] text-3xl leading-[1.15] font-bold tracking-tight xl:text-4xl 2xl:text-5xl">
            Verified Trading Signals,
            <span className="brand-words block w-fit">Transparent Performance.</span>
          </h2>
          <p className="mt-5 max-w-lg text-base leading-relaxed text-pretty text-muted-foreground">
            Follow top-performing signal providers with fully audited track records. No hidden results, no fake metrics
            — just real, verified trading data.
          </p>
          <div className="-mx-10 my-8 min-h-0 flex-1 xl:-mx-14">
            <PriceTrack />
          </div>
          <dl className="grid grid-cols-3 gap-3">
            {figures.map(([figure, meaning]) => (
              <div key={meaning} className="flex flex-col-reverse gap-1 rounded-lg border bg-background/70 p-4">
                <dt className="text-xs text-muted-foreground">{meaning}</dt>
                <dd className="figure text-2xl font-bold">{figure}</dd>
              </div>
            ))}
          </dl>
        </div>
      </section>
    </>
  );
}
