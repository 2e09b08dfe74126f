import { vi } from "vitest";

/** A busy machine may be ten times slower: whoever waits for something in a test waits long before giving up. */
const timeout = 30_000;

const { waitFor } = vi;
vi.waitFor = (look, options) => waitFor(look, typeof options === "number" ? options : { timeout, ...options });

if (typeof document !== "undefined") {
  const { configure } = await import("@testing-library/react");
  configure({ asyncUtilTimeout: timeout });
}
