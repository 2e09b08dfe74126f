import { readStored, store } from "~/core/storage";
import type { PublicJournalTrade } from "./journal-trade";

export const journalKey = "vornacle_public_journal";

const isNumber = (value: unknown): value is number => typeof value === "number";
const textOr = (value: unknown) => (typeof value === "string" ? value : "");
const numberOrNone = (value: unknown) => (isNumber(value) ? value : null);

/** The trade in a stored element, as a list: it is empty if the element is no trade. */
function tradeIn(element: unknown): PublicJournalTrade[] {
  const trade = (element ?? {}) as Partial<PublicJournalTrade>;
  const { id, asset, direction, entryPrice, positionSize, createdAt } = trade;
  if (typeof id !== "string" || typeof asset !== "string" || !isNumber(entryPrice) || !isNumber(positionSize))
    return [];
  if ((direction !== "buy" && direction !== "sell") || Number.isNaN(Date.parse(textOr(createdAt)))) return [];
  return [
    {
      id,
      asset,
      direction,
      entryPrice,
      exitPrice: numberOrNone(trade.exitPrice),
      stopLoss: numberOrNone(trade.stopLoss),
      takeProfit: numberOrNone(trade.takeProfit),
      positionSize,
      notes: textOr(trade.notes),
      session: textOr(trade.session),
      status: trade.status === "closed" ? "closed" : "open",
      createdAt: textOr(createdAt),
      closedAt: typeof trade.closedAt === "string" ? trade.closedAt : null,
    },
  ];
}

export function loadPublicJournal(): PublicJournalTrade[] {
  try {
    const list: unknown = JSON.parse(readStored(journalKey) ?? "[]");
    return Array.isArray(list) ? list.flatMap(tradeIn) : [];
  } catch {
    return [];
  }
}

/** Stores the trades, and returns whether that has worked: the storage can be full or blocked. */
export function savePublicJournal(trades: PublicJournalTrade[]): boolean {
  const text = JSON.stringify(trades);
  store(journalKey, text);
  return readStored(journalKey) === text;
}

export type JournalChange = (trades: PublicJournalTrade[]) => PublicJournalTrade[];

/**
 * The journal for one open page. Other pages change the same stored list, so each change is applied to what is stored
 * at that moment. Changes that couldn't be stored are remembered and applied again with the next one.
 */
export function openJournal(onUnsaved: () => void) {
  let unsaved: JournalChange[] = [];
  const read = () => unsaved.reduce((trades, change) => change(trades), loadPublicJournal());
  return {
    read,
    change(change: JournalChange): PublicJournalTrade[] {
      unsaved.push(change);
      const trades = read();
      if (savePublicJournal(trades)) unsaved = [];
      else onUnsaved();
      return trades;
    },
  };
}
