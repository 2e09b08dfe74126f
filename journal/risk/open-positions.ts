import type { Tables } from "~/core/backend/database.gen";

type Signal = Pick<
  Tables<"signals">,
  "asset" | "asset_type" | "direction" | "entry_price" | "stop_loss" | "take_profit_1" | "status" | "pnl_percentage"
>;

/** A tracked signal as the backend answers it. */
export type CopyRow = Pick<
  Tables<"copied_signals">,
  "id" | "signal_id" | "provider_id" | "copied_at" | "position_size"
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
  stopLoss: number | null;
  takeProfit: number | null;
  positionSize: number | null;
  unrealizedPnL: number;
  /** How far the stop lies from the entry, in percent of the entry. */
  riskAmount: number;
  openedAt: string;
}

export function openPosition(copy: CopyRow): RiskOpenPosition {
  const { signals: signal, providers: provider } = copy;
  const entryPrice = Number(signal?.entry_price) || 0;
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
    unrealizedPnL: Number(signal?.pnl_percentage) || 0,
    riskAmount: stopLoss && entryPrice > 0 ? (Math.abs(entryPrice - stopLoss) / entryPrice) * 100 : 0,
    openedAt: copy.copied_at,
  };
}

const isLong = ({ direction }: RiskOpenPosition) => direction === "buy";
const sizeOf = ({ positionSize }: RiskOpenPosition) => positionSize ?? 1;

function sum<Item>(items: Item[], of: (item: Item) => number): number {
  return items.reduce((total, item) => total + of(item), 0);
}

/** In the order in which the groups first appear. */
function grouped(positions: RiskOpenPosition[], by: (position: RiskOpenPosition) => string | null) {
  const groups = new Map<string | null, [RiskOpenPosition, ...RiskOpenPosition[]]>();
  for (const position of positions) {
    const group = groups.get(by(position));
    if (group) group.push(position);
    else groups.set(by(position), [position]);
  }
  return [...groups.values()];
}

export interface AssetExposure {
  asset: string;
  assetType: string;
  longExposure: number;
  shortExposure: number;
  netExposure: number;
  positionCount: number;
  /** The stop distances together, in percent. */
  totalRisk: number;
}

/** The largest net exposure first. */
export const exposureByAsset = (positions: RiskOpenPosition[]): AssetExposure[] =>
  grouped(positions, ({ asset }) => asset)
    .map((group): AssetExposure => {
      const longExposure = sum(group.filter(isLong), sizeOf);
      const shortExposure = sum(
        group.filter((position) => !isLong(position)),
        sizeOf,
      );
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
  totalExposure: number;
  longCount: number;
  shortCount: number;
  unrealizedPnL: number;
}

/** The largest exposure first. */
export const exposureByProvider = (positions: RiskOpenPosition[]): ProviderExposure[] =>
  grouped(positions, ({ providerId }) => providerId)
    .map((group): ProviderExposure => {
      const longCount = group.filter(isLong).length;
      return {
        providerId: group[0].providerId,
        providerName: group[0].providerName,
        positionCount: group.length,
        totalExposure: sum(group, sizeOf),
        longCount,
        shortCount: group.length - longCount,
        unrealizedPnL: sum(group, ({ unrealizedPnL }) => unrealizedPnL),
      };
    })
    .sort((one, other) => other.totalExposure - one.totalExposure);
