import { availableParallelism, totalmem } from "node:os";
import { defineConfig } from "vitest/config";
import { BaseSequencer, type TestSpecification } from "vitest/node";

/** What a test file needs in bytes: a journey has a database and a browser of its own. */
const memoryOfOne = 2 * 1024 ** 3;
const memory = Math.min(totalmem(), process.constrainedMemory() || Number.POSITIVE_INFINITY);
const filesAtOnce = Math.max(1, Math.min(availableParallelism(), Math.floor(memory / memoryOfOne)));

/**
 * Starts large test files first, since they usually take longest. The short ones that open every page take even longer,
 * and come before them.
 */
class LongestFirst extends BaseSequencer {
  override async sort(files: TestSpecification[]): Promise<TestSpecification[]> {
    const opensPages = ({ moduleId }: TestSpecification) => Number(moduleId.includes("/e2e/pages-"));
    return (await super.sort(files)).sort((a, b) => opensPages(b) - opensPages(a));
  }
}

export default defineConfig({
  resolve: { alias: { "~": import.meta.dirname } },
  test: {
    maxWorkers: filesAtOnce,
    maxConcurrency: filesAtOnce,
    sequence: { sequencer: LongestFirst },
    // Far more than any test takes, since a busy machine can be ten times slower.
    testTimeout: 300_000,
    hookTimeout: 300_000,
    projects: [
      {
        extends: true,
        test: {
          name: "journeys",
          include: ["e2e/**/*.test.ts"],
          globalSetup: "e2e/prepare.ts",
          expect: { poll: { timeout: 60_000 } },
        },
      },
      {
        extends: true,
        test: {
          name: "unit",
          setupFiles: ["scripts/test-window.ts", "scripts/test-patience.ts"],
          exclude: ["**/node_modules/**", "e2e/**", "build/**", ".cache/**"],
        },
      },
    ],
  },
});
