/*
 * Builds the public pricing page and the metadata that describes it to search engines. Both draw
 * on the same sources: prices in running text come straight from `planPrices`, while offers,
 * cards, the value ladder and the table columns are mapped from `tiers`, which reads its paid
 * prices from `planPrices` as well. `planMatrix` is derived from `tiers` too, so the cells of each
 * row follow the order of the column heads. Nothing here holds state or loads data; every price is
 * known as soon as the module is evaluated.
 */
import { planPrices } from "~/core/backend/plan-prices.gen";
import { pageMeta } from "~/core/page-meta";
import { breadcrumbData, organization, questionsData } from "~/core/structured-data";
import { ButtonLink } from "~/site/content/button-link";
import { CallToAction, ContentHero, ContentPage, ContentSection, RelatedTopics } from "~/site/content/content-page";
import { FeatureTable } from "~/site/content/feature-table";
import { AnsweredQuestions } from "~/site/content/questions";
import { CardGrid, NoteBox, Points, TitledPoints } from "~/site/content/text-blocks";
import { Card } from "~/ui/card";
import { pricingQuestions } from "./questions";
import { TierCard } from "./tier-card";
import { planMatrix, tiers } from "./tiers";

/**
 * The sentences below quote these numbers, and `tiers` reads the same `usd` fields, so a new price
 * reaches the text and the cards together. Free isn't taken from here: its price is the literal 0
 * in `tiers`. Whatever else the sentences say about the plans, such as that there are four of them
 * or that the guarantee lasts 7 days, is plain text and has to be edited by hand when the plans
 * change.
 */
const { trader, pro, elite } = planPrices;

/**
 * Each tier, including Free, becomes an offer in the structured data. Positions count from 1 while
 * `index` counts from 0, so the order of `tiers` yields Free 1, Trader 2, Pro 3 and Elite 4;
 * reordering the array renumbers the offers. The price is turned into a string without a currency
 * sign, so Free becomes "0", and the currency stands in its own field. `pricingQuestions` is the
 * same array that the page shows in its FAQ, which keeps the marked-up answers identical to the
 * visible ones.
 */
export const pricingMeta = () =>
  pageMeta({
    title: "Vornacle Pricing — Plans for Every Trader",
    description: `Follow signal providers for free. Trader costs $${trader.usd}, Pro $${pro.usd} and Elite $${elite.usd} a month, with a 7-day money-back guarantee on every paid plan.`,
    path: "/pricing/",
    data: [
      {
        "@type": "ItemList",
        name: "Vornacle Pricing Plans",
        itemListElement: tiers.map(({ name, dollars, tagline }, index) => ({
          "@type": "ListItem",
          position: index + 1,
          item: {
            "@type": "Offer",
            name: `${name} Plan`,
            price: String(dollars),
            priceCurrency: "USD",
            availability: "https://schema.org/InStock",
            description: tagline,
            seller: organization,
          },
        })),
      },
      breadcrumbData(["Pricing", "/pricing"]),
      questionsData(pricingQuestions),
    ],
  });

/**
 * Shared by the line below the button of the Pro section and the note of the closing call to
 * action, so that both quote one price. With a `usd` of 89 it reads "$89/mo · Cancel anytime ·
 * Founders price". It is put together once, when the module loads.
 */
const proPrice = `$${pro.usd}/mo · Cancel anytime · Founders price`;

/**
 * In JSX text such as `Trader ${trader.usd}` the dollar sign is a printed character and only the
 * braces are code, whereas in the template string of `summary` both belong to the placeholder and
 * the price needs a dollar sign of its own. The ladder and the table heads test `dollars > 0` so
 * that Free appears by name alone; a bare `dollars &&` would print a 0. The plan in both `wanted`
 * addresses is written out as "Pro", while `TierCard` takes it from `tier.name`, so renaming that
 * tier means changing them here as well.
 */
