/*
 * Holds the written content of the drawdown calculator's page: metadata, hero, steps, article,
 * questions and links, gathered in one exported object. The article is built as JSX once, when the
 * module loads, from a small table of losses and gains and a helper for the benchmark cards. Its
 * figures are typed in by hand rather than computed, so they have to agree with the formulas that
 * the calculator uses.
 */
import { CardGrid } from "~/site/content/text-blocks";
import type { ToolTexts } from "~/tools/page/tool-texts";

/**
 * Loss, gain that makes up for it, and a remark. The gain is the loss divided by what is left: 30
 * / 70 is 42.9%, about 1.4 times the loss, and 75 / 25 is 300%. The texts are fixed, so a new row
 * needs its gain worked out in the same way. The loss also serves as the list key and must not
 * occur twice.
 */
const recoveries = [
  ["-10%", "+11.1%", "Nearly symmetrical — manageable"],
  ["-20%", "+25.0%", "Starting to diverge"],
  ["-30%", "+42.9%", "Recovery is 1.4x the loss"],
  ["-50%", "+100.0%", "Must double your money to break even"],
  ["-75%", "+300.0%", "Must quadruple — virtually impossible"],
];

/**
 * Shared by the article's headings so that they look alike.
 */
const heading = "text-base font-semibold text-foreground";

/**
 * Evaluated while the module loads, so the constants it reads have to stand above it. The streaks
 * in the text follow from repeated shares of what is left: 0.99^22 is still about 0.802, and the
 * 23rd loss brings it to about 0.794, which is below 80%. At 5%, four losses leave about 0.815 and
 * the fifth about 0.774. Whoever changes a risk or a limit in these sentences has to work out the
 * count again.
 */
const article = (
  <>
    <p>
      A drawdown is the way from an account's highest point down to its lowest. It grows quietly: each loss leaves less
      to win back with, so the way up is always longer than the way down.
    </p>
    <h3 className={heading}>The Mathematics of Recovery</h3>
    <ul className="divide-y rounded-lg border bg-card text-sm">
      {recoveries.map(([drawdown, recovery, caption]) => (
        <li key={drawdown} className="flex flex-wrap items-baseline gap-x-3 px-4 py-2">
          <span className="figure w-32 font-semibold">
            <span className="text-sell">{drawdown}</span> <span className="text-muted-foreground">→</span>{" "}
            <span className="text-buy">{recovery}</span>
          </span>
          {caption}
        </li>
      ))}
    </ul>
    <h3 className={heading}>Why Risk Per Trade Is Everything</h3>
    <p>
      Streaks of 4 to 8 losses are common, also for traders who win more often than they lose. At 1% risk per trade it
      takes 23 losses in a row to be down 20%. At 5% it takes five, and five in a row happen to everybody.
    </p>
    <h3 className={heading}>Professional Drawdown Benchmarks</h3>
    <CardGrid
      cards={[
        ["Prop Firm Challenges", benchmark("5-12% max DD", "Strict limits — one bad streak and you fail")],
        ["Hedge Funds", benchmark("10-20% max DD", "Investors pull capital above 20%")],
        ["Retail Best Practice", benchmark("10-15% max DD", "Keeps recovery feasible and emotions stable")],
        ["Danger Zone", benchmark("30%+ DD", "Recovery becomes exponentially difficult")],
      ]}
    />
  </>
);

/**
 * Puts the figure on a line of its own above the remark, as the content of one card. The article
 * calls this before the line is reached, which works because function declarations are hoisted. As
 * a constant arrow function in this place it would throw when the module loads.
 */
function benchmark(figure: string, text: string) {
  return (
    <>
      <span className="figure block text-lg font-bold text-foreground">{figure}</span>
      {text}
    </>
  );
}

/**
 * The answers quote results that can be checked by hand. Five losses at 2% leave 0.98^5 = 0.904, a
 * loss of 9.6%, and ten at 5% leave 0.95^10 = 0.599, a loss of about 40%. The recovery times
 * assume 3% a month, compounded: 1.03^4 is 1.126, enough for the 1.111 that a loss of 10% asks
 * for, 1.03^12 is 1.426 against 1.429 for a loss of 30%, and 1.03^24 is 2.03, which doubles what
 * is left. A change to one number in a sentence means working out the others again.
 */
