import type { PriceMap } from "../current-prices";
import { isWithheld } from "../signal";
import { type SignalCardRow, signalCardModel } from "./card-model";
import type { SignalCardActions } from "./signal-card-actions";
import { SignalGridCard } from "./signal-grid-card";

interface SignalRowCardProps extends SignalCardActions {
  row: SignalCardRow;
  prices: PriceMap;
}

/** The card of a row as the backend hands it to this reader: locked where the levels were withheld. */
export function SignalRowCard({ row, prices, ...actions }: SignalRowCardProps) {
  const isLocked = isWithheld(row);
  return (
    <SignalGridCard
      signal={{ ...signalCardModel(row), isPremium: isLocked, currentPrice: prices[row.asset]?.current_price }}
      isProviderSubscribed={!isLocked}
      {...actions}
    />
  );
}
