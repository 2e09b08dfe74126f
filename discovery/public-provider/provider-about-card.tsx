/*
 * Shows a provider's description and a list of facts about them. The facts are first gathered as
 * pairs of name and value, in the order in which they appear; drawing them then skips those
 * without a value, so a sparse record gives a shorter list and no blank lines.
 */
import { Card, CardContent, CardHeader, CardTitle } from "~/ui/card";
import { cn } from "~/ui/cn";
import { dateText } from "~/ui/format/dates";
import { martingaleAnswer } from "../martingale-answer";
import type { ProviderRecord } from "../provider-record";
import { riskProfile } from "./risk-profile";

export function ProviderAboutCard({ provider }: { provider: ProviderRecord }) {
  const { description, specializations, trading_style: style, experience_years: years, created_at: created } = provider;
  // Read once, so that the name and the colour in the risk row come from the same profile.
  const risk = riskProfile(provider);
  // Gaps are treated in two ways. Missing or empty specializations, a missing style and 0 or
  // unknown years give an empty value, and the row is left out; a missing joining date becomes a
  // dash, and its row stays. Five years read "5+ years". Only the risk row brings its own class,
  // which is put after the default text colour.
  const rows = [
    { name: "Markets", value: specializations?.join(", ") },
    { name: "Strategy", value: style },
    { name: "Risk Profile", value: risk.name, className: risk.color },
    { name: "Martingale or Grid", value: martingaleAnswer(provider) },
    { name: "Experience", value: years ? `${years}+ years` : null },
    { name: "Joined", value: created ? dateText(created, "MMM yyyy") : "—" },
  ];
  return (
    <Card>
      <CardHeader>
        <CardTitle>About</CardTitle>
      </CardHeader>
      <CardContent className="space-y-3 text-xs">
        {description && <p className="leading-relaxed wrap-anywhere text-muted-foreground">{description}</p>}
        <dl className="space-y-2">
          {rows.map(
            ({ name, value, className }) =>
              value && (
                <div key={name} className="flex justify-between gap-4">
                  <dt className="text-muted-foreground">{name}</dt>
                  <dd className={cn("min-w-0 text-right font-medium wrap-anywhere text-foreground", className)}>
                    {value}
                  </dd>
                </div>
              ),
          )}
        </dl>
        <div className="space-y-1 rounded-sm bg-secondary/50 p-2.5">
          <h3 className="text-xs font-semibold text-foreground">Risk Philosophy</h3>
          <p className="text-xs leading-relaxed text-muted-foreground">
            Each idea includes context about potential risks. Followers apply their own risk management.
          </p>
        </div>
      </CardContent>
    </Card>
  );
}
