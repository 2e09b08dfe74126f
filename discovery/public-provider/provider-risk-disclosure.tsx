/*
 * Shows fixed statements about the risks of trading, followed by a link to the full disclosure. It
 * takes no props and reads no data, so it looks the same for every provider.
 */
import { ExternalLink, TriangleAlert } from "lucide-react";
import { useId } from "react";
import { Link } from "react-router";

/**
 * Pairs of a lead, set in bold, and the text that follows it, in the order in which they appear.
 * The lead is also the React key, so no two may be the same.
 */
const paragraphs = [
  [
    "Trading ideas, not financial advice.",
    "Content shared by signal providers on Vornacle represents their personal market perspectives and should not be construed as investment advice, recommendations, or solicitations to buy or sell any financial instruments.",
  ],
  [
    "Past performance is not indicative of future results.",
    "Any metrics, statistics, or historical data displayed are for informational purposes only. Trading involves substantial risk of loss and is not suitable for all investors.",
  ],
  [
    "You are solely responsible for your trading decisions.",
    "Always conduct your own research and consider your financial situation and risk tolerance before making any trading decisions. Consider seeking advice from a licensed financial advisor.",
  ],
];

export function ProviderRiskDisclosure() {
  // Ties the section to its heading, which becomes its accessible name. A generated id stays
  // unique even if the component is on the page twice, and is the same on the server and in the
  // browser.
  const heading = useId();
  return (
    <section aria-labelledby={heading} className="space-y-3 rounded-lg border border-warning/40 bg-card p-3 text-xs">
      <h3 id={heading} className="flex items-center gap-1.5 font-bold text-foreground">
        <TriangleAlert aria-hidden className="size-3.5 text-warning" />
        Important Risk Disclosure
      </h3>
      {paragraphs.map(([lead, text]) => (
        <p key={lead} className="leading-relaxed text-muted-foreground">
          <strong className="font-semibold text-foreground">{lead}</strong> {text}
        </p>
      ))}
      <Link to="/risk-disclosure" className="reach inline-flex items-center gap-1 font-medium brand-link">
        Read full risk disclosure
        <ExternalLink aria-hidden className="size-3" />
      </Link>
    </section>
  );
}
