/*
 * Builds the pricing page of the trade journal and its metadata from the shared plan data. The
 * cards and the structured offers read the same objects, so name, price and features are edited in
 * one place. The free plan gets a wide card at the top, the paid ones follow side by side under a
 * note that they aren't sold by themselves yet, and the comparison table closes the offer. The
 * page keeps no state.
 */
import { pageMeta } from "~/core/page-meta";
import { breadcrumbData, organization } from "~/core/structured-data";
import { ButtonLink } from "~/site/content/button-link";
import { ContentHero, ContentPage, ContentSection } from "~/site/content/content-page";
import { FeatureTable } from "~/site/content/feature-table";
import { CardGrid, NoteBox, Points, TextLink } from "~/site/content/text-blocks";
import { Badge } from "~/ui/badge";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { freeJournal, journalMatrix, paidJournals } from "./journal-plans";

/**
 * The free plan comes first, which gives it position 1 in the structured list, Trader Pro 2 and
 * Provider Pro 3. The page itself doesn't loop over this array, but it also lends the card its
 * type.
 */
const plans = [freeJournal, ...paidJournals];

/**
 * Each plan becomes one offer in an ordered list. Trader Pro, for example, turns into position 1 +
 * 1 = 2 with the price "19" and "OutOfStock", while the free journal has the price "0" and
 * "InStock". Availability hangs on the price alone, so once a paid plan can be bought by itself,
 * this condition has to change along with the note on the page.
 */
export const journalPricingMeta = () =>
  pageMeta({
    title: "Journal Pricing — Trade Journal Analytics",
    description:
      "The trade journal is free and stays free, with unlimited entries. See what the analytics add, and what they are meant to cost.",
    keywords:
      "trade journal,free trading journal,trade journal pricing,trading analytics,execution quality,journal for signal providers",
    path: "/journal-pricing/",
    social: { title: "Journal Pricing — Your Trading Journal is Free", short: "Journal Pricing — Free Forever" },
    data: [
      {
        "@type": "ItemList",
        name: "Vornacle Trade Journal Pricing",
        itemListElement: plans.map(({ offer, dollars }, index) => ({
          "@type": "ListItem",
          position: index + 1,
          item: {
            "@type": "Offer",
            name: offer,
            price: String(dollars),
            priceCurrency: "USD",
            // So far only the free journal can be had without another plan.
            availability: `https://schema.org/${dollars > 0 ? "OutOfStock" : "InStock"}`,
            seller: organization,
          },
        })),
      },
      breadcrumbData(["Journal Pricing", "/journal-pricing"]),
    ],
  });

/**
 * The main variant differs in two ways: its features run in two columns from the small breakpoint
 * up, and its button gets the main style. Full height and the automatic margin above the button
 * work together: cards side by side grow equally tall, and their buttons line up at the bottom
 * even though one list is longer. "/month" is fixed, so a plan's price has to be a monthly one.
 * Badge and audience are left out of the markup when the plan has none.
 */
const PlanCard = ({ plan, isMain }: { plan: (typeof plans)[number]; isMain?: boolean }) => (
  <Card className="flex h-full flex-col items-start p-6 text-sm">
    <div className="flex w-full items-center justify-between gap-2">
      <h2 className="text-lg font-bold text-foreground">{plan.name}</h2>
      {plan.badge && <Badge variant="outline">{plan.badge}</Badge>}
    </div>
    {plan.audience && <p className="text-muted-foreground">{plan.audience}</p>}
    <p className="mt-3 flex items-baseline gap-1">
      <span className="figure text-3xl font-bold text-foreground">${plan.dollars}</span>
      <span className="text-muted-foreground">/month</span>
    </p>
    <p className="mt-1 text-xs text-muted-foreground">{plan.terms}</p>
    <Points
      mark="✓"
      items={plan.features}
      className={cn("my-5 leading-snug text-muted-foreground", isMain && "gap-x-10 sm:grid sm:grid-cols-2")}
    />
    <ButtonLink to={plan.action[1]} isMain={isMain} className="mt-auto max-sm:w-full">
      {plan.action[0]}
    </ButtonLink>
  </Card>
);

/**
 * The summary names the plans and their prices, $19 and $39, in running text, so it has to be
 * edited by hand when the plan data changes. The column titles of the table must keep the order of
 * the cells in the matrix, since nothing but position ties them together. The section with the
 * paid plans has no heading of its own and is named by its label for screen readers instead. Its
 * note tells readers how to get the analytics today, which matters because the buttons below it
 * lead to the subscription page.
 */
export const JournalPricingPage = () => (
  <ContentPage summary="The Vornacle trade journal is free, with unlimited entries. Two analytics plans for it, Trader Pro at $19 and Provider Pro at $39 a month, are not sold by themselves yet: today the journal's analytics come with the Pro membership.">
    <ContentHero
      label="Trading Journal"
      title="Your journal is free. Forever."
      lead="Signals that you track enter your journal by themselves when they close, with their result. Trades that you write down by hand have a journal of their own, under Tools."
    />
    <PlanCard plan={freeJournal} isMain />
    <ContentSection
      title="Why do upgrades exist?"
      lead="What you write down is yours in any case. An upgrade unlocks insights and aggregation: it does the sums that would take you hours."
    >
      <CardGrid
        cards={[
          [
            "Your data stays yours",
            "You can download your journal and your account data under Settings, on every plan.",
          ],
          [
            "Insights, not access",
            "No upgrade stands between you and your own entries. It only shows what they have in common.",
          ],
        ]}
      />
    </ContentSection>
    <section aria-label="Paid plans" className="flex flex-col gap-4">
      <NoteBox title="Not sold by themselves yet">
        Until these two plans open, the journal's analytics come with the Pro membership, and its report with Trader.
        You find both on the <TextLink to="/pricing/">pricing page</TextLink>.
      </NoteBox>
      <ul className="grid gap-4 md:grid-cols-2">
        {paidJournals.map((plan) => (
          <li key={plan.name}>
            <PlanCard plan={plan} />
          </li>
        ))}
      </ul>
    </section>
    <ContentSection title="Feature Comparison">
      <FeatureTable
        className="min-w-130"
        caption="Feature comparison across the Free, Trader Pro, and Provider Pro plans"
        columns={["Free", "Trader Pro", "Provider Pro"]}
        rows={journalMatrix}
        signs={{ yes: "Included", no: "Not included", noSign: "–" }}
      />
    </ContentSection>
    <ContentSection label="No surprises, no tricks" title="What we promise">
      <CardGrid
        cards={[
          ["Journaling is free.", "There is no limit on entries and no trial that runs out."],
          ["Providers never pay to post signals.", "Publishing costs nothing, on any plan."],
          ["No popups or forced upgrades.", "Your journal opens with your trades, not with an offer."],
          ["Cancel anytime.", "One press ends a paid plan at once. Your entries stay where they are."],
        ]}
      />
      <ButtonLink to="/journal/" isMain className="mt-2 self-center max-sm:w-full">
        Start Journaling — It's Free
      </ButtonLink>
    </ContentSection>
  </ContentPage>
);
