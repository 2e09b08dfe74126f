import { availableParallelism, totalmem } from "node:os";
import { defineConfig } from "vitest/config";

/** A journey file has a database and a browser of its own. */
const memoryOfOne = 2 * 1024 ** 3;
const memory = Math.min(totalmem(), process.constrainedMemory() || Number.POSITIVE_INFINITY);
const filesAtOnce = Math.max(1, Math.min(availableParallelism(), Math.floor(memory / memoryOfOne)));

export default defineConfig({
  resolve: { alias: { "~": import.meta.dirname } },
  test: {
    maxWorkers: filesAtOnce,
    maxConcurrency: filesAtOnce,
    // Far more than anything takes, since a busy machine may be ten times slower.
    testTimeout: 300_000,
    hookTimeout: 300_000,
    projects: [
      {
        extends: true,
        test: {
          name: "journeys",
          include: ["e2e/**/*.test.ts"],
          globalSetup: "e2e/prepare.ts",
          expect: { poll: { timeout: 30_000 } },
        },
      },
      {
        extends: true,
        test: {
          name: "unit",
          setupFiles: "scripts/test-patience.ts",
          exclude: ["**/node_modules/**", "e2e/**", "build/**", ".cache/**"],
        },
      },
    ],
  },
});
