import type { Signal } from "../signal";
import { signalEntry } from "../signal-levels";

/** What a signal card shows. */
export interface SignalCardModel {
  id: string;
  asset: string;
  assetType?: string | null;
  /** Anything but "buy" is drawn as a sell. */
  direction: string;
  /** The price that was paid, once the trade runs. */
  entryPrice: number | null;
  stopLoss: number | null;
  /** First target first. */
  takeProfit?: number[] | number;
  /** Without it the card shows neither the market's price nor the profit so far. */
  currentPrice?: number | null;
  status: string;
  result?: string | null;
  exitReason?: string | null;
  pnlPercentage?: number | null;
  activatedAt?: string | null;
  createdAt: string | Date;
  isPremium?: boolean;
  isBookmarked?: boolean;
  riskLevel?: string | null;
  timeframe?: string | null;
  provider: {
    id: string;
    name: string;
    avatar: string | null;
    verified: boolean;
    winRate: number | null;
  };
}

interface ProviderSummary {
  name: string | null;
  avatar_url: string | null;
  is_verified: boolean | null;
  win_rate?: number | null;
}

type CardColumns =
  "id" | "asset" | "direction" | "status" | "created_at" | "provider_id" | "entry_price" | "fill_price";

/** A `signals` row with its provider; what a list doesn't read is left out. */
export type SignalCardRow = Pick<Signal, CardColumns> & Partial<Signal> & { providers: ProviderSummary | null };

const numberOf = (value: number | string | null | undefined): number | null => Number(value ?? 0) || null;

const isNumber = (value: number | null): value is number => value !== null;

export const signalCardModel = (row: SignalCardRow): SignalCardModel => ({
  id: row.id,
  asset: row.asset,
  assetType: row.asset_type,
  direction: row.direction,
  entryPrice: numberOf(signalEntry(row)),
  stopLoss: numberOf(row.stop_loss),
  takeProfit: [row.take_profit_1, row.take_profit_2, row.take_profit_3].map(numberOf).filter(isNumber),
  status: row.status,
  result: row.result ?? null,
  exitReason: row.exit_reason ?? null,
  // A break-even is a result of 0, not a missing one.
  pnlPercentage: row.pnl_percentage == null ? null : Number(row.pnl_percentage),
  activatedAt: row.activated_at ?? null,
  createdAt: row.created_at,
  isPremium: row.is_premium ?? false,
  riskLevel: row.risk_level,
  timeframe: row.timeframe,
  provider: {
    id: row.provider_id,
    name: row.providers?.name || "Unknown",
    avatar: row.providers?.avatar_url ?? null,
    verified: row.providers?.is_verified ?? false,
    winRate: row.providers?.win_rate ?? null,
  },
});
