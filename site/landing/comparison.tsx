/*
 * Draws the table that sets Vornacle against typical signal groups, next to a heading and above a
 * closing quote. The rows come from a constant list, and the table body maps over it. A row that
 * says something about the others shows that text, while a row without it shows a cross. Both
 * icons are hidden from screen readers and have a hidden word beside them, so no cell is read out
 * as empty.
 */
import { Check, X } from "lucide-react";
import { LandingSection, SectionHead } from "./section";

/** Each feature, with what other services have of it. They have none where that is left out. */
const rows: [feature: string, others?: string][] = [
  ["Verified performance", "Screenshots only"],
  ["Live drawdown tracking", "Hidden losses"],
  ["Performance-based discovery", "Paid promotion"],
  ["MyFXBook integration", "Rarely"],
  ["Immutable signal history"],
  ["Losses publicly visible"],
];

/**
 * The check mark in the Vornacle column doesn't depend on the data: each row gets it, so only list
 * features that Vornacle has. In the last column `??` falls back to the cross only when the second
 * entry is left out. "Rarely" is shown as text, "Immutable signal history" gets the cross, and an
 * empty string would leave the cell blank.
 */
export const Comparison = () => (
  <LandingSection headingId="comparison-heading" className="grid gap-10 lg:grid-cols-[2fr_3fr] lg:gap-16">
    <SectionHead
      id="comparison-heading"
      badge="The Difference"
      title="Vornacle vs. Typical Signal Groups"
      text="Anybody can post a screenshot of a good day. Here the other days count, too."
    />
    <div>
      <table className="w-full text-left text-sm">
        <caption className="sr-only">Feature-by-feature comparison between Vornacle and typical signal groups</caption>
        <thead className="text-xs text-muted-foreground">
          <tr className="border-b">
            <th scope="col" className="py-3 pr-3 font-medium">
              Feature
            </th>
            <th scope="col" className="px-3 py-3 text-center font-semibold text-foreground">
              Vornacle
            </th>
            <th scope="col" className="py-3 pl-3 font-medium">
              Other Platforms
            </th>
          </tr>
        </thead>
        <tbody className="divide-y">
          {rows.map(([feature, others]) => (
            <tr key={feature}>
              <th scope="row" className="py-4 pr-3 font-medium">
                {feature}
              </th>
              <td className="px-3 py-4">
                <Check aria-hidden className="mx-auto size-5 text-buy" />
                <span className="sr-only">Included</span>
              </td>
              <td className="py-4 pl-3 text-muted-foreground">
                {others ?? (
                  <>
                    <X aria-hidden className="size-4 text-sell" />
                    <span className="sr-only">Not included</span>
                  </>
                )}
              </td>
            </tr>
          ))}
        </tbody>
      </table>
      <p className="mt-8 border-l-2 border-primary pl-4 text-lg font-semibold text-balance">
        “If a provider lies, the data exposes them.”
      </p>
    </div>
  </LandingSection>
);
