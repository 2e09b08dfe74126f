/*
 * Draws the top of the landing page: a decorative backdrop, the heading with its introduction, and
 * links to the marketplace and to the page for providers. The caller may hand over figures, which
 * pass on to a row of their own below the introduction. The cards in the backdrop are fetched as a
 * separate module, and the rest of the hero doesn't wait for them. Two texts are looked up as
 * translations, each with an English default beside its key.
 */
import { ArrowRight, Target, TrendingUp, Users } from "lucide-react";
import { Suspense } from "react";
import { latePart } from "~/core/late-part";
import { LocaleLink } from "~/core/locale/locale-link";
import { useSafeTranslations } from "~/core/translation";
import { Button } from "~/ui/button";
import { grouped } from "~/ui/format/counts";

/**
 * Created once for the module, so that every render of the hero uses the same component. Created
 * inside the hero, it would be a new component each time, and React would mount the cards afresh.
 */
const HeroCards = latePart(() => import("./hero-cards").then((file) => file.HeroCards));

export interface LandingStats {
  /**
   * Zero counts like missing figures: the hero then leaves out the whole row, the countries
   * included.
   */
  totalUsers: number;
  countriesCount: number;
}

/** The entrance is animated by CSS alone, so that it begins with the first paint and waits for no script. */
export function LandingHero({ stats }: { stats?: LandingStats }) {
  const t = useSafeTranslations("landing");
  // The section is isolated so that the backdrop's negative layer stays behind the text but within
  // the section. Suspense has no fallback, since the cards lie in an absolute layer and move
  // nothing when they come. The heading grows with narrow screens: at 320px, 9.3vw gives about
  // 30px, and from about 430px on the limit of 2.5rem holds, until the larger size for wider
  // screens takes over. The test for more than zero users yields false, which React doesn't print,
  // whereas a bare 0 would appear on the page.
  return (
    <section aria-labelledby="hero-heading" className="relative isolate overflow-hidden border-b">
      <div aria-hidden className="absolute inset-0 -z-10">
        <div className="absolute inset-0 bg-[radial-gradient(hsl(var(--foreground)/0.14)_1px,transparent_1px)] mask-[radial-gradient(ellipse_70%_70%_at_50%_40%,black,transparent)] bg-size-[24px_24px]" />
        {/* One element draws both glows: a second one at the lower edge would move while the page loads. */}
        <div className="absolute inset-0 bg-[radial-gradient(16rem_at_6rem_6rem,hsl(var(--primary)/0.12),transparent),radial-gradient(16rem_at_calc(100%-6rem)_calc(100%-3rem),hsl(var(--buy)/0.12),transparent)]" />
        <Suspense>
          <HeroCards />
        </Suspense>
      </div>
      <div className="mx-auto flex max-w-2xl flex-col items-center px-4 pt-[calc(4rem+env(safe-area-inset-top,0px))] pb-14 text-center md:pt-24 md:pb-24 xl:max-w-3xl xl:pt-28 xl:pb-24">
        <div className="flex animate-[drift-in_0.5s_ease-out_backwards] flex-col items-center [--drift-opacity:0.2]">
          <p className="inline-flex items-center gap-1.5 rounded-full border bg-card px-3 py-1.5 text-xs font-medium text-muted-foreground">
            <Target aria-hidden className="size-3.5 text-primary" />
            {t("decisionSupportPlatform", { defaultValue: "Decision-Support Trading Platform" })}
          </p>
          <h1
            id="hero-heading"
            className="mt-6 text-[min(2.5rem,9.3vw)] leading-[1.08] font-bold tracking-tight sm:text-6xl xl:text-7xl"
          >
            See every trade. <span className="brand-words inline-block">Before you follow it.</span>
          </h1>
          <p className="mt-6 max-w-xl text-base leading-relaxed text-balance text-muted-foreground sm:text-lg">
            Vornacle is a public marketplace of verified signal providers. Every win, every loss, every drawdown — in
            the open before you commit a dollar.
          </p>
        </div>
        {stats && stats.totalUsers > 0 && <StatsRow {...stats} />}
        <Button asChild size="xl" className="mt-8 h-12 w-full max-w-xs px-7 text-base font-semibold md:w-auto">
          <LocaleLink to="/marketplace">
            <TrendingUp aria-hidden className="size-5!" />
            Browse verified providers
          </LocaleLink>
        </Button>
        <p className="mt-5 flex flex-wrap items-center justify-center gap-x-2 text-sm text-muted-foreground">
          Publishing signals yourself?
          <LocaleLink
            to="/become-a-provider"
            className="reach inline-flex items-center gap-1.5 py-1 font-medium brand-link"
          >
            <Users aria-hidden className="size-4" />
            Apply as a provider
            <ArrowRight aria-hidden className="size-4" />
          </LocaleLink>
        </p>
        <p className="mt-8 max-w-md animate-[drift-in_0.5s_0.3s_ease-out_backwards] text-xs leading-relaxed text-balance text-muted-foreground [--drift-from:0_0]">
          {t("clarityStatement", {
            defaultValue:
              "Vornacle provides trading ideas and performance transparency. Trades are never auto-executed.",
          })}
        </p>
      </div>
    </section>
  );
}

/**
 * Fades in 0.2 seconds after the introduction starts; the backwards fill keeps the first frame
 * during that wait, so the row doesn't flash up beforehand. The middle figure is fixed text, while
 * the outer two come from the props. The names serve as keys because they differ, whereas two
 * figures could be equal.
 */
const StatsRow = ({ totalUsers, countriesCount }: LandingStats) => (
  <ul className="mt-8 flex animate-[drift-in_0.5s_0.2s_ease-out_backwards] divide-border text-sm text-muted-foreground [--drift-from:0_0] md:divide-x">
    {[
      [`${grouped(totalUsers)}+`, "traders"],
      ["100%", "verified by our team"],
      [`${grouped(countriesCount)}+`, "countries"],
    ].map(([figure, name]) => (
      <li key={name} className="px-3 max-sm:text-center sm:px-5">
        <span className="figure text-base font-bold text-foreground max-sm:block">{figure}</span> {name}
      </li>
    ))}
  </ul>
);
