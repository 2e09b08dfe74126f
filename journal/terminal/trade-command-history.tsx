/*
 * Shows a user's trade commands as a table in a card. The query goes to QueryView together with
 * something to show while it loads, when it fails and when there are no commands, so the function
 * inside deals with loaded rows alone. Each row is drawn by TradeCommandRow, whose cells must keep
 * the order of the four column heads here.
 */
import { History } from "lucide-react";
import { Card } from "~/ui/card";
import { EmptyState } from "~/ui/empty-state";
import { counted } from "~/ui/format/counts";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import { Table, TableBody, TableHead, TableHeader, TableRow } from "~/ui/table";
import { useEaTradeCommands } from "./ea-trade-commands";
import { TradeCommandRow } from "./trade-command-row";

/** What the terminal was last told to do, and what came of it. */
export function TradeCommandHistory({ userId }: { userId: string }) {
  // The count in the card's heading is the length of what this query returns, so it tells how many
  // commands are listed, not how many were ever sent.
  const commands = useEaTradeCommands(userId, 30);
  // The placeholders have no text, so the status role and its label tell screen readers what is
  // loading. On small screens the table cells get narrower padding, but the first one keeps the 3
  // units of the heading above it, so that both start at the same left edge.
  return (
    <QueryView
      query={commands}
      loading={
        <div role="status" aria-label="Loading trade commands" className="space-y-2">
          {[1, 2, 3].map((row) => (
            <Skeleton key={row} className="h-12" />
          ))}
        </div>
      }
      failed={{ title: "Couldn't load your trade commands" }}
      empty={
        <EmptyState
          icon={History}
          title="No trade commands yet"
          text="When your EA executes signals, they will appear here."
        />
      }
    >
      {(rows) => (
        <Card className="overflow-hidden">
          <div className="flex items-baseline justify-between gap-3 p-3">
            <h2 className="text-sm font-semibold text-foreground">Trade Command History</h2>
            <p className="text-xs text-muted-foreground">{counted(rows.length, "command")}</p>
          </div>
          <Table className="max-sm:text-xs max-sm:**:[:is(td,th)]:px-1.5 max-sm:**:[:is(td,th)]:first:pl-3 max-sm:**:[th]:tracking-normal">
            <TableHeader>
              <TableRow>
                <TableHead>Trade</TableHead>
                <TableHead className="text-right">Lots</TableHead>
                <TableHead className="text-right">Fill Price</TableHead>
                <TableHead>Status</TableHead>
              </TableRow>
            </TableHeader>
            <TableBody>
              {rows.map((command) => (
                <TradeCommandRow key={command.id} command={command} />
              ))}
            </TableBody>
          </Table>
        </Card>
      )}
    </QueryView>
  );
}
