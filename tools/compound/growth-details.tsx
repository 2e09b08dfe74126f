/*
 * Shows the way to the final balance: milestones, a bar chart, a table of months and fixed words
 * of caution. It computes no balances itself but hands out parts of the finished growth. Chart and
 * table get the same rows and the same set of milestone months, so both work from the same data.
 */
import { Flag } from "lucide-react";
import { NoteBox } from "~/site/content/text-blocks";
import { Card } from "~/ui/card";
import { EquityCurve } from "./equity-curve";
import type { Growth } from "./growth";
import { MonthTable } from "./month-table";

/** How the account gets there. */
export function GrowthDetails({ growth, capital }: { growth: Growth; capital: number }) {
  // The sum of withdrawals only serves to tell the table whether there are any.
  const { rows, milestones, totalWithdrawals } = growth;
  // Milestones that share a month are listed one by one in the card, but their month is in the set
  // once.
  const milestoneMonths = new Set(milestones.map(({ month }) => month));
  // Without milestones only their card is dropped. Labels are the keys there, so they must differ,
  // while months may repeat. The 79% in the note is 1.05^12 - 1 and doesn't follow the fields.
  return (
    <>
      {milestones.length > 0 && (
        <Card className="p-4 sm:p-5">
          <h3 className="text-base font-semibold text-foreground">Milestones</h3>
          <ul className="mt-3 flex flex-wrap gap-2">
            {milestones.map(({ label, month }) => (
              <li
                key={label}
                className="flex items-center gap-2 rounded-full border border-buy/30 bg-buy/8 px-3 py-1.5 text-sm"
              >
                <Flag aria-hidden className="size-3.5 text-buy" />
                <span className="figure font-semibold text-foreground">{label}</span>
                <span className="text-muted-foreground">Month {month}</span>
              </li>
            ))}
          </ul>
        </Card>
      )}
      <EquityCurve rows={rows} capital={capital} milestoneMonths={milestoneMonths} />
      <MonthTable rows={rows} hasWithdrawals={totalWithdrawals > 0} milestoneMonths={milestoneMonths} />
      <NoteBox title="Reality Check" tone="warning">
        Consistent monthly returns are hard to achieve: 5% a month compounds to over 79% a year, which few professionals
        reach and fewer repeat. Base your plans on conservative estimates, and on risk management first.
      </NoteBox>
      <p className="text-xs leading-relaxed text-muted-foreground">
        <strong>Risk Disclaimer:</strong> This calculator is for education and is no financial advice. Trading carries a
        substantial risk of loss. The projections assume that every month returns exactly the same, which no account
        does.
      </p>
    </>
  );
}
