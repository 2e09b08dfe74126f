/*
 * Turns tracked signals into open positions and sums those up by asset and by provider.
 * `openPosition` comes first: it settles missing fields with defaults, so that the grouping
 * functions can calculate without looking at the signal again. An unrealized result that isn't
 * known stays null, all the way into the provider's sum.
 */
import type { Tables } from "~/core/backend/database.gen";
import { groupedBy } from "~/core/grouped-by";
import { runningProfit } from "~/signals/profit";
import { signalEntry } from "~/signals/signal-levels";
import { ownTrade } from "../own-trade";
import { withoutTraces } from "../trade-statistics";

type Signal = Pick<
  Tables<"signals">,
  | "asset"
  | "asset_type"
  | "direction"
  | "entry_price"
  | "fill_price"
  | "activated_at"
  | "stop_loss"
  | "take_profit_1"
  | "status"
  | "pnl_percentage"
>;

/** A tracked signal as the backend answers it. */
export type CopyRow = Pick<
  Tables<"copied_signals">,
  "id" | "signal_id" | "provider_id" | "copied_at" | "position_size" | "entry_price"
> & { signals: Signal | null; providers: { id: string; name: string } | null };

export interface RiskOpenPosition {
  id: string;
  signalId: string;
  providerId: string | null;
  providerName: string;
  asset: string;
  assetType: string;
  direction: string;
  entryPrice: number;
  /**
   * Null when it is missing or 0, like the take profit and the size.
   */
  stopLoss: number | null;
  takeProfit: number | null;
  positionSize: number | null;
  /** In percent; null while the market's price isn't known. */
  unrealizedPnL: number | null;
  /** How far the stop lies from the entry, in percent of the entry. */
  riskAmount: number;
  openedAt: string;
}

/**
 * In percent. The backend stores a signal's result when it ends; until then it is worked out from the market's price.
 */
function unrealizedPnL(signal: Signal | null, price: number | undefined): number | null {
  // Without a signal the result counts as 0, not as unknown, so it doesn't turn a whole sum into
  // null.
  if (!signal) return 0;
  const { pnl_percentage, activated_at, direction } = signal;
  // A stored result goes before the market's price. A signal that isn't activated yet has neither
  // gained nor lost: `Number(null)` is 0.
  if (pnl_percentage !== null || !activated_at) return Number(pnl_percentage) || 0;
  // A price of 0 is treated like a missing one.
  return price ? runningProfit(direction.toLowerCase(), signalEntry(signal) || 0, price) : null;
}

/**
 * The risk amount is the distance to the stop over the entry: an entry of 200 with the stop at 190
 * gives 5%. It is 0 when there is no stop or no entry to measure from.
 */
export function openPosition(copy: CopyRow, price?: number): RiskOpenPosition {
  const { providers: provider } = copy;
  // The levels below are read from what `ownTrade` makes of the signal and the copy, not from the
  // signal's row.
  const signal = copy.signals && ownTrade(copy.signals, copy);
  // `Number` gives 0 for null and NaN for undefined; `|| 0` settles both.
  const entryPrice = Number(signal && signalEntry(signal)) || 0;
  const stopLoss = Number(signal?.stop_loss) || null;
  return {
    id: copy.id,
    signalId: copy.signal_id,
    providerId: copy.provider_id,
    providerName: provider?.name || "Unknown",
    asset: signal?.asset || "Unknown",
    assetType: signal?.asset_type || "Unknown",
    direction: (signal?.direction || "buy").toLowerCase(),
    entryPrice,
    stopLoss,
    takeProfit: Number(signal?.take_profit_1) || null,
    positionSize: Number(copy.position_size) || null,
    unrealizedPnL: unrealizedPnL(signal, price),
    riskAmount: stopLoss && entryPrice > 0 ? (Math.abs(entryPrice - stopLoss) / entryPrice) * 100 : 0,
    openedAt: copy.copied_at,
  };
}

/**
 * Relies on `openPosition` having put the direction in lower case. Whatever isn't "buy" is counted
 * as short.
 */
const isLong = ({ direction }: RiskOpenPosition) => direction === "buy";
/**
 * A position without a size weighs 1, so that it still shows up in the exposures.
 */
const sizeOf = ({ positionSize }: RiskOpenPosition) => positionSize ?? 1;

function sum<Item>(items: Item[], of: (item: Item) => number): number {
  return withoutTraces(items.reduce((total, item) => total + of(item), 0));
}

/** Null as soon as one result isn't known, since the sum of the others would pass for the whole. */
export const sumOfUnrealized = (positions: RiskOpenPosition[]): number | null =>
  positions.some(({ unrealizedPnL }) => unrealizedPnL === null)
    ? null
    : sum(positions, ({ unrealizedPnL }) => unrealizedPnL ?? 0);

export interface AssetExposure {
  asset: string;
  assetType: string;
  longExposure: number;
  shortExposure: number;
  /**
   * Long minus short, so 2 long and 3 short give -1. The sort ignores the sign: -3 stands before
   * 2.
   */
  netExposure: number;
  positionCount: number;
  /** The sum of the positions' stop distances, in percent. */
  totalRisk: number;
}

/** The largest net exposure first. */
export const exposureByAsset = (positions: RiskOpenPosition[]): AssetExposure[] =>
  [...groupedBy(positions, ({ asset }) => asset).values()]
    .map((group): AssetExposure => {
      const longExposure = sum(group.filter(isLong), sizeOf);
      const shortExposure = sum(
        group.filter((position) => !isLong(position)),
        sizeOf,
      );
      // `group[0]` is read unchecked, which relies on `groupedBy` giving no empty group.
      return {
        asset: group[0].asset,
        assetType: (group.find(isLong) ?? group[0]).assetType,
        longExposure,
        shortExposure,
        netExposure: longExposure - shortExposure,
        positionCount: group.length,
        totalRisk: sum(group, ({ riskAmount }) => riskAmount),
      };
    })
    .sort((one, other) => Math.abs(other.netExposure) - Math.abs(one.netExposure));

export interface ProviderExposure {
  providerId: string | null;
  providerName: string;
  positionCount: number;
  /**
   * Long and short sizes added up, not set against each other: 2 long and 3 short make 5.
   */
  totalExposure: number;
  longCount: number;
  shortCount: number;
  unrealizedPnL: number | null;
}

/** The largest exposure first. */
export const exposureByProvider = (positions: RiskOpenPosition[]): ProviderExposure[] =>
  [...groupedBy(positions, ({ providerId }) => providerId).values()]
    .map((group): ProviderExposure => {
      // Counts positions whatever their size; the short ones are the rest, so the two counts add
      // up to `positionCount`.
      const longCount = group.filter(isLong).length;
      return {
        providerId: group[0].providerId,
        providerName: group[0].providerName,
        positionCount: group.length,
        totalExposure: sum(group, sizeOf),
        longCount,
        shortCount: group.length - longCount,
        unrealizedPnL: sumOfUnrealized(group),
      };
    })
    .sort((one, other) => other.totalExposure - one.totalExposure);
