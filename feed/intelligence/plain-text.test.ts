/*
 * Pins down which Markdown marks plainText drops and which look-alikes it keeps, such as the star
 * in "5*3", the underscores in take_profit_1 and bare comparison signs.
 */
import { expect, it } from "vitest";
import { plainText } from "./plain-text";

it.each([
  ["Fills your **journal**, _always_ and ~~never~~ `late`.", "Fills your journal, always and never late."],
  [
    "## Prices\n\n- see [the list](/wiki/Pip_(trade))\n- or ![the table](https://example.test/a.png)",
    "Prices see the list or the table",
  ],
  ["Risk <b>less</b> than 2 * 3 % while EUR < USD > GBP", "Risk less than 2 * 3 % while EUR < USD > GBP"],
  ["take_profit_1 and 5*3", "take_profit_1 and 5*3"],
])("reads %j as %j", (markdown, text) => {
  expect(plainText(markdown)).toBe(text);
});
