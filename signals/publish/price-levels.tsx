/*
 * Lays out the publish form's price inputs to suit the chosen order type, and below them previews
 * what the signal can win for its risk. A market order has no entry input, while a stop-limit
 * order gets a further one for its trigger. Inputs and preview meet only in the form's values:
 * typing changes a value, useValue picks it up and the preview is computed again. Only a market
 * order's entry comes from elsewhere, namely from the current prices.
 */
import { cn } from "~/ui/cn";
import { priceDecimals, priceText } from "~/ui/format/prices";
import { useSettledValue } from "~/ui/use-settled-value";
import { useCurrentPrices } from "../current-prices";
import { isStopLimit } from "./order-type-options";
import { riskRewardPreview } from "./risk-reward-preview";
import { Section } from "./section";
import { NumberField, useValue } from "./signal-form";

export function PriceLevels() {
  const orderType = useValue("order_type");
  // Decides three things together: whether the entry is shown, whether the grid has two or three
  // columns on wider screens, and where the preview takes its entry from.
  const isMarket = orderType === "market";
  return (
    <Section title="Price Levels">
      <div className="flex flex-col gap-3 rounded-md border p-3 max-sm:[&_input]:px-2">
        {/* On phones the entry has a row of its own, since a third of the width can't show all digits of a cheap
            coin's price. */}
        <div
          className={cn(
            "grid grid-cols-2 gap-x-2 gap-y-1.5 sm:grid-rows-[auto_1fr]",
            !isMarket && "max-sm:*:not-first:mt-1.5 sm:grid-cols-3",
          )}
        >
          {!isMarket && (
            <NumberField
              name="entry_price"
              label={<Dot className="bg-primary">Entry</Dot>}
              placeholder={zero}
              // The entry's message is about all levels and can be long, so it begins below the field and takes the
              // whole width.
              className="contents max-sm:*:col-span-full sm:[&>input]:col-start-1 sm:[&>input]:row-start-2 sm:[&>label]:col-start-1 sm:[&>label]:row-start-1 sm:[&>p]:col-span-full sm:[&>p]:row-start-3"
            />
          )}
          <NumberField
            name="take_profit_1"
            label={<Dot className="bg-buy">Take Profit</Dot>}
            placeholder={zero}
            className="sm:row-span-2 sm:row-start-1 [&_input]:border-buy/50"
          />
          <NumberField
            name="stop_loss"
            label={<Dot className="bg-sell">Stop Loss</Dot>}
            placeholder={zero}
            className="sm:row-span-2 sm:row-start-1 [&_input]:border-sell/50"
          />
        </div>
        {isStopLimit(orderType) && (
          <NumberField
            name="stop_price"
            label="Stop Trigger Price"
            placeholder="Price that activates the limit order"
            className="[&_input]:placeholder:font-sans max-sm:[&_input]:placeholder:text-sm"
          />
        )}
        <RewardToRisk isMarket={isMarket} />
      </div>
    </Section>
  );
}

/**
 * Only a placeholder. An empty level is null in the form, not 0.
 */
const zero = "0.00000";

/**
 * The coloured dot is hidden from screen readers, so a field's accessible name is just the text.
 */
const Dot = ({ className, children }: { className: string; children: string }) => (
  <span className="flex items-center gap-1.5">
    <span aria-hidden className={cn("size-1.5 shrink-0 rounded-full", className)} />
    {children}
  </span>
);

/**
 * Shows nothing until riskRewardPreview has the levels it needs. For a market order with stop
 * 1.095 and target 1.11 and no known price, the entry is their midpoint 1.1025, which gives
 * 1:1.00. Once the price 1.099 arrives, the risk is 0.004 and the reward 0.011, which gives
 * 1:2.75.
 */
function RewardToRisk({ isMarket }: { isMarket: boolean }) {
  // The same settled symbol is used to ask for the price and to look it up below, so the two can't
  // disagree while the form's asset is changing.
  const asset = useSettledValue(useValue("asset"));
  // Other order types bring their own entry, so they pass an empty list. The hook itself can't be
  // skipped, since React needs the same hooks on each render.
  const { data: prices = {} } = useCurrentPrices(isMarket ? [asset] : [], { fillsIn: true });
  // Null stands for an unknown price: the preview then falls back to the midpoint, and the note at
  // the bottom chooses its wording by the same null.
  const price = prices[asset]?.current_price ?? null;
  const preview = riskRewardPreview({
    order_type: useValue("order_type"),
    entry_price: useValue("entry_price"),
    stop_loss: useValue("stop_loss"),
    take_profit_1: useValue("take_profit_1"),
    market_price: price,
  });
  // Has to stay below the useValue calls above. Returning before them would change the number of
  // hooks between renders, which React doesn't allow.
  if (!preview) return null;
  const { entry, risk, reward, ratio, isGood, isGreat } = preview;
  // Risk and reward are distances, but they take the entry's number of decimals so that they read
  // in the same precision as the price they belong to.
  const decimals = priceDecimals(entry);
  return (
    <div className="flex flex-wrap items-center gap-x-2 gap-y-1 border-t pt-2.5 text-xs text-muted-foreground">
      <span>
        Risk <strong className="font-mono font-semibold text-sell">{risk.toFixed(decimals)}</strong>
      </span>
      <span aria-hidden>•</span>
      <span>
        Reward <strong className="font-mono font-semibold text-buy">{reward.toFixed(decimals)}</strong>
      </span>
      <span
        title="Reward-to-risk ratio"
        className={cn(
          "ml-auto rounded-full bg-muted px-2 py-0.5 font-mono text-xs font-semibold",
          isGood && "brand-tint",
          isGreat && "bg-buy/15 text-buy",
        )}
      >
        R:R 1:{ratio.toFixed(2)}
      </span>
      {isMarket && (
        <p className="basis-full">
          {price === null
            ? "From halfway between both levels. The market's price will decide."
            : `From the market's last price, ${priceText(price)}. The next one will decide.`}
        </p>
      )}
    </div>
  );
}
