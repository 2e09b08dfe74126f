import { defineConfig } from "vitest/config";

export default defineConfig({
  resolve: { alias: { "~": `${import.meta.dirname}/..` } },
  test: {
    dir: import.meta.dirname,
    globalSetup: `${import.meta.dirname}/system.ts`,
    // The journeys share one backend: side by side they would see each other's rows.
    fileParallelism: false,
    testTimeout: 60_000,
    hookTimeout: 60_000,
    // A page may take its time on a busy machine.
    expect: { poll: { timeout: 15_000 } },
  },
});
