import { prepareSampleSite } from "../e2e/sample-site";
import { startSystem } from "../e2e/system";
import { SignalRanker } from "../feed/ranking/signal-ranker";
import { deriveSignalDisplayStatus, type SignalDisplayInput } from "../signals/display-status";
import { sortSignals } from "../signals/explorer/explorer-sort";
import { openBrowser } from "./chromium";
import { pageWeights } from "./page-weight";
import { timeNextPages, timePages } from "./slowed-pages";
import { timeProviderReads } from "./time-provider-reads";

const median = (values: number[]) => values.sort((a, b) => a - b)[Math.floor(values.length / 2)] ?? 0;
const kilobytes = (bytes: number) => Math.round(bytes / 1024);

async function timed(work: () => unknown): Promise<number> {
  const began = performance.now();
  await work();
  return performance.now() - began;
}

function timeRules() {
  const many: SignalDisplayInput[] = Array.from({ length: 10_000 }, (_, at) => ({
    status: at % 5 === 0 ? "closed" : "active",
    direction: at % 2 ? "buy" : "sell",
    entryPrice: 1 + at / 10_000,
    stopLoss: 0.9,
    takeProfit: [1.5, 1.8],
    currentPrice: 1.2,
    activatedAt: at % 3 ? "2027-01-01T00:00:00Z" : null,
    result: at % 5 === 0 ? "win" : null,
  }));
  const rows = many.map((signal, at) => ({
    asset: `A${(at * 7919) % 10_000}`,
    created_at: new Date(at * 1000).toISOString(),
    direction: signal.direction,
    status: signal.status,
    rr_ratio: at % 7,
  }));
  const rankable = rows.map((row, at) => ({
    ...row,
    id: `${(at * 7919) % 10_000}`,
    provider_id: `provider-${at % 300}`,
    provider_performance_score: at % 100,
    engagement_velocity_score: at % 4,
  }));
  const providers = new Set(rankable.slice(0, 50).map((signal) => signal.provider_id));
  const context = { followedProviderIds: providers, subscribedProviderIds: providers };
  return [
    { rule: "ranking 10,000 signals for a user", run: () => SignalRanker.rank(rankable, context) },
    { rule: "display status of 10,000 signals", run: () => many.map((signal) => deriveSignalDisplayStatus(signal)) },
    {
      rule: "sorting 10,000 signals by asset",
      run: () => sortSignals(rows as never[], { key: "asset", order: "asc" }),
    },
  ];
}

async function showWeightsAndRules(site: string): Promise<void> {
  console.log("\nScript that a page loads (gzip)");
  console.table(
    pageWeights(site)
      .sort((one, other) => other.total - one.total)
      .map(({ path, total, files, added }) => ({
        page: path,
        "first load (KB)": kilobytes(total),
        files,
        "added (KB)": kilobytes(added),
      })),
  );

  console.log("\nRules on large inputs");
  const rules: { rule: string; "median (ms)": number }[] = [];
  for (const { rule, run } of timeRules()) {
    const times: number[] = [];
    for (let round = 0; round < 20; round++) times.push(await timed(run));
    rules.push({ rule, "median (ms)": Number(median(times).toFixed(2)) });
  }
  console.table(rules);
}

/** `npm run bench -- dashboard explorer` times only these pages. */
const names = process.argv.slice(2);
const isWhole = names.length === 0;

const site = await prepareSampleSite();
if (isWhole) await showWeightsAndRules(site);
const stopSystem = await startSystem(site);
const browser = await openBrowser();
console.log(
  "\nPages on a slow phone, at the first and the second visit of a day, beside the same markup without script",
);
console.table(await timePages(browser, site, names));
if (isWhole) {
  console.log("\nA press on a link there, when the next page is in the cache");
  console.table(await timeNextPages(browser));

  console.log("\nFinding providers");
  console.table(await timeProviderReads(await browser.newPage(), median));
}
await browser.close();
await stopSystem();
