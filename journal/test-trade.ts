import type { TradeJournalEntry } from "./trade-journal";

/** For tests: a closed long trade that has won 2R, with whatever else is to be said of it. */
export const testTrade = (said: Partial<TradeJournalEntry> = {}): TradeJournalEntry => ({
  id: "trade",
  user_id: "user",
  signal_id: null,
  provider_id: null,
  asset: "EUR/USD",
  direction: "long",
  status: "closed",
  entry_price: 1.1,
  exit_price: 1.11,
  stop_loss: 1.095,
  take_profit: null,
  position_size: 1,
  pnl: 10,
  pnl_percentage: null,
  result: null,
  risk_reward_ratio: null,
  risk_percentage: null,
  session_tag: null,
  execution_status: null,
  mistake_category: null,
  lessons_learned: null,
  strategy: null,
  tags: null,
  notes: null,
  is_public: false,
  entry_date: "2026-03-02T09:30:00Z",
  exit_date: null,
  created_at: "2026-03-02T09:30:00Z",
  updated_at: "2026-03-02T09:30:00Z",
  ...said,
});

/** Exits that make such a trade end at the given multiple of its risk. */
export const endedAt = (multiple: number): Partial<TradeJournalEntry> => ({
  entry_price: 100,
  stop_loss: 99,
  exit_price: 100 + multiple,
  pnl: multiple,
});