export const drawdownTexts: ToolTexts = {
  path: "/tools/drawdown-calculator",
  name: "Drawdown Calculator",
  title: "Drawdown Calculator — Understand Trading Risk & Recovery",
  description:
    "Free drawdown calculator for traders. See how consecutive losses affect your balance, calculate recovery requirements, and learn why risk management matters more than win rate.",
  keywords:
    "drawdown calculator,trading drawdown,drawdown recovery calculator,consecutive losses calculator,maximum drawdown,recovery percentage,risk per trade,losing streak calculator,forex drawdown,risk management",
  application: {
    name: "Vornacle Drawdown Calculator",
    description: "Shows what losses in a row do to a trading account, and the gain that makes up for them.",
  },
  summary:
    "A drawdown is the loss from an account's highest point. A drawdown of 50% needs a gain of 100% to recover: $10,000 that have become $5,000 must double. Whoever risks 1-2% of the account per trade keeps drawdowns small enough to recover from.",
  hero: {
    label: "Free Calculator",
    heading: "Drawdown Calculator",
    lead: "Visualize how consecutive losses erode your account. Understand the exponential recovery curve and why risk management matters more than win rate.",
    start: "Use the calculator",
    further: ["Learn risk management", "/knowledge/risk-management/"],
  },
  place: { id: "dd-tool", label: "Drawdown calculator" },
  steps: [
    ["Set Your Parameters", "Enter your balance, the risk of each trade and how many losses come in a row."],
    ["See the Damage", "Read the total drawdown, and the balance after each single loss."],
    ["Understand Recovery", "Compare the loss with the gain that it takes to get back to where you were."],
  ],
  article: { title: "Understanding Drawdown: The Silent Account Killer", text: article },
  questions: [
    [
      "What is drawdown in trading?",
      "The fall of an account from its highest point, in percent. An account that went from $10,000 to $8,500 has a drawdown of 15%.",
    ],
    [
      "How much do I need to recover from a drawdown?",
      "More than you lost, in percent. After a loss of 10% you need 11.1%, after 20% it is 25%, and after 50% you have to double what is left.",
    ],
    [
      "What is a healthy maximum drawdown?",
      "Most careful traders stay below 10-15%. Up to there the way back is not much longer than the way down, and it is easier to keep a clear head.",
    ],
    [
      "How do consecutive losses affect my account?",
      "Each one takes its share of what is left. Five losses at 2% cost 9.6%, not 10%, but at 5% ten of them take away 40% of the account.",
    ],
    [
      "What is the maximum drawdown formula?",
      "Subtract the lowest balance after a peak from the peak, divide by the peak, and multiply by 100. The largest such figure is the maximum drawdown.",
    ],
    [
      "How long does it take to recover from a drawdown?",
      "That depends on your returns. With 3% a month a drawdown of 10% takes about four months, one of 30% a year, and one of 50% about two years.",
    ],
    [
      "What is the difference between absolute and relative drawdown?",
      "Absolute drawdown is how far an account fell below its first deposit. Relative drawdown is the largest fall from a peak, as a share of that peak.",
    ],
    [
      "How can I limit drawdown in my trading?",
      "Risk 0.5% to 2% per trade, set a stop on every one, and halve your size after several losses in a row. A limit for the day keeps a bad one from becoming a bad month.",
    ],
  ],
  callToAction: {
    title: "Protect Your Capital with Better Signals",
    text: "Keep your risk small, and pair it with verified signals whose stop is known before you enter.",
    links: [
      ["Browse Providers", "/marketplace/"],
      ["Get Started Free", "/get-started/"],
    ],
  },
  related: [
    "/tools/position-size-calculator",
    "/tools/risk-reward-calculator",
    "/tools/prop-firm-calculator",
    "/tools/compound-calculator",
  ],
};
