import { vi } from "vitest";

/** In milliseconds. A busy machine can be ten times slower, so tests wait this long for something before they fail. */
const timeout = 30_000;

const { waitFor } = vi;
vi.waitFor = (look, options) => waitFor(look, typeof options === "number" ? options : { timeout, ...options });

if (typeof document !== "undefined") {
  const { configure } = await import("@testing-library/react");
  configure({ asyncUtilTimeout: timeout });
}
