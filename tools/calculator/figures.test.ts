import { expect, it } from "vitest";
import { figure, money, plainFigure } from "./figures";

it.each([
  [figure(8.325), "8.33"],
  [figure(-8.325), "-8.33"],
  [figure(2.5, 0), "3"],
  [figure(1.005), "1.01"],
  [figure(-0.001), "0.00"],
  [figure(9039.2079, 2, { language: "de" }), "9.039,21"],
  [money(-85), "$-85.00"],
  [money(1234567.891), "$1,234,567.89"],
  [money(1000, 2, "€"), "€1,000.00"],
  [plainFigure(1000, 2), "1000.00"],
])("writes %s as %s", (text, expected) => expect(text).toBe(expected));
