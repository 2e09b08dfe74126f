import { afterEach, expect, it, vi } from "vitest";
import { googleKey } from "./google-keys";

const address = "https://keys.test/certs";
const start = Date.now();

afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

it("asks anew for keys that may have changed, and once a minute at most for one that nobody knows", async () => {
  let names = ["old"];
  const ask = vi.fn(async () => Response.json({ keys: names.map((kid) => ({ kid })) }));
  vi.stubGlobal("fetch", ask);
  const clock = vi.spyOn(Date, "now");
  const find = async (name: string, minutes: number) => {
    clock.mockReturnValue(start + minutes * 60_000);
    return [(await googleKey(address, name))?.kid, ask.mock.calls.length];
  };
  expect(await find("old", 0)).toEqual(["old", 1]);
  names = ["old", "new"];
  expect(await find("new", 0.5)).toEqual([undefined, 1]);
  expect(await find("new", 2)).toEqual(["new", 2]);
  names = ["new"];
  expect(await find("old", 30)).toEqual(["old", 2]);
  expect(await find("old", 63)).toEqual([undefined, 3]);
});

it("says that Google can't be asked, in place of refusing its word", async () => {
  vi.stubGlobal("fetch", async () => new Response("", { status: 500 }));
  await expect(googleKey("https://other.test", "any")).rejects.toThrow("Google can't be asked right now");
});
