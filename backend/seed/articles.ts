/**
 * Holds the sample articles as plain data: six published ones and two drafts, one of which is
 * approved. Nothing is computed or stored here; the exported list is for a caller that turns each
 * entry into a row. Age is given in days and not as a date, so the articles stay equally old
 * whenever the data is filled in. The texts explain trading with worked figures, and these have to
 * agree with each other when one is edited.
 */
interface Article {
  /**
   * Written by hand and not derived from the title: "half-a-percent" belongs to "Why half a
   * percent is enough". A new title therefore leaves the slug as it was. No two entries share one;
   * keep it so, in lower case with hyphens.
   */
  slug: string;
  title: string;
  /**
   * Plain text without tags, one or two sentences. It is written separately and not cut from the
   * content, so a change to the article's argument has to be carried over here by hand.
   */
  excerpt: string;
  /**
   * A closed set, so a misspelt value fails the type check and doesn't end up in the data. The
   * list has two articles for each of the four; taking one away leaves its pillar with a single
   * example.
   */
  pillar: "trading-education" | "signal-based-trading" | "execution-order-types" | "market-analysis";
  /**
   * The form of the text, chosen independently of its pillar: signal-based-trading has both an
   * article and a tutorial. The name is in snake case, like target_keywords, while daysAgo and
   * isApproved are not.
   */
  post_type: "article" | "guide" | "analysis" | "tutorial";
  /**
   * One to three search phrases for each article, as separate strings and not as one string with
   * commas.
   */
  target_keywords: string[];
  /** Days since it was published; null = a draft. */
  daysAgo: number | null;
  /**
   * Set on one draft only, the one about weekend gaps. The published articles leave it out too, so
   * undefined doesn't mean refused. Whoever reads the list has to look at daysAgo as well: null
   * with true is a draft that is approved but not yet out.
   */
  isApproved?: boolean;
  /**
   * An HTML fragment, not a whole page: it starts with a paragraph or a list, and its headings
   * begin at h2 because the title is kept apart. The longer texts are template literals, so their
   * line breaks are part of the value, and a backtick or a dollar sign before a brace would need
   * escaping. A literal "<" or "&" in the prose has to be written as an entity.
   */
  content: string;
}

/**
 * Published articles come first, from 3 to 83 days old, then the drafts. Figures to keep in step:
 * in "half-a-percent", what is left is (1 - risk) to the tenth power and the way back is 1 / left
 * - 1, so 2% gives 0.98^10 = 0.817 and 1 / 0.817 - 1 = 22.4%. In "read-a-track-record" the
 * break-even win rate is 1 / (1 + ratio), so a ratio of 2.0 needs a third. In
 * "limit-or-stop-order" the 35 pips are 1.1095 - 1.1060.
 */
