/*
 * Builds the page that explains to signal providers what they earn, together with its metadata.
 * The tier cards and the two lists of promotion criteria are mapped from `providerTiers` and
 * `progression`, and `providerQuestions` feeds both the visible FAQ and the structured data. The
 * remaining text is written out in place, including several figures that the tier data also
 * contains. There is no state and no request, so the output depends on these constants alone.
 */
import { pageMeta } from "~/core/page-meta";
import { siteOrigin } from "~/core/settings";
import { breadcrumbData, organization, questionsData } from "~/core/structured-data";
import { CallToAction, ContentHero, ContentPage, ContentSection } from "~/site/content/content-page";
import { AnsweredQuestions } from "~/site/content/questions";
import { CardGrid, NoteBox, Points, TitledPoints } from "~/site/content/text-blocks";
import { Badge } from "~/ui/badge";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { progression, providerQuestions, providerTiers } from "./provider-tiers";

/**
 * Used twice in the metadata, as the description of the page and as that of the `WebPage` entry,
 * so that the two can't drift apart. The 100% and the 90 days repeat the first entry of
 * `providerTiers` as plain text and have to follow it by hand.
 */
const description =
  "Publish your trade ideas for free, set your own price and keep 100% of your subscription revenue for the first 90 days.";

/**
 * The `url` of the `WebPage` entry is put together with `siteOrigin` because structured data is
 * read apart from the page and needs a full address, while `path` and the breadcrumb are given
 * relative to the site. The title stands here twice, once for the page and once under `social`, so
 * a change has to be made in both places. `providerQuestions` is passed on whole, which means that
 * a question added to the array appears in the structured data and on the page at once.
 */
export const providerPricingMeta = () =>
  pageMeta({
    title: "Provider Pricing — Earn From Your Trading Expertise",
    description,
    keywords:
      "signal provider,sell trading signals,signal provider revenue share,Provisional Proven Partner,100% revenue first 90 days",
    path: "/provider-pricing/",
    social: { title: "Provider Pricing — Earn From Your Trading Expertise" },
    data: [
      {
        "@type": "WebPage",
        name: "Vornacle Provider Pricing",
        description,
        url: `${siteOrigin}/provider-pricing`,
        about: { "@type": "Service", name: "Vornacle Provider Program", provider: organization },
      },
      breadcrumbData(["Provider Pricing", "/provider-pricing"]),
      questionsData(providerQuestions),
    ],
  });

/**
 * A tier's `badge` decides two things: the label in the corner and the highlighted border of its
 * card. Only Proven has one, so for the other two `badge && "border-primary"` is undefined and
 * adds no class. The row above the tier name has a minimum height, which keeps the names level
 * whether or not a badge is shown. Names and steps serve as React keys and therefore have to be
 * unique.  The shares of 100%, 75% and 85% and the payout minimum of $10 also occur as literal
 * text in the summary, the lead, the cards and the principles, so new terms must be carried into
 * each of them.
 */
export const ProviderPricingPage = () => (
  <ContentPage
    className="max-w-5xl"
    summary="Signal providers publish on Vornacle for free. They keep 100% of their subscription revenue for the first 90 days, 75% as Proven and 85% as Partner providers. Payouts start at 10 dollars."
  >
    <ContentHero
      label="For Signal Providers"
      title="Earn From Your Trading Expertise"
      lead="In your first 90 days you keep 100% of your subscription revenue. After that, you and Vornacle share it."
    >
      <p className="mt-3 max-w-2xl text-base leading-relaxed text-muted-foreground">
        You set your own price, and decide which signals are free. Nobody can subscribe to a provider yet: shares and
        tiers begin with that.
      </p>
    </ContentHero>

    <ContentSection label="Earnings Flow" title="How Provider Earnings Work">
      <CardGrid
        cards={[
          ["You Set the Terms", "Choose a monthly price for your subscription. You can change it whenever you like."],
          [
            "Subscribers Choose You",
            "People compare records on the marketplace and follow whom they trust. Subscribers also see your premium signals.",
          ],
          [
            "Performance is Tracked",
            "Every signal that has gone live counts, with the result that the market gave it.",
          ],
          [
            "You Get Paid",
            "Ask for a payout once your balance has reached $10. It goes to your own wallet after your identity has been verified.",
          ],
        ]}
      />
    </ContentSection>

    <ContentSection label="Performance-Based" title="Performance-Based Tiers">
      <ul className="grid gap-4 md:grid-cols-3">
        {providerTiers.map(({ name, label, condition, keeps, fee, badge, benefits }) => (
          <li key={name}>
            <Card className={cn("flex h-full flex-col p-5 text-sm", badge && "border-primary")}>
              <div className="flex min-h-6 items-center justify-between gap-2 text-xs">
                {label}
                {badge && <Badge>{badge}</Badge>}
              </div>
              <h3 className="mt-1 text-lg font-bold text-foreground">{name}</h3>
              <p className="mt-4 text-xs">You Keep</p>
              <p className="figure text-4xl font-bold text-foreground">{keeps}</p>
              <p className="text-xs">{fee}</p>
              <p className="mt-3 leading-relaxed text-foreground">{condition}</p>
              <Points mark="✓" items={benefits} className="mt-4 leading-snug" />
            </Card>
          </li>
        ))}
      </ul>
      <Card className="p-5 text-sm">
        <h3 className="text-base font-semibold text-foreground">How Tier Progression Works</h3>
        <p className="mt-1">
          Our team decides who advances, by verified performance: consistency, drawdown management and risk behavior.
        </p>
        <div className="mt-4 grid gap-5 sm:grid-cols-2">
          {progression.map(([step, criteria]) => (
            <TitledPoints key={step} title={step} items={criteria} />
          ))}
        </div>
      </Card>
    </ContentSection>

    <ContentSection title="Provider Principles">
      <CardGrid
        cards={[
          ["No Forced Automation", "Your signals are ideas. Each follower decides whether to trade them."],
          ["No Signal Resale", "Members agree not to publish or sell your signals elsewhere."],
          ["No Audience Transfer", "Your followers chose you. We don't move them to another provider."],
        ]}
      />
      <Card className="p-5">
        <TitledPoints
          title="What Vornacle Will Never Do"
          mark="✕"
          items={[
            "Charge application or listing fees",
            "Hide your performance behind paywalls",
            "Require minimum subscriber counts to get paid",
            "Lock earnings until arbitrary thresholds (payouts start at $10)",
            "Promise or guarantee any income level",
            "Auto-execute trades on behalf of subscribers",
          ]}
        />
      </Card>
      <p>
        We earn when proven providers do. That is why the ranking follows results, and why nobody can pay for a better
        place in it.
      </p>
    </ContentSection>

    <NoteBox title="Important Disclosure" tone="warning">
      There is no guaranteed income. What you earn depends on your results, on your price and on whether people
      subscribe. At the beginning that can be little or nothing.
    </NoteBox>

    <CallToAction
      title="Ready to Share Your Trading Ideas?"
      links={[
        ["Apply to Become a Provider", "/become-a-provider/"],
        ["Explore the Marketplace", "/marketplace/"],
      ]}
      note="Applications are reviewed within 48 hours. Verified track record required."
    />

    <ContentSection title="Provider Pricing FAQ">
      <AnsweredQuestions questions={providerQuestions} className="md:grid-cols-2" />
    </ContentSection>
  </ContentPage>
);
