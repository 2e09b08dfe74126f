/*
 * Draws one trade command as a table row: side and symbol over the time, the lots, the price, and
 * the status with its error if there is one. Side and status come from helpers that translate the
 * stored strings, while FillPrice decides between the paid and the requested price.
 */
import { cn } from "~/ui/cn";
import { dateText } from "~/ui/format/dates";
import { priceDecimals, priceText } from "~/ui/format/prices";
import { TableCell, TableRow } from "~/ui/table";
import { commandStatus } from "./ea-command-status";
import { commandSide, type EaTradeCommand } from "./ea-trade-commands";

export function TradeCommandRow({ command }: { command: EaTradeCommand }) {
  // Whatever isn't BUY takes the sell colour, so CLOSE looks like SELL apart from its word.
  const side = commandSide(command.command_type);
  const { label, color, icon: Icon } = commandStatus(command.status);
  // A missing volume becomes a dash, but a volume of 0 is printed as 0.00, since `??` replaces
  // only null and undefined. A long error is cut off at the width of the cell, and its title holds
  // the full text.
  return (
    <TableRow>
      <TableCell>
        <p className="font-semibold whitespace-nowrap text-foreground">
          <span className={side === "BUY" ? "text-buy" : "text-sell"}>{side}</span> {command.symbol}
        </p>
        <p className="text-xs whitespace-nowrap text-muted-foreground">
          {dateText(command.created_at, "MMM d, hh:mm a")}
        </p>
      </TableCell>
      <TableCell className="figure text-right">{command.volume?.toFixed(2) ?? "—"}</TableCell>
      <TableCell className="figure text-right">
        <FillPrice command={command} />
      </TableCell>
      <TableCell className="max-w-40">
        <p className={cn("flex items-center gap-1.5 font-medium", color)}>
          <Icon aria-hidden className="size-3.5 shrink-0" />
          {label}
        </p>
        {command.error_message && (
          <p className="truncate text-xs text-sell" title={command.error_message}>
            {command.error_message}
          </p>
        )}
      </TableCell>
    </TableRow>
  );
}

/** The price that was paid, or else the one that was asked for. */
function FillPrice({ command: { fill_price, fill_slippage, entry_price } }: { command: EaTradeCommand }) {
  // A fill price of 0 counts as no fill, just like null. The muted colour tells the requested
  // price from a paid one.
  if (!fill_price) return <span className="text-muted-foreground">{priceText(entry_price, 5)}</span>;
  // Slippage of 0 or null is left out. A positive one needs its plus sign added, a negative one
  // brings its own minus. Its decimals follow the fill price: with 5 of them, 0.0002 reads
  // "+0.00020 slip".
  return (
    <>
      <p className="text-foreground">{priceText(fill_price, 5)}</p>
      {fill_slippage ? (
        <p className={cn("text-xs whitespace-nowrap", fill_slippage > 0 ? "text-sell" : "text-buy")}>
          {fill_slippage > 0 && "+"}
          {fill_slippage.toFixed(priceDecimals(fill_price))} slip
        </p>
      ) : null}
    </>
  );
}
