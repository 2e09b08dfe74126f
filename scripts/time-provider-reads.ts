/*
 * Measures the backend's answers to the provider reads that the marketplace page really sends. The
 * page is used once to record the addresses of these requests, which are then sent straight to a
 * separate test backend, so the browser adds nothing to the times. That backend is measured with
 * 30 providers, filled up, and measured again with 1,000.
 */
import type { Page } from "playwright-core";
import { testBackend } from "../backend/testing/test-backend";
import { testAddresses } from "../e2e/addresses";

const rounds = 20;

/** The requests that a visitor's browser sends when it looks for providers. */
async function providerReads(page: Page) {
  // Waiting begins before the action, since a request that is sent at once would otherwise be
  // missed. The origin is cut off, so that the path can be put behind the address of another
  // backend.
  const readAfter = async (action: () => Promise<unknown>) => {
    const [request] = await Promise.all([page.waitForRequest(/\/rest\/v1\/providers/), action()]);
    const { pathname, search } = new URL(request.url());
    return pathname + search;
  };
  // The order matters: the search box and the tab exist only once the first read has opened the
  // page.
  return {
    list: await readAfter(() => page.goto(`${testAddresses.site}/marketplace/`)),
    search: await readAfter(() => page.getByRole("textbox", { name: "Search providers" }).fill("der 1")),
    leaderboard: await readAfter(() => page.getByRole("tab", { name: "Leaderboard" }).click()),
  };
}

/**
 * `$1` is the number of users to add, each with one provider. Random addresses keep the emails of
 * a later call different from those of an earlier one.
 */
const addProviders = `
  with people as (
    insert into auth.users (email, email_confirmed_at)
    select 'many-' || gen_random_uuid() || '@vornacle.test', now() from generate_series(1, $1) returning id
  )
  insert into providers (user_id, name, description, win_rate, performance_score, total_signals, followers_count)
  select id, 'Trader ' || row_number() over (), repeat('Majors in the London session. ', 5),
    round((random() * 100)::numeric, 2), round((random() * 100)::numeric, 2), random() * 500, random() * 10000
  from people`;

/** Times how long the backend takes for each of these reads with few and with many providers, in milliseconds. */
export async function timeProviderReads(page: Page, median: (values: number[]) => number) {
  const reads = Object.entries(await providerReads(page));
  const backend = await testBackend();
  const timesWith = async (wanted: number) => {
    await backend.db.service(async (sql) => {
      // Only the difference is added: with 12 providers there, a wanted 30 adds 18.
      const [known] = await sql("select count(*)::int as count from providers");
      await sql(addProviders, [`${wanted - Number(known?.count)}`]);
    });
    const medians: number[] = [];
    for (const [, address] of reads) {
      const times: number[] = [];
      for (let round = 0; round < rounds; round++) {
        const began = performance.now();
        const answer = await fetch(backend.url + address, { headers: { apikey: backend.keys.anon } });
        // The body is read before the clock stops, so its transfer counts as well.
        const rows = await answer.json();
        // An error or an empty list could come back quickly and pass for a good time, so it ends
        // the measurement.
        if (!answer.ok || rows.length === 0) throw new Error(`No providers at ${address}`);
        times.push(performance.now() - began);
      }
      medians.push(Number(median(times).toFixed(1)));
    }
    return medians;
  };
  // The small number has to come first, since providers are only ever added.
  const few = await timesWith(30);
  const many = await timesWith(1000);
  await backend.stop();
  return reads.map(([read], at) => ({ read, "30 providers (ms)": few[at], "1,000 providers (ms)": many[at] }));
}