export const articles: Article[] = [
  {
    slug: "limit-or-stop-order",
    title: "Limit or stop: two orders that wait for opposite reasons",
    excerpt: "One waits for a better price, the other for proof. How to tell which one your idea needs.",
    pillar: "execution-order-types",
    post_type: "guide",
    target_keywords: ["limit order", "stop order", "pending order"],
    daysAgo: 3,
    content: `<p>Both orders sit in the book and do nothing until the price arrives. The difference is where it has to come from.</p>
<h2>A limit waits for a better price</h2>
<p>EUR/USD trades at 1.1060 and you want to buy at 1.1030. The market has to come to you. You pay less, but if it never falls back you watch the move from outside.</p>
<h2>A stop waits for proof</h2>
<p>You think the pair will run once it breaks 1.1090. A buy stop at 1.1095 pays 35 pips more than now. What you get for them is that the break has happened.</p>
<h2>Which one fits?</h2>
<ul>
<li>The idea is "it will return to this level": a limit.</li>
<li>The idea is "above this level everything changes": a stop.</li>
<li>The idea is "now": a market order, and a smaller size.</li>
</ul>
<p>On a signal card the order type stands next to the direction. If the price has already passed the entry, don't turn a limit into a market order. It was a different trade at that price.</p>`,
  },
  {
    slug: "read-a-track-record",
    title: "How to read a track record in five minutes",
    excerpt: "The win rate is the first figure everybody looks at and the last one that should decide.",
    pillar: "signal-based-trading",
    post_type: "article",
    target_keywords: ["track record", "win rate", "signal provider"],
    daysAgo: 11,
    content: `<p>A provider with 80 percent winners can lose money. One with 45 percent can make it. Four figures together tell more than any of them alone.</p>
<h2>1. How many trades?</h2>
<p>Ten winners out of twelve is a good month. Sixty out of ninety is a record. Below thirty closed signals, treat every percentage as a rumour.</p>
<h2>2. What does a loss cost?</h2>
<p>Divide the average win by the average loss. At 1.0 you need more than half of the trades to win. At 2.0 a good third is enough.</p>
<h2>3. What happened in the worst week?</h2>
<p>Scroll to it. Did the size change afterwards? Did the stops get wider? People show their method when it hurts.</p>
<h2>4. Would you have been there?</h2>
<p>Signals at 03:00 are of little use to somebody who sleeps then. Look at the hours of the last twenty entries before you follow.</p>`,
  },
  {
    slug: "half-a-percent",
    title: "Why half a percent is enough",
    excerpt: "Ten losses in a row happen to everyone. What is left afterwards depends on one number.",
    pillar: "trading-education",
    post_type: "article",
    target_keywords: ["risk per trade", "position size", "drawdown"],
    daysAgo: 24,
    content: `<p>With a win rate of 55 percent, ten losses in a row look impossible. In a thousand trades the chance to meet such a series at least once is about one in six.</p>
<table><thead><tr><th>Risk per trade</th><th>Left after ten losses</th><th>Needed to get back</th></tr></thead>
<tbody><tr><td>0.5%</td><td>95.1%</td><td>5.1%</td></tr><tr><td>2%</td><td>81.7%</td><td>22.4%</td></tr><tr><td>5%</td><td>59.9%</td><td>67.0%</td></tr></tbody></table>
<p>The last column is the one to look at. Five percent is a good month. Sixty-seven percent is a career.</p>
<p>Start with the amount you can lose without changing your mood, divide it by the distance to the stop, and you have the size. The position size calculator does it for you, including the contract sizes.</p>`,
  },
  {
    slug: "gold-and-real-yields",
    title: "Gold and real yields: what still holds",
    excerpt: "For years one line explained the other. Where the rule works, and where it has stopped.",
    pillar: "market-analysis",
    post_type: "analysis",
    target_keywords: ["gold price", "real yields", "XAU/USD"],
    daysAgo: 38,
    content: `<p>Gold pays no interest. When bonds pay little after inflation, holding metal costs nothing; when they pay a lot, it does. For a long time this was all one needed to know.</p>
<h2>What changed</h2>
<p>Central banks now buy every quarter, whatever the yield. They don't sell when it rises either. The old rule explains the weeks, their buying explains the years.</p>
<h2>What that means for a trade</h2>
<ul>
<li>A fall in yields is still a good reason for a dip to end.</li>
<li>A rise in yields alone is a weak reason to be short.</li>
<li>The stop belongs below the level where buyers came last time, not where the theory ends.</li>
</ul>`,
  },
  {
    slug: "first-week-with-signals",
    title: "Your first week with signals, day by day",
    excerpt: "No money on Monday, one trade by Friday. A plan for people who have never copied a trade.",
    pillar: "signal-based-trading",
    post_type: "tutorial",
    target_keywords: ["trading signals for beginners", "copy a signal"],
    daysAgo: 57,
    content: `<ol>
<li><strong>Monday: follow two providers.</strong> Choose different markets, so that you see how much the rhythm differs. Trade nothing.</li>
<li><strong>Tuesday: read the levels.</strong> For each signal say aloud where it is wrong. That is the stop.</li>
<li><strong>Wednesday: work out the size.</strong> Take a demo account and half a percent of risk.</li>
<li><strong>Thursday: copy one.</strong> Only if you are within a few pips of the entry. Late is a different trade.</li>
<li><strong>Friday: write two sentences.</strong> What did you do, and would you do it again? The result hardly matters yet.</li>
</ol>
<p>If the week felt boring, it went well.</p>`,
  },
  {
    slug: "stop-limit-orders",
    title: "The stop-limit order, and why it sometimes does nothing",
    excerpt: "It protects you from a bad fill by risking no fill at all.",
    pillar: "execution-order-types",
    post_type: "guide",
    target_keywords: ["stop limit order", "slippage"],
    daysAgo: 83,
    content: `<p>A stop order becomes a market order when its price is touched. In a fast market that can mean a fill far away. A stop-limit becomes a limit order instead: this price or better, or nothing.</p>
<h2>An example</h2>
<p>Natural gas trades at 2.68. You set the stop at 2.73 and the limit at 2.74. If the price walks through 2.73, you are filled between the two. If it jumps from 2.72 to 2.80, you are not, and you may be glad.</p>
<h2>When not to use it</h2>
<p>Never to leave a trade. A stop loss that may not be filled is a wish.</p>`,
  },
  {
    slug: "what-the-journal-knows",
    title: "What your journal knows about you",
    excerpt: "Three questions to ask after a hundred entries.",
    pillar: "trading-education",
    post_type: "article",
    target_keywords: ["trading journal"],
    daysAgo: null,
    content:
      "<p>Which hour costs you money? Which market do you trade out of habit? What do you write on days when you don't write?</p>",
  },
  {
    slug: "gaps-over-the-weekend",
    title: "What happens to your stop over the weekend",
    excerpt: "On Sunday evening the market opens where it likes.",
    pillar: "market-analysis",
    post_type: "analysis",
    target_keywords: ["weekend gap", "stop loss"],
    daysAgo: null,
    isApproved: true,
    content: `<p>A stop is an order to sell at the next price there is. On a Friday night there is none until Sunday.</p>
<h2>Three ways to live with it</h2>
<ul><li>Be flat by Friday evening.</li><li>Halve the size of what stays open.</li><li>Take the gap into your risk from the start.</li></ul>`,
  },
];
