import { spawn } from "node:child_process";
import { randomInt } from "node:crypto";
import { once } from "node:events";
import { existsSync, mkdirSync, readFileSync, rmSync } from "node:fs";
import { join } from "node:path";
import { prepareTemplate } from "../backend/testing/database-copy";
import { prepareSampleSite } from "../e2e/sample-site";
import { findChromium } from "./chromium";
import { checkWeight } from "./page-weight";

const root = join(import.meta.dirname, "..");
/** The name has the process in it, since several runs can go on at once. */
const report = join(root, `.cache/tests-${process.pid}.json`);
/** Files, folders and other arguments for the test runner. Without any, everything is run that has to pass. */
const chosen = process.argv.slice(2);

if (chosen.length === 0) {
  const [site] = await Promise.all([
    prepareSampleSite(),
    prepareTemplate("sample-data"),
    findChromium(),
    import("./check"),
  ]);
  checkWeight(site);
}

/** A random seed is chosen here, so that it can be printed and used again. */
const slowed = process.env.SLOW_ANSWERS === "random" ? String(randomInt(1_000_000)) : process.env.SLOW_ANSWERS;

mkdirSync(join(root, ".cache"), { recursive: true });
const run = spawn(
  process.execPath,
  [
    join(root, "node_modules/vitest/vitest.mjs"),
    "run",
    ...chosen,
    "--reporter=default",
    "--reporter=json",
    `--outputFile.json=${report}`,
  ],
  { cwd: root, stdio: "inherit", env: { ...process.env, NODE_ENV: "test", ...(slowed && { SLOW_ANSWERS: slowed }) } },
);
for (const signal of ["SIGINT", "SIGTERM", "SIGHUP"] as const) process.on(signal, () => run.kill(signal));
const [status] = await once(run, "exit");
const { numPassedTests: passed = 0, numFailedTests = 0 } = existsSync(report)
  ? JSON.parse(readFileSync(report, "utf8"))
  : {};
rmSync(report, { force: true });
// A file that can't be loaded counts no failed tests, so the runner's own status counts, too.
const failed = numFailedTests || (status === 0 ? 0 : 1);
console.log(`\n${passed} passed, ${failed} failed`);
if (slowed) console.log(`SLOW_ANSWERS=${slowed} holds back the same answers again`);
process.exit(failed > 0 ? 1 : 0);
