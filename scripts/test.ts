import { spawnSync } from "node:child_process";
import { mkdirSync, readFileSync, rmSync } from "node:fs";
import { join } from "node:path";
import { testAddresses, testSite } from "../e2e/addresses";
import { chromium } from "./chromium";
import { checkWeight } from "./page-weight";
import { prepareSite } from "./prepare-site";

const root = join(import.meta.dirname, "..");
const counts = { passed: 0, failed: 0 };

/** Runs one set of tests with its output in sight, and adds up what it counted. */
function runTests(name: string, args: string[]): void {
  const report = join(root, ".cache", `${name}.json`);
  mkdirSync(join(root, ".cache"), { recursive: true });
  rmSync(report, { force: true });
  const vitest = join(root, "node_modules/vitest/vitest.mjs");
  const run = spawnSync(
    process.execPath,
    [vitest, "run", ...args, "--reporter=default", "--reporter=json", `--outputFile.json=${report}`],
    // Building the site has left "production" there, with which React has no tools for tests.
    { cwd: root, stdio: "inherit", env: { ...process.env, NODE_ENV: "test" } },
  );
  const { numPassedTests, numFailedTests, numFailedTestSuites } = JSON.parse(readFileSync(report, "utf8"));
  counts.passed += numPassedTests;
  // A file that can't even be loaded holds no test that could fail.
  counts.failed += numFailedTests || (run.status === 0 ? 0 : Math.max(1, numFailedTestSuites));
}

await import("./check");
checkWeight(await prepareSite({ backendUrl: testAddresses.backend, folder: testSite }));
process.env.CHROMIUM_PATH = chromium();
runTests("unit", []);
runTests("journeys", ["--config", "e2e/vitest.config.ts"]);

console.log(`\n${counts.passed} passed, ${counts.failed} failed`);
process.exit(counts.failed > 0 ? 1 : 0);
