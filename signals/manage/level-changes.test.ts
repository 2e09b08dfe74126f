/*
 * Checks that only levels that differ are written, and a removed one as null.
 */
import { expect, it } from "vitest";
import { levelChanges } from "./level-changes";

/**
 * One target is empty and another set, so that a case can fill the first and clear the second.
 */
const stored = { entry_price: 1.1, stop_loss: 1.095, take_profit_1: 1.11, take_profit_2: null, take_profit_3: 1.13 };

it.each([
  [{}, {}],
  [{ entry_price: Number("1.10"), take_profit_2: null }, {}],
  [{ stop_loss: 1.094 }, { stop_loss: 1.094 }],
  [
    { take_profit_3: null, take_profit_2: 1.12 },
    { take_profit_2: 1.12, take_profit_3: null },
  ],
])("of %j writes %j", (typed, changes) => expect(levelChanges(stored, { ...stored, ...typed })).toEqual(changes));
