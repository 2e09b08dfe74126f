import { expect, it } from "vitest";
import { rewardToRisk, signalLevels } from "./signal-levels";

it.each([
  [1.1, 1.095, 1.11, "2.00"],
  [1.1, 1.105, 1.0925, "1.50"],
  [1.1, 1.1, 1.11, null],
  [1.1, 0, 1.11, null],
  [1.1, 1.095, null, null],
  [null, null, null, null],
])("entry %s, stop %s and target %s pay 1:%s", (entry_price, stop_loss, take_profit_1, ratio) => {
  const signal = { entry_price, stop_loss, take_profit_1, take_profit_2: null, take_profit_3: null };
  expect(rewardToRisk(signalLevels(signal))).toBe(ratio);
});
