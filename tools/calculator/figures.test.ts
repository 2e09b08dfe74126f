import { expect, it } from "vitest";
import { figure, money, plainFigure, rounded } from "./figures";

it.each([
  [figure(8.325), "8.33"],
  [figure(-8.325), "-8.33"],
  [figure(2.5, 0), "3"],
  [figure(1.005), "1.01"],
  // The margin for 0.57 lots of EUR/USD at 1:200, and a loss of 0.005, which is computed as a little less.
  [figure((0.57 * 100_000 * 1.085) / 200), "309.23"],
  [figure(1.08 - 1.085), "-0.01"],
  [figure(-0.001), "0.00"],
  [figure(9039.2079, 2, { language: "de" }), "9.039,21"],
  [figure((0.00725 - 0.0095) * 237_000 * 154.5), "-82,387.13"],
  [String(rounded(1.005, 2)), "1.01"],
  [money(-85), "$-85.00"],
  [money(1234567.891), "$1,234,567.89"],
  [money(1000, 2, "€"), "€1,000.00"],
  [plainFigure(1000, 2), "1000.00"],
])("writes %s as %s", (text, expected) => expect(text).toBe(expected));
