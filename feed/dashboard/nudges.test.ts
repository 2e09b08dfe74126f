/*
 * Tests both nudges against a test backend, by looking at the notifications they write. The code
 * under test gets `client`, signed in as the user of the test, while `backend.service` prepares
 * and reads the rows. One backend serves the whole file, and `beforeEach` clears just the two
 * kinds of notification. Journal entries and moved dates carry over, so the order of the tests
 * matters.
 */
import type { SupabaseClient } from "@supabase/supabase-js";
import { afterAll, afterEach, beforeAll, beforeEach, expect, it, vi } from "vitest";
import { providerId } from "~/backend/seed/providers";
import { sampleIds } from "~/backend/seed/sample-ids";
import { type TestBackend, testBackend } from "~/backend/testing/test-backend";
import { type Checklist, checkActivationNudge } from "./activation-nudge";
import { checkRetentionNudge } from "./retention-nudge";

let client: SupabaseClient;
// The function reads `client` at each call, so a test can sign in as someone else by assigning the
// variable, without mocking again.
vi.mock("~/core/backend/client", () => ({ getBackendClient: () => client }));

let backend: TestBackend;
beforeAll(async () => {
  backend = await testBackend();
});
afterAll(() => backend.stop());

const provider = { id: sampleIds.users.provider };
/**
 * Selects just the title and link, so that `toEqual` can compare whole rows without knowing ids or
 * times.
 */
const notices = async (type: string) => {
  const { data } = await backend.service.from("notifications").select("title, link").eq("type", type);
  return data;
};
/**
 * Returns a query that hasn't been sent yet, which lets `newestClosed` add its own conditions
 * before awaiting it.
 */
const ownSignals = () =>
  backend.service.from("signals").select("id, status").eq("provider_id", providerId("northline"));
const newestClosed = async () =>
  (await ownSignals().eq("status", "closed").order("created_at", { ascending: false }).limit(1)).data?.[0]?.id;

beforeEach(async () => {
  client = await backend.signedInAs("provider@vornacle.test");
  await backend.service.from("notifications").delete().in("type", ["retention", "activation"]);
});
afterEach(() => vi.restoreAllMocks());

it("asks once a day for a review of the last trade, however often it looks", async () => {
  // Both checks start before either has finished. One that merely looked for an earlier notice
  // before writing could then write two.
  await Promise.all([checkRetentionNudge(provider), checkRetentionNudge(provider)]);
  await checkRetentionNudge(provider);
  const review = { title: "Review your last trade", link: `/signals/${await newestClosed()}` };
  expect(await notices("retention")).toEqual([review]);
});

it("misses a plan only when the last trade was reviewed and nothing came for two days", async () => {
  const trade = { user_id: provider.id, signal_id: await newestClosed(), status: "closed" };
  // Without `throwOnError` a refused insert would go unnoticed, because the client reports errors
  // in its result.
  await client
    .from("trade_journal")
    .insert({ ...trade, asset: "EUR/USD", direction: "long", entry_price: 1.1 })
    .throwOnError();
  await checkRetentionNudge(provider);
  expect(await notices("retention")).toEqual([]);

  // Moves all signals back equally, so the newest closed one stays the same and still counts as
  // reviewed. 50 hours is just past the two days.
  await backend.db.service((sql) => sql("update signals set created_at = created_at - interval '50 hours'"));
  await checkRetentionNudge(provider);
  expect(await notices("retention")).toEqual([{ title: "You missed your trading plan today", link: "/signals" }]);
});

it("leaves in peace who publishes nothing", async () => {
  client = await backend.signedInAs("follower@vornacle.test");
  await checkRetentionNudge({ id: sampleIds.users.follower });
  await checkRetentionNudge(null);
  expect(await notices("retention")).toEqual([]);
});

it.each(["notifications", "providers", "trade_journal"])("writes nothing when %s can't be read", async (table) => {
  const complain = vi.spyOn(console, "error").mockImplementation(() => {});
  // Kept before the spy replaces `from`, and bound because the method needs its client as `this`.
  // The spy redirects a single table, so the other reads still work.
  const real = client.from.bind(client);
  vi.spyOn(client, "from").mockImplementation((name: string) => real(name === table ? "no_such_table" : name) as never);
  await checkRetentionNudge(provider);
  expect(complain).toHaveBeenCalledWith("Retention notification check failed:", expect.any(Error));
  expect(await notices("retention")).toEqual([]);
});

const step = (id: Checklist["steps"][number]["id"], completed: boolean) => ({
  id,
  completed,
  href: "/signals" as const,
});
/**
 * The first step is done, which makes "set_stop_loss" the first open one; the case below expects
 * its title.
 */
const halfway: Checklist = {
  steps: [step("create_signal", true), step("set_stop_loss", false), step("track_outcome", false)],
  isActivated: false,
  loading: false,
};

it.each([
  [halfway, [{ title: "Define your risk", link: "/signals" }]],
  [{ ...halfway, loading: true }, []],
  [{ ...halfway, error: new Error("busy") }, []],
  [{ ...halfway, steps: [step("create_signal", true)], isActivated: true }, []],
])("reminds of the first open step", async (checklist, written) => {
  // Called twice, so that the single expected row also proves there is no repeat.
  await checkActivationNudge(provider, checklist);
  await checkActivationNudge(provider, checklist);
  expect(await notices("activation")).toEqual(written);
});
