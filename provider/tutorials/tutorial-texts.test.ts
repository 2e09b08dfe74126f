import { expect, it } from "vitest";
import { durationText } from "./tutorial-texts";

it.each([
  [605, "10:05"],
  [3700, "61:40"],
  [0, "--:--"],
  [null, "--:--"],
])("a lesson of %s seconds takes %s", (seconds, text) => expect(durationText(seconds)).toBe(text));
