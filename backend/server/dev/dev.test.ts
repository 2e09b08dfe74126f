import { once } from "node:events";
import { get } from "node:http";
import { afterAll, beforeAll, expect, it } from "vitest";
import { type TestBackend, testBackend } from "../../testing/test-backend";
import { catchUp } from "./seed-copy";

let backend: TestBackend;
beforeAll(async () => {
  backend = await testBackend();
});
afterAll(() => backend.stop());

const post = (call: string, body?: object) =>
  fetch(`${backend.url}/_dev/${call}`, { method: "POST", body: JSON.stringify(body) });

/** A digest of each table that the changes below reach. */
const digests = () =>
  backend.db.service(async (sql) => {
    const found: Record<string, string> = {};
    for (const table of ["auth.users", "providers", "signals", "provider_followers", "profiles", "user_roles"]) {
      const [row] = await sql(`select md5(string_agg(t::text, '|' order by t::text)) as digest from ${table} t`);
      found[table] = row?.digest;
    }
    return found;
  });

it("brings the sample data back, also what fell with a deleted account", async () => {
  const before = await digests();
  await backend.service.from("signals").update({ status: "cancelled" }).eq("status", "active").throwOnError();
  await backend.db.service((sql) =>
    sql("delete from auth.users where email in ('provider@vornacle.test', 'follower@vornacle.test')"),
  );
  expect(await digests()).not.toEqual(before);
  expect((await post("reset")).status).toBe(200);
  expect(await digests()).toEqual(before);
  const { error } = await backend.service.from("feed_preferences").upsert({ user_id: crypto.randomUUID() });
  expect(error?.code).toBe("23503"); // the rules between tables hold again
});

it("moves the sample data on with the days, and nothing that people added", async () => {
  const { service: rows, db } = backend;
  const { data: sample } = await rows.from("signals").select("id, created_at").limit(1).single().throwOnError();
  const { data: added } = await rows.from("campaigns").insert({ name: "New" }).select("id, created_at").single();
  await db.run("update seed.age set made_at = made_at - interval '3 days 5 hours'");
  await catchUp(db);
  await catchUp(db);
  const { data: moved } = await rows.from("signals").select("created_at").eq("id", sample.id).single().throwOnError();
  expect(Date.parse(moved.created_at) - Date.parse(sample.created_at)).toBe(3 * 86_400_000);
  expect((await rows.from("campaigns").select("id, created_at").eq("id", added?.id).single()).data).toEqual(added);
  await post("reset");
  expect((await rows.from("signals").select("created_at").eq("id", sample.id).single()).data).toEqual(moved);
});

it("sets a price", async () => {
  const answer = await post("price", { symbol: "EUR/USD", price: 1.2345 });
  expect(answer.status).toBe(200);
  expect(answer.headers.has("access-control-allow-origin")).toBe(false);
  const follower = await backend.signedInAs("follower@vornacle.test");
  const { data } = await follower.rpc("signal_current_prices", { p_symbols: ["EUR/USD"] });
  expect(data).toMatchObject([{ asset: "EUR/USD", current_price: 1.2345 }]);
  expect((await post("price", { symbol: "EUR/USD", price: "high" })).status).toBe(400);
});

it("answers nobody who comes by way of another machine or name, and nobody at all where the site is for others", async () => {
  const outbox = async (headers: Record<string, string>, { port } = new URL(backend.url)) => {
    const request = get({ port, path: "/_dev/outbox", headers: { host: `localhost:${port}`, ...headers } });
    const [answer] = await once(request, "response");
    answer.resume();
    return answer.statusCode;
  };
  expect(await outbox({})).toBe(200);
  expect(await outbox({ host: "evil.test" })).toBe(403);
  expect(await outbox({ "x-forwarded-for": "203.0.113.9" })).toBe(403);
  for (const settings of [
    { databaseUrl: "postgres://localhost/market" },
    { siteOrigin: "https://vornacle.test" },
    { publicUrl: "https://backend.vornacle.test" },
  ]) {
    const forOthers = await testBackend(settings);
    expect(await outbox({}, new URL(forOthers.url))).toBe(404);
    // Text messages go nowhere but to the outbox.
    const { error } = await forOthers.anon.auth.signInWithOtp({ phone: "+15550001111" });
    expect(error?.message).toContain("We can't send text messages yet");
    await forOthers.stop();
  }
});

it("answers no page of another site", async () => {
  const reset = (origin: string) => fetch(`${backend.url}/_dev/reset`, { method: "POST", headers: { origin } });
  expect((await reset("http://evil.test")).status).toBe(403);
  expect((await reset("null")).status).toBe(403);
  expect((await reset(backend.origin)).status).toBe(200);
});

it("lists the mails to one address, newest first, each with its link", async () => {
  const recipient = "new+1@vornacle.test";
  await backend.db.service(async (sql) => {
    await sql(
      "insert into auth.outbox (recipient, kind, link, at) values ($1, 'signup', 'http://a', now() - interval '1 hour')",
      [recipient],
    );
    await sql("insert into auth.outbox (recipient, kind, link) values ('other@vornacle.test', 'signup', 'http://b')");
    await sql(`insert into email_queue (recipient, template, payload) values ($1, 'welcome', '{"link": "http://c"}')`, [
      recipient,
    ]);
  });
  const mails = await (await fetch(`${backend.url}/_dev/outbox?to=${encodeURIComponent(recipient)}`)).json();
  expect(mails).toMatchObject([
    { recipient, kind: "welcome", link: "http://c" },
    { recipient, kind: "signup", link: "http://a" },
  ]);
});
