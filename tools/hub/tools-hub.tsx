/*
 * Builds the page that lists the tools, together with its metadata. Both draw on `directory`: the
 * metadata turns it into a numbered list for search engines, the summary joins its names, and the
 * page hands it to the cards. A new entry there therefore reaches all three without a change here,
 * except for the number word in the summary.
 */
import { pageMeta } from "~/core/page-meta";
import { siteOrigin } from "~/core/settings";
import { breadcrumbData } from "~/core/structured-data";
import { ButtonLink } from "~/site/content/button-link";
import { CallToAction, ContentHero, ContentPage, RelatedTopics } from "~/site/content/content-page";
import { previewPicture } from "~/tools/page/preview-picture";
import { buttonVariants } from "~/ui/button";
import { ButtonRow } from "~/ui/button-row";
import { Card } from "~/ui/card";
import { ToolCards } from "../tool-cards";
import { directory } from "./directory";

/**
 * Shared by the page's metadata, its preview picture and the name of the collection in the
 * structured data, so that the three agree. The visible heading has a text of its own.
 */
const title = "Free Trading Calculators & Tools";

/**
 * The list items are computed from `directory`: `index + 1` makes the positions start at 1, and
 * the origin in front of the path gives an absolute address. The first entry thus gets position 1
 * and an address that ends in /tools/pip-calculator. The descriptions for the page and for the
 * collection are separate texts, so a change to one usually calls for a look at the other.
 */
export const toolsHubMeta = () =>
  pageMeta({
    title,
    description:
      "Professional trading calculators for forex, crypto, and stock traders. Pip calculator, position sizing, risk-reward, market hours, prop firm planner — all free, no signup.",
    keywords:
      "trading calculators,forex calculator,pip calculator,position size calculator,trading tools,free trading tools",
    path: "/tools/",
    picture: previewPicture("/tools", title),
    data: [
      {
        "@type": "CollectionPage",
        name: title,
        description:
          "Professional-grade trading calculators for forex, crypto, and stock traders. Pip calculator, position sizing, market hours, prop firm planner, and more — all free.",
        url: `${siteOrigin}/tools`,
      },
      breadcrumbData(["Tools", "/tools"]),
      {
        "@type": "ItemList",
        name: "Vornacle Trading Calculators",
        itemListElement: directory.map(({ path, name, line }, index) => ({
          "@type": "ListItem",
          position: index + 1,
          name,
          url: siteOrigin + path,
          description: line,
        })),
      },
    ],
  });

/**
 * The names follow `directory`, but "eleven" is typed out and matches its present length. Change
 * the word along with the list.
 */
const summary = `Vornacle has eleven free trading tools: ${directory.map(({ name }) => name).join(", ")}. All of them run in your browser, with no sign-up, no ads and no data sent off your device.`;

/**
 * The first button jumps to the section with the id `tools-grid`, so link and id must change
 * together. The section's scroll margin, 4.5rem plus the top inset, leaves room above it after the
 * jump. Its heading is hidden from sight but still names the section for screen readers through
 * `aria-labelledby`.
 */
export const ToolsHub = () => (
  <ContentPage summary={summary} className="max-w-6xl">
    <ContentHero
      label="Free Trading Tools"
      title={
        <>
          Professional Calculators.
          <br />
          Zero Cost.
        </>
      }
      lead="Every calculator a serious trader needs — pip values, position sizing, risk-reward, market hours, and more. No signup. No ads. No catch."
    >
      <ButtonRow className="mt-5">
        <a href="#tools-grid" className={buttonVariants({ size: "xl", className: "h-11" })}>
          Browse calculators
        </a>
        <ButtonLink to="/marketplace/">Explore marketplace</ButtonLink>
      </ButtonRow>
    </ContentHero>
    <section id="tools-grid" aria-labelledby="directory-heading" className="scroll-mt-[calc(4.5rem+var(--top-inset))]">
      <h2 id="directory-heading" className="sr-only">
        Calculator directory
      </h2>
      <ToolCards cards={directory} className="lg:grid-cols-3" />
    </section>
    <Card className="p-6 sm:p-8">
      <h2 className="text-xl font-bold text-foreground">Why Are These Tools Free?</h2>
      <p className="mt-2 max-w-3xl text-base leading-7 text-pretty text-muted-foreground">
        Sizing a trade properly shouldn't depend on how large your account is. Discipline is what Vornacle is built
        around: every signal here has a stop, and every result stays in the record. These tools help you keep to your
        own rules, whichever signals you follow.
      </p>
    </Card>
    <CallToAction
      title="Ready for More Than Calculators?"
      text="Find providers whose signals come with an entry, a stop and targets, and whose results you can check."
    />
    <RelatedTopics
      links={[
        ["risk management fundamentals", "/knowledge/risk-management/"],
        ["how to analyze signal performance", "/knowledge/analyzing-signals/"],
        ["keeping a trade journal", "/knowledge/trade-journal/"],
        ["what trading signals are", "/what-are-trading-signals/"],
      ]}
    />
  </ContentPage>
);
