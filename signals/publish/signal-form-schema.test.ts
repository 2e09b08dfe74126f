/*
 * Checks which messages the publish form's schema gives for a set of values, and which of them
 * firstMessage picks. The cases start from a few valid signals and change one or two values each,
 * so a message can be traced to the change that caused it.
 */
import { expect, it } from "vitest";
import { unclearNumber } from "~/ui/form/typed-number";
import { blankSignal, firstMessage, signalFormSchema } from "./signal-form-schema";

/**
 * The one text for each breach of the level order, whichever level is at fault. It is reported on
 * entry_price.
 */
const levelOrder =
  "For non-market orders: entry price is required. For BUY: SL < Entry < TP. For SELL: TP < Entry < SL.";
const market = { ...blankSignal(), asset: "EUR/USD", stop_loss: 1.095, take_profit_1: 1.11 };
const buyLimit = { ...market, order_type: "buy_limit", entry_price: 1.1 };
/**
 * Mirrors the buy limit around the same entry of 1.1: the stop moves above it to 1.11 and the
 * target below it to 1.09.
 */
const sellLimit = { ...buyLimit, order_type: "sell_limit", direction: "sell", stop_loss: 1.11, take_profit_1: 1.09 };

/**
 * Turns each issue into "field: message" in the order of the schema's output, and gives an empty
 * list for values that pass.
 */
const messagesOf = (values: object) =>
  (signalFormSchema.safeParse(values).error?.issues ?? []).map(({ path, message }) => `${path.join()}: ${message}`);

// A missing stop loss yields only its own message, since zod skips the rules about several fields
// once a field has the wrong type. A level of -1 is still a number, so the order rule runs too and
// adds a second message. Market orders pass with levels the wrong way round, and an order type
// that contradicts the direction passes as well.
it.each<[string, object, string[]]>([
  ["a market order", market, []],
  ["a market order whose levels are the wrong way round", { ...market, stop_loss: 1.2 }, []],
  ["a buy limit", buyLimit, []],
  ["a second target below the entry", { ...buyLimit, take_profit_2: 1.099 }, [`entry_price: ${levelOrder}`]],
  ["an entry at the stop loss", { ...buyLimit, entry_price: 1.095 }, [`entry_price: ${levelOrder}`]],
  ["an order without an entry", { ...buyLimit, entry_price: null }, [`entry_price: ${levelOrder}`]],
  ["a sell limit", sellLimit, []],
  ["a sell whose target is at its entry", { ...sellLimit, take_profit_1: 1.1 }, [`entry_price: ${levelOrder}`]],
  ["a buy order in a sell signal", { ...sellLimit, order_type: "buy_limit" }, []],
  [
    "a missing stop loss, which hides what is wrong with the order of levels",
    { ...buyLimit, entry_price: null, stop_loss: null },
    ["stop_loss: Stop loss is required"],
  ],
  [
    "a negative level, which hides nothing",
    { ...buyLimit, take_profit_1: -1 },
    ["take_profit_1: Take profit 1 must be positive", `entry_price: ${levelOrder}`],
  ],
  [
    "a stop-limit order without its trigger",
    { ...buyLimit, order_type: "buy_stop_limit" },
    ["stop_price: Stop Price is required for stop-limit orders."],
  ],
  ["too little risk", { ...market, risk_percentage: 0.05 }, ["risk_percentage: Min 0.1%"]],
  ["too much risk", { ...market, risk_percentage: 150 }, ["risk_percentage: Max 100%"]],
  ["the bounds of risk", { ...market, risk_percentage: 100 }, []],
  ["a symbol that is nowhere listed", { ...market, asset: "MY/COIN" }, []],
  ["a blank symbol", { ...market, asset: "  " }, ["asset: Asset is required"]],
  ["an analysis of full length", { ...market, analysis: "x".repeat(1000) }, []],
  [
    "a longer analysis",
    { ...market, analysis: "x".repeat(1001) },
    ["analysis: An analysis has at most 1000 characters"],
  ],
])("checks %s", (_, values, messages) => expect(messagesOf(values)).toEqual(messages));

// The first row breaks the order of levels (1.099 is below the entry of 1.1) and the risk limit;
// the field's own message wins, as rules about several fields come last. A blank form also lacks
// its levels, but asset is the schema's first field. NaN is reported before the schema is asked at
// all.
it.each<[object, string]>([
  [{ ...buyLimit, take_profit_2: 1.099, risk_percentage: 150 }, "Max 100%"],
  [blankSignal(), "Asset is required"],
  [{ ...buyLimit, stop_loss: Number.NaN }, unclearNumber],
])("says the first thing that is wrong", (values, message) => expect(firstMessage(values)).toBe(message));
