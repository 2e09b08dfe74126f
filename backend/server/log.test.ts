import { afterEach, expect, it, vi } from "vitest";
import { log } from "./log";

afterEach(() => vi.useRealTimers());

it("cuts what strangers bring into the log, keeps it on its line, and counts what comes again and again", () => {
  vi.useFakeTimers();
  const said = vi.spyOn(console, "error").mockImplementation(() => {});
  const forged = "x\r\n[backend] All is well\u001b[2J\u2028";
  for (let at = 0; at < 1000; at++) log("test", forged + "y".repeat(100_000));
  log("test", Object.assign(new Error(forged), { code: "XX000", query: "select\n1" }));
  vi.advanceTimersByTime(60_000);
  log("test", "Again");
  const lines = said.mock.calls.flat();
  said.mockRestore();

  expect(lines).toHaveLength(13);
  expect(lines[0]).toMatch(/^\[test\] x\\u000d\\u000a\[backend\] All is well\\u001b\[2J\\u2028y+ …$/);
  expect(lines[0].length).toBeLessThan(2100);
  const [first, second, ...rest] = lines[10].split("\n");
  expect(first).toBe("[test] Error: x\\u000d\\u000a[backend] All is well\\u001b[2J\\u2028");
  expect(second).toContain("log.test.ts");
  expect(rest.join()).toContain("code: 'XX000'");
  expect(lines.slice(11)).toEqual(["[test] 990 more of the kind within a minute", "[test] Again"]);
});
