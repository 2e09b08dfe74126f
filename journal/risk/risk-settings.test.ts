/*
 * Checks how typed settings become a row to store, and which edits remain after a save.
 */
import { expect, it } from "vitest";
import { fieldsOf, settingsRow, unsaved } from "./risk-settings";

it("stores the usual values for what was emptied, and whatever else was typed", () => {
  // "-3" passes because only an empty text or a zero is replaced by the usual value.
  const fields = { ...fieldsOf(null), max_daily_loss: "", max_total_loss: "0", default_stop_loss: "-3" };
  expect(settingsRow("me", fields)).toMatchObject({
    max_daily_loss: 5,
    max_total_loss: 30,
    default_stop_loss: -3,
    default_take_profit: 4,
    stop_loss_automation: true,
    take_profit_automation: false,
    trading_mode: "demo",
  });
});

it("keeps what was typed while the rest was being saved", () => {
  // max_total_loss was sent as the usual "30", so the "20" typed since then remains.
  const sent = { ...fieldsOf(null), max_daily_loss: "3" };
  expect(unsaved({ max_daily_loss: "3", max_total_loss: "20" }, sent)).toEqual({ max_total_loss: "20" });
});
