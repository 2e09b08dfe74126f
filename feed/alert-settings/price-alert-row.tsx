/*
 * Shows one price alert with a switch to turn it on or off and a button to delete it. Both write
 * to the backend first and then correct the cached list through `replace`, so the row changes only
 * after the backend has answered. The cache is addressed by the alert's own `user_id`, which has
 * to match the key under which the list was read.
 */
import { useMutation, useQueryClient } from "@tanstack/react-query";
import { Check, Trash2, TrendingDown, TrendingUp } from "lucide-react";
import { Badge } from "~/ui/badge";
import { cn } from "~/ui/cn";
import { timeAgo } from "~/ui/format/dates";
import { groupedPrice } from "~/ui/format/prices";
import { SubmitButton } from "~/ui/submit-button";
import { Switch } from "~/ui/switch";
import { deletePriceAlert, type PriceAlert, priceAlerts, switchPriceAlert } from "./price-alert";

export function PriceAlertRow({ alert }: { alert: PriceAlert }) {
  const { id, asset, direction, target_price, is_triggered, triggered_at, created_at } = alert;
  const queries = useQueryClient();
  // Any direction other than "above" is shown as falling.
  const isRising = direction === "above";
  const Trend = isRising ? TrendingUp : TrendingDown;

  /** Puts the row that the backend has answered with into the list at once, or takes it out. */
  const replace = (...now: PriceAlert[]) =>
    queries.setQueryData(priceAlerts(alert.user_id).queryKey, (rows) =>
      rows?.flatMap((row) => (row.id === id ? now : row)),
    );
  const enable = useMutation({
    mutationFn: (isOn: boolean) => switchPriceAlert(id, isOn),
    // The switch takes its position from the cached alert. It therefore moves when the saved row
    // is put in, and keeps its old position if the save fails.
    onSuccess: (saved) => replace(saved),
    meta: { changes: ["price_alerts"], failed: "Failed to toggle alert", reason: "unsaid" },
  });
  const remove = useMutation({
    mutationFn: () => deletePriceAlert(id),
    // Without an argument, `replace` puts nothing in the row's place: of the rows 1, 2 and 3,
    // deleting 2 leaves 1 and 3. A list that hasn't been loaded stays unloaded.
    onSuccess: () => replace(),
    meta: {
      changes: ["price_alerts"],
      done: "Alert deleted",
      failed: "Failed to delete alert",
      reason: "unsaid",
    },
  });

  // A triggered alert loses its switch and its trend colour, and can only be deleted.
  return (
    <li className="flex items-center gap-3 py-3">
      <Trend
        aria-hidden
        className={cn("size-4 shrink-0", is_triggered ? "text-muted-foreground" : isRising ? "text-buy" : "text-sell")}
      />
      <div className="min-w-0 flex-1">
        <div className="flex flex-wrap items-center gap-x-2 gap-y-1 text-xs">
          <span className="font-bold wrap-anywhere text-foreground">{asset}</span>
          {is_triggered && (
            <Badge variant="success">
              <Check aria-hidden className="size-2.5" />
              Triggered
            </Badge>
          )}
          <span className="text-muted-foreground">
            {isRising ? "Above" : "Below"}{" "}
            <span className="figure text-foreground">${target_price && groupedPrice(target_price)}</span>
          </span>
        </div>
        <p className="mt-0.5 text-xs text-muted-foreground">
          {triggered_at ? `Triggered ${timeAgo(triggered_at)}` : `Created ${timeAgo(created_at)}`}
        </p>
      </div>
      {!is_triggered && (
        <Switch
          aria-label={`Toggle price alert for ${asset}`}
          checked={alert.is_enabled}
          onCheckedChange={(isOn) => enable.mutate(isOn)}
        />
      )}
      <SubmitButton
        type="button"
        icon={Trash2}
        variant="ghost"
        size="icon"
        aria-label="Delete alert"
        isBusy={remove.isPending}
        onClick={() => remove.mutate()}
      />
    </li>
  );
}
