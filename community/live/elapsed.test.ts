/*
 * Checks how durations and viewer counts are written, mostly around the points where the form
 * changes: a full minute, a full hour, ten hours, and a thousand viewers.
 */
import { expect, it } from "vitest";
import { formatElapsed, formatMinutes } from "./elapsed";
import { formatViewerCount } from "./watch/format-viewer-count";

it.each([
  [formatElapsed, 0, "0:00"],
  [formatElapsed, 59, "0:59"],
  [formatElapsed, 61, "1:01"],
  [formatElapsed, 3600, "1:00:00"],
  [formatElapsed, 3725, "1:02:05"],
  [formatElapsed, 36_000, "10:00:00"],
  [formatMinutes, 3725, "62:05"],
  [formatViewerCount, 0, "0"],
  [formatViewerCount, 999, "999"],
  [formatViewerCount, 1000, "1.0K"],
  [formatViewerCount, 12_345, "12.3K"],
])("%o of %i is %s", (format, count, text) => expect(format(count)).toBe(text));
