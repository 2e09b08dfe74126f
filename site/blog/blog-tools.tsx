/*
 * Draws a fixed block of shortcuts to the trading tools. One module-level list feeds the grid, and
 * a last link leads to the page of all tools. The component takes no props and holds no state, so
 * it looks the same wherever it is placed, though its heading id may appear only once on a page.
 */
import { LocaleLink } from "~/core/locale/locale-link";
import type { TopicLink } from "~/site/content/content-page";

/**
 * Pairs of label and path. The path is also the React key, so no two entries may share one. Eight
 * entries fill two rows of four, or four rows of two on narrow screens.
 */
const tools: TopicLink[] = [
  ["Pip Value", "/tools/pip-calculator/"],
  ["Position Size", "/tools/position-size-calculator/"],
  ["Risk-Reward", "/tools/risk-reward-calculator/"],
  ["P&L", "/tools/profit-calculator/"],
  ["Drawdown", "/tools/drawdown-calculator/"],
  ["Margin", "/tools/margin-calculator/"],
  ["Market Hours", "/tools/market-hours/"],
  ["Journal", "/trade-journal/"],
];

/** The calculators that the articles speak of. */
export const BlogTools = () => (
  <section aria-labelledby="blog-tools-heading" className="flex flex-col items-start gap-4 pb-4">
    <header>
      <h2 id="blog-tools-heading" className="text-xl font-bold tracking-tight">
        Free Trading Calculators
      </h2>
      <p className="mt-1 text-sm text-muted-foreground">
        Put what you learn into practice with professional-grade tools
      </p>
    </header>
    <ul className="grid w-full grid-cols-2 gap-2 sm:grid-cols-4">
      {tools.map(([name, to]) => (
        <li key={to}>
          <LocaleLink
            to={to}
            className="flex min-h-12 items-center justify-center rounded-lg border bg-card px-3 text-sm font-medium transition-colors hover:border-primary/40"
          >
            {name}
          </LocaleLink>
        </li>
      ))}
    </ul>
    <LocaleLink to="/tools/" className="reach brand-link text-sm">
      View all trading calculators
    </LocaleLink>
  </section>
);
