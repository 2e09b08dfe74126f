/*
 * Checks which styles `cn` keeps where several meet, above all for our own `text-10` and
 * `brand-tint`, which the merging package doesn't know by itself.
 */
import { expect, it } from "vitest";
import { cn } from "./cn";

// Each case gives its name, the arguments and the joined text. A later style takes out the earlier
// one it conflicts with, and the rest keep their order: `p-2`, `m-1` and `p-3` become `m-1 p-3`.
it.each([
  ["a colour leaves a small size", ["text-10", "text-muted-foreground"], "text-10 text-muted-foreground"],
  ["a small size leaves a colour", ["text-buy", "text-10"], "text-buy text-10"],
  ["a small size replaces a usual one", ["text-sm", "text-10"], "text-10"],
  ["a usual size replaces a small one", ["text-10", "text-xs"], "text-xs"],
  ["a small size leaves the line height", ["text-xs leading-none", "text-10"], "leading-none text-10"],
  [
    "the caller's ground replaces the variant's",
    ["bg-primary text-primary-foreground", "bg-buy/12"],
    "text-primary-foreground bg-buy/12",
  ],
  ["the brand's tint replaces ground and colour", ["bg-card text-foreground p-2", "brand-tint"], "p-2 brand-tint"],
  ["other conditions stay", ["bg-card hover:bg-muted", "hover:bg-secondary"], "bg-card hover:bg-secondary"],
  ["what doesn't hold is dropped", [false, null, undefined, 0, "", { "p-2": false }], ""],
  ["lists and conditions are taken in order", [["p-2", ["m-1"]], { "p-3": true }], "m-1 p-3"],
])("%s", (_, styles, expected) => expect(cn(...styles)).toBe(expected));
