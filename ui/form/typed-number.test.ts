/*
 * Pins down which typed texts count as numbers, first in general, then as amounts of money. The
 * last table holds texts that must give NaN, so that an unclear entry is refused and not guessed
 * at.
 */
import { expect, it } from "vitest";
import { amountIn, typedNumber } from "./typed-number";

// A lone point is decimal, so "1.250" is 1.25, but a separator that repeats groups thousands:
// "1.250.000" is 1250000.
it.each([
  ["", null],
  ["  ", null],
  ["1.0912", 1.0912],
  ["1,0912", 1.0912],
  ["29,99", 29.99],
  ["1.250", 1.25],
  ["0,125", 0.125],
  ["1250,500", 1250.5],
  ["0.0000205", 0.0000205],
  [",5", 0.5],
  ["5,", 5],
  ["-3,5", -3.5],
  ["−3.5", -3.5],
  [" 1,5\n", 1.5],
  ["1.250,50", 1250.5],
  ["1,250.50", 1250.5],
  ["1,250,000", 1_250_000],
  ["1.250.000", 1_250_000],
  ["1 250", 1250],
  ["1 250,5", 1250.5],
  ["1\u202f250\u202f000,5", 1_250_000.5],
  ["1'250.5", 1250.5],
])("reads %j as %s", (text, number) => expect(typedNumber(text)).toBe(number));

// Only one to three digits, a comma and exactly three digits lose the comma: "4,000" becomes 4000,
// while "4,0000" stays decimal and gives 4. "1,2,3" can't be read, and `numberIn` turns that into
// 0.
it.each([
  ["4,000", 4000],
  [" 10,000", 10_000],
  ["4,50", 4.5],
  ["12,500.75", 12_500.75],
  ["4,0000", 4],
  ["1,2,3", 0],
])("reads the amount %j as %s", (text, amount) => expect(amountIn(text)).toBe(amount));

// Texts that have two meanings, hold a typing mistake or are no number at all.
it.each([
  "1,250",
  "-12,250",
  "100,000",
  "1,2,3",
  "1.2.3",
  "1,25,000",
  "1 2",
  "1e5",
  "-",
  ",",
  "--1",
  "1.5%",
  "five",
  "٣",
])("refuses %j", (text) => expect(typedNumber(text)).toBeNaN());
