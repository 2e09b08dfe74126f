import { gainColor } from "~/tools/gain-color";
import { Table, TableBody, TableCell, TableHead, TableHeader, TableRow } from "~/ui/table";
import { type ExpectedValue, evText } from "./risk-reward";

/** The average result of a risked dollar, by the share of trades that win. */
export const EvTable = ({ ev }: { ev: ExpectedValue[] }) => (
  <Table>
    <TableHeader className="bg-transparent">
      <TableRow>
        <TableHead>Win Rate</TableHead>
        <TableHead className="text-right">EV per $1 Risked</TableHead>
      </TableRow>
    </TableHeader>
    <TableBody>
      {ev.map(({ winRate, value }) => (
        <TableRow key={winRate}>
          <TableCell className="figure">{winRate}%</TableCell>
          <TableCell className={`figure text-right font-semibold ${gainColor(value)}`}>{evText(value)}</TableCell>
        </TableRow>
      ))}
    </TableBody>
  </Table>
);