export const PricingPage = () => (
  <ContentPage
    className="max-w-7xl gap-16"
    summary={`Vornacle has four plans. Free costs nothing and has no time limit. Trader is $${trader.usd}, Pro $${pro.usd} and Elite $${elite.usd} a month. Every paid plan has a 7-day money-back guarantee, is paid in crypto currency and ends by itself after a month.`}
  >
    <div className="flex flex-col items-center text-center [&>header]:items-center">
      <ContentHero
        label="Founders Pricing — Rates locked in for early members (soon)"
        title={
          <>
            Pick the tools
            <br />
            you actually need.
          </>
        }
        lead={
          <>
            Browse providers and their signals for free.
            <br />
            Trader ${trader.usd}, Pro ${pro.usd} or Elite ${elite.usd} a month, each with a 7-day money-back guarantee.
          </>
        }
      >
        <ButtonLink to="/auth/" isMain className="mt-6">
          Get Started Free
        </ButtonLink>
        <p className="mt-3 text-xs text-balance text-muted-foreground">
          No credit card required · 7-day money-back guarantee on all paid plans
        </p>
      </ContentHero>
      <Points
        mark="✓"
        items={["Verified provider performance", "Growing community of traders", "Real-time signal execution"]}
        className="mt-6 gap-x-6 text-sm text-muted-foreground sm:flex-row"
      />
    </div>

    <ContentSection
      id="tiers"
      title="Choose how you trade"
      lead="Each tier solves a different problem. Pay ahead for multiple months if you prefer. (soon)"
    >
      <ul className="grid gap-4 sm:grid-cols-2 xl:grid-cols-4">
        {tiers.map((tier) => (
          <li key={tier.name}>
            <TierCard tier={tier} />
          </li>
        ))}
      </ul>
      <p className="mx-auto mt-4 max-w-2xl text-center text-balance">
        <strong className="text-foreground">One bad trade</strong> from missing the right signal costs more than a year
        of Pro. <strong className="text-foreground">One good trade</strong> pays for it 10x over.
      </p>
      <Card className="mt-2 p-5">
        <h3 className="text-sm font-semibold text-foreground">The Value Ladder</h3>
        <ol className="mt-4 grid gap-4 text-sm sm:grid-cols-4">
          {tiers.map(({ name, dollars, step }) => (
            <li key={name} className="border-l-3 border-primary/60 pl-3">
              <p className="font-semibold text-foreground">{dollars > 0 ? `${name} · $${dollars}` : name}</p>
              <p className="text-muted-foreground">{step}</p>
            </li>
          ))}
        </ol>
      </Card>
      <p className="text-center text-xs">Built for traders who want precision, not noise. · Prices in USD.</p>
    </ContentSection>

    <ContentSection
      label="Pro Exclusive"
      title="Rid Ariror Uziv"
      lead="Four tools that take you from a good idea to a trade that fits your account."
    >
      <CardGrid
        cards={[
          [
            "Full Actionable Feed",
            "Every signal that you can still act on, the most urgent first, without a preview limit.",
          ],
          [
            "Position Sizing",
            "The right size for each trade, worked out from your balance, your risk and the stop loss.",
          ],
          [
            "Risk Control Panel",
            "How much you have at risk in all open trades together, and which of them move alike.",
          ],
          ["Portfolio Tracking", "All signals that you track, with their results by provider and by market."],
        ]}
      />
      <div className="mt-2 flex flex-col items-center gap-3">
        <ButtonLink to="/auth/" wanted="/subscription?tab=payment&plan=Pro">
          Unlock Rid Ariror Uziv
        </ButtonLink>
        <p className="text-xs">{proPrice}</p>
      </div>
    </ContentSection>

    <ContentSection title="Compare Plans" lead="Every feature, side by side.">
      <p className="text-xs sm:hidden">← Scroll table horizontally →</p>
      <FeatureTable
        className="min-w-150"
        caption="Which plan has which feature"
        columns={tiers.map(({ name, dollars }) => (
          <span key={name} className="flex flex-col sm:flex-row sm:gap-1.5">
            {name}
            {dollars > 0 && <span className="figure font-normal text-muted-foreground">${dollars}</span>}
          </span>
        ))}
        rows={planMatrix}
      />
      <p className="text-center text-xs">All paid plans include a 7-day money-back guarantee. Cancel anytime.</p>
    </ContentSection>

    <ContentSection
      title="You Stay in Control"
      lead="Vornacle supports your decisions. The decisions themselves, and the trades, stay with you."
    >
      <div className="grid gap-4 md:grid-cols-2">
        <Card className="p-5">
          <TitledPoints
            title="What Subscribers Receive"
            mark="✓"
            items={[
              "Signals are trading ideas — not automatic executions",
              "You decide how and when to act on any signal",
              "No automation or auto-copy involved",
              "Full execution control remains with you",
            ]}
          />
        </Card>
        <Card className="p-5">
          <TitledPoints
            title="What This Is Not"
            mark="✕"
            items={[
              "No automatic trade execution",
              "No passive income promises",
              "No guaranteed returns",
              "No copy trading",
            ]}
          />
        </Card>
      </div>
    </ContentSection>

    <CallToAction
      title="Don’t miss your next trade"
      text="Upgrade now and act on signals with confidence."
      links={[
        ["Unlock Rid Ariror Uziv", "/auth/"],
        ["Explore Providers", "/marketplace/"],
      ]}
      wanted="/subscription?tab=payment&plan=Pro"
      note={proPrice}
    />

    <ContentSection title="Pricing FAQ" lead="Common questions about Vornacle plans and billing.">
      <AnsweredQuestions questions={pricingQuestions} className="md:grid-cols-2" />
    </ContentSection>

    <NoteBox title="Risk Disclosure" tone="warning">
      Trading is risky, and you can lose all the money you trade with. Signals are ideas of independent providers and
      not advice. Past performance doesn't tell how the next trade ends. No plan trades for you: Vornacle is neither
      automated nor copy trading.
    </NoteBox>

    <RelatedTopics
      links={[
        ["how Vornacle works", "/how-vornacle-works/"],
        ["platform features", "/features/"],
        ["how providers are verified", "/provider-verification/"],
        ["decision support vs. copy trading", "/is-vornacle-copy-trading/"],
        ["pricing for providers", "/provider-pricing/"],
        ["browse the provider marketplace", "/marketplace/"],
      ]}
    />
  </ContentPage>
);
