/*
 * Checks which columns the edit schema objects to. Each case lays typed values over a valid sell
 * signal.
 */
import { expect, it } from "vitest";
import { editSchema } from "./edit-schema";

/**
 * A sell has its target below the entry and its stop above: 1.08 < 1.1 < 1.12. A third target of
 * 1.11 therefore breaks the order, which is reported at the entry price.
 */
const sell = { direction: "sell", order_type: "sell_limit", entry_price: 1.1, stop_loss: 1.12, take_profit_1: 1.08 };

it.each([
  [{ stop_loss: null, take_profit_3: null }, []],
  [{ entry_price: null, take_profit_1: null }, ["entry_price", "take_profit_1"]],
  [{ entry_price: Number.NaN, take_profit_2: Number.NaN }, ["entry_price", "take_profit_2"]],
  [{ stop_loss: 0, take_profit_2: -1, order_type: "market" }, ["stop_loss", "take_profit_2"]],
  // what publishing refuses
  [{ take_profit_2: 1.09, take_profit_3: 1.11 }, ["entry_price"]],
  [{ take_profit_3: 1.11, order_type: "market" }, []],
])("%j leaves %j to be mended", (typed, columns) => {
  const issues = editSchema.safeParse({ ...sell, take_profit_2: null, ...typed }).error?.issues ?? [];
  // A column with several issues counts once.
  expect([...new Set(issues.map(({ path }) => path.join()))]).toEqual(columns);
});
