import { inspect } from "node:util";
import type { SupabaseClient } from "@supabase/supabase-js";
import { afterAll, beforeAll, describe, expect, it } from "vitest";
import { type TestBackend, testBackend } from "../../testing/test-backend";
import { serveFixture } from "./small-server";

let server: Awaited<ReturnType<typeof serveFixture>>;
let anon: SupabaseClient;

beforeAll(async () => {
  server = await serveFixture();
  anon = server.anon;
});
afterAll(() => server.stop());

const ids = (query: PromiseLike<{ data: unknown; error: unknown }>) =>
  Promise.resolve(query).then(({ data, error }) => error ?? (data as { id: number }[]).map(({ id }) => id));

/** A value for `or()`, escaped as pages must do it. */
const inQuotes = (value: string) => `"${value.replace(/[\\"]/g, "\\$&")}"`;
const odd = 'say "hi", (100%)';

describe("selects", () => {
  type Ask = (from: SupabaseClient["from"]) => PromiseLike<{ data: unknown; error: unknown }>;
  it.each<[string, Ask, unknown]>([
    [
      "all columns, the private one empty",
      (from) => from("desks").select().eq("id", 1),
      [{ id: 1, name: "North", secret: null, 'odd "name", (x)': "a,b" }],
    ],
    [
      "a row above under another name, and its own single row",
      (from) => from("ideas").select("idea:id, desk:desks!desk_id(name, badges(label))").lt("id", 4).gte("id", 2),
      [
        { idea: 2, desk: { name: "North", badges: { label: "gold" } } },
        { idea: 3, desk: { name: "South", badges: null } },
      ],
    ],
    [
      "rows below, filtered, ordered and cut",
      (from) =>
        from("desks")
          .select("name, ideas!ideas_desk_id_fkey(id)")
          .gt("ideas.price", 1)
          .order("id", { referencedTable: "ideas", ascending: false })
          .limit(1, { referencedTable: "ideas" })
          .order("id"),
      [
        { name: "North", ideas: [{ id: 2 }] },
        { name: "South", ideas: [{ id: 4 }] },
        { name: "Empty", ideas: [] },
      ],
    ],
    [
      "counts of rows below",
      (from) => from("desks").select("id, ideas!desk_id(count)").order("name"),
      [
        { id: 3, ideas: [{ count: 0 }] },
        { id: 1, ideas: [{ count: 2 }] },
        { id: 2, ideas: [{ count: 2 }] },
      ],
    ],
    [
      "only rows that have an embedded one, by a filter two levels down",
      (from) =>
        from("ideas").select("id, d:desks!desk_id!inner(b:badges!inner(label))").eq("d.b.label", "gold").order("id"),
      [
        { id: 1, d: { b: { label: "gold" } } },
        { id: 2, d: { b: { label: "gold" } } },
      ],
    ],
    [
      "a table that points to itself, both ways",
      (from) => from("ideas").select("id, above:follows(id), below:ideas!follows(id)").eq("id", 2),
      [{ id: 2, above: { id: 1 }, below: [{ id: 4 }] }],
    ],
    [
      "either-or on embedded rows",
      (from) =>
        from("desks")
          .select("id, ideas!desk_id(id)")
          .or("price.eq.10,and(pair.like.BTC*,price.is.null)", { referencedTable: "ideas" })
          .eq("id", 2),
      [{ id: 2, ideas: [{ id: 3 }, { id: 4 }] }],
    ],
    ["one row", (from) => from("badges").select("label").single(), { label: "gold" }],
    ["no row where one may be missing", (from) => from("badges").select().eq("label", "tin").maybeSingle(), null],
  ])("gives %s", async (_, ask, expected) => {
    const { data, error } = await ask((table: string) => anon.from(table));
    expect(error).toBeNull();
    expect(data).toEqual(expected);
  });

  const allIdeas = () => anon.from("ideas").select("id").order("id");
  type Filter = (ideas: ReturnType<typeof allIdeas>) => unknown;
  it.each<[string, Filter, number[]]>([
    ["neq", (ideas) => ideas.neq("price", 1.5), [2, 4]],
    ["two on one column", (ideas) => ideas.gte("price", 1.5).lte("price", 2.25), [1, 2]],
    ["is and not is", (ideas) => ideas.is("price", null).not("follows", "is", null), [3]],
    ["contains", (ideas) => ideas.contains("tags", ["forex"]), [1]],
    ["contains in JSON", (ideas) => ideas.contains("details", { risk: 1 }), [1]],
    ["contained by", (ideas) => ideas.containedBy("tags", ["odd", "crypto"]), [2, 3, 4]],
    ["overlaps", (ideas) => ideas.overlaps("tags", ["major", "crypto"]), [1, 3]],
    ["a generated column", (ideas) => ideas.eq("doubled", 3), [1]],
    ["quotes, commas and brackets", (ideas) => ideas.eq("pair", odd), [2]],
    ["the same within a list", (ideas) => ideas.in("pair", ["BTC_USD", "a,b(c)", "null"]), [3, 4]],
    ["an empty list", (ideas) => ideas.in("id", []), []],
    ["not in a list", (ideas) => ideas.not("pair", "in", '(null,"BTC_USD")'), [1, 2]],
    ["the same within or()", (ideas) => ideas.or(`pair.eq.${inQuotes(odd)},id.in.(4,9)`), [2, 4]],
    ["an array with a quote in it", (ideas) => ideas.or('tags.cs.{a\\"b,c},id.eq.1'), [1]],
    ["an array within or()", (ideas) => ideas.or("tags.cs.{forex,major},not.and(id.gt.1,id.lt.9)"), [1]],
    ["a pattern", (ideas) => ideas.ilike("pair", "%usd"), [1, 3]],
    ["an escaped per cent sign", (ideas) => ideas.like("pair", "%\\%)"), [2]],
    ["an escaped underscore", (ideas) => ideas.like("pair", "%\\_%"), [3]],
    ["SQL in a value", (ideas) => ideas.or(`pair.eq.${inQuotes("' or true --")}`), []],
  ])("filters by %s", async (_, filter, expected) => {
    const ideas = allIdeas();
    filter(ideas);
    expect(await ids(ideas)).toEqual(expected);
  });

  it("puts empty values where the page wants them", async () => {
    const by = (nullsFirst?: boolean) =>
      ids(anon.from("ideas").select("id").order("price", { ascending: false, nullsFirst }));
    expect(await by()).toEqual([3, 4, 2, 1]);
    expect(await by(false)).toEqual([4, 2, 1, 3]);
  });

  it("counts all rows that the filters meet, and cuts long replies at 1000 rows", async () => {
    const many = (head = false) => anon.from("many").select("id", { count: "exact", head });
    expect(await many()).toMatchObject({ count: 1001, data: { length: 1000 } });
    expect(await many().order("id").range(999, 1500)).toMatchObject({
      count: 1001,
      data: [{ id: 1000 }, { id: 1001 }],
    });
    expect(await many(true).gt("id", 1)).toMatchObject({ count: 1000, data: null });
  });
});

describe("writes", () => {
  const desk = { id: 9, name: "New", secret: "hidden" };

  it("hands rows back from the read side, in their order, with defaults and generated columns", async () => {
    const { data: made } = await anon.from("desks").insert(desk).select("name, secret").single();
    expect(made).toEqual({ name: "New", secret: null });
    const rows = [
      { id: 60, price: 2, desk_id: 9 },
      { id: 50, price: 3, desk_id: 9 },
    ];
    const { data } = await server.service.from("ideas").insert(rows).select("id, pair, doubled, desks!desk_id(name)");
    expect(data).toEqual([
      { id: 60, pair: "EUR/USD", doubled: 4, desks: { name: "New" } },
      { id: 50, pair: "EUR/USD", doubled: 6, desks: { name: "New" } },
    ]);
  });

  it("keeps odd names and values as they are", async () => {
    const row = { id: 8, name: "'; drop table ideas; --", 'odd "name", (x)': '\\ " , ( % é 日' };
    expect((await anon.from("desks").insert(row).select().single()).data).toEqual({ ...row, secret: null });
    const tags = ["a,b", 'c"d', "{}", "null", ""];
    expect((await anon.from("ideas").insert({ tags }).select("tags").single()).data).toEqual({ tags });
  });

  it("updates the row of a conflict, or leaves it", async () => {
    const badges = anon.from("badges");
    await badges.upsert({ desk_id: 2, label: "silver" });
    expect((await badges.upsert({ desk_id: 2, label: "bronze" }).select()).data).toEqual([
      { desk_id: 2, label: "bronze" },
    ]);
    const kept = badges.upsert({ desk_id: 2, label: "tin" }, { onConflict: "desk_id", ignoreDuplicates: true });
    expect((await kept.select()).data).toEqual([]);
    expect((await badges.select("label").eq("desk_id", 2).single()).data).toEqual({ label: "bronze" });
  });

  it("updates and deletes what the filters meet, and says how many", async () => {
    await server.service.from("ideas").insert([{ id: 70 }, { id: 71 }]);
    const chosen = anon.from("ideas").update({ pair: "XAU/USD" }, { count: "exact" }).in("id", [70, 71]);
    expect(await chosen).toMatchObject({ count: 2, data: null, error: null });
    // The filter no longer fits the changed row, which comes back all the same.
    const renamed = anon.from("ideas").update({ pair: "XAG/USD" }).eq("pair", "XAU/USD").eq("id", 70);
    expect((await renamed.select("id, pair")).data).toEqual([{ id: 70, pair: "XAG/USD" }]);
    const gone = anon.from("ideas").delete().gte("id", 70).lt("id", 80).select("id, pair").order("id");
    expect((await gone).data).toEqual([
      { id: 70, pair: "XAG/USD" },
      { id: 71, pair: "XAU/USD" },
    ]);
    expect(await ids(anon.from("ideas").select("id").in("id", [70, 71]))).toEqual([]);
  });

  it("meets no row by a column that is hidden from the caller", async () => {
    const rename = (column: string, value: string) =>
      anon.from("desks").update({ name: "South" }, { count: "exact" }).eq(column, value);
    expect(await rename("secret", "s")).toMatchObject({ count: 0, error: null });
    expect(await rename("name", "South")).toMatchObject({ count: 1, error: null });
  });

  it("tells a write that met no row only to who asks for the row", async () => {
    const missed = () => anon.from("ideas").update({ price: 1 }).eq("id", 999);
    expect(await missed()).toMatchObject({ status: 204, error: null });
    expect(await missed().select()).toMatchObject({ data: [], error: null });
    expect(await missed().select().single()).toMatchObject({ status: 406, error: { code: "PGRST116" } });
  });

  it("undoes a write that had to meet one row and met several", async () => {
    const { error } = await anon.from("ideas").delete().in("id", [1, 2, 3, 4]).select().single();
    expect(error?.code).toBe("PGRST116");
    expect(await ids(anon.from("ideas").select("id").lt("id", 5).order("id"))).toEqual([1, 2, 3, 4]);
  });

  it("lets visitors write what they may not read", async () => {
    const tickets = anon.from("tickets");
    expect(await tickets.insert({ message: "Help" })).toMatchObject({ status: 201, error: null });
    expect(await tickets.insert({ message: "Help" }, { count: "exact" })).toMatchObject({ count: 1, error: null });
    expect(await tickets.insert({ message: "Help" }).select()).toMatchObject({ status: 401, error: { code: "42501" } });
    expect((await server.service.from("tickets").select()).data).toHaveLength(2);
  });
});

it.each<[status: number, code: string | null, ask: (from: SupabaseClient["from"]) => PromiseLike<unknown>]>([
  [400, "22P02", (from) => from("ideas").select().eq("id", "one")],
  [400, "42703", (from) => from("ideas").select("id, nothing")],
  [400, "42703", (from) => from("ideas").select().eq("id = 1 or true --", 1)],
  [400, "42703", (from) => from("ideas").select().order("nothing")],
  [400, "42703", (from) => from("ideas").insert({ nothing: 1 })],
  [400, "23502", (from) => from("badges").insert({ desk_id: 3 })],
  [400, "23514", (from) => from("ideas").insert({ price: -1 })],
  [400, "22P05", (from) => from("ideas").insert({ pair: "\0" })],
  [400, null, (from) => from("ideas").select().eq("pair", "\0")],
  [400, "21000", (from) => from("ideas").delete()],
  [400, "21000", (from) => from("ideas").update({ price: 1 }).select("id, desks!desk_id(id)").eq("desks.id", 1)],
  [400, "PGRST100", (from) => from("ideas").select().or("id.eq.1,(")],
  [400, "PGRST100", (from) => from("ideas").select().filter("id", "= 1 or 1 =", 1)],
  [400, "PGRST100", (from) => from("ideas").select("id::text")],
  [400, "PGRST100", (from) => from("ideas").select(`${"desks(ideas(".repeat(3)}id${"))".repeat(3)}`)],
  [400, "PGRST100", (from) => from("desks").select(Array(31).fill("badges(label)").join())],
  [400, "PGRST100", (from) => from("ideas").select(Array(201).fill("id").join())],
  [400, "PGRST100", (from) => from("ideas").select().like("pair", "%_".repeat(900))],
  [
    400,
    "PGRST100",
    (from) =>
      from("ideas")
        .select()
        .or(`${"and(".repeat(3000)}id.eq.1${")".repeat(3000)}`),
  ],
  [400, "PGRST108", (from) => from("ideas").select().eq("desks.id", 1)],
  [400, "PGRST100", (from) => from("ideas").select("desks!desk_id(ideas!desk_id(id))")],
  [400, "PGRST200", (from) => from("ideas").select("badges(label)")],
  [400, "PGRST201", (from) => from("ideas").select("desks(name)")],
  [401, "42501", (from) => from("tickets").insert({ message: "refused" })],
  [404, "PGRST205", (from) => from("pg_class").select()],
  [404, "PGRST205", (from) => from("constructor").select()],
  [406, "PGRST116", (from) => from("ideas").select().in("id", [1, 2]).single()],
  [409, "23505", (from) => from("desks").insert({ id: 1, name: "x" })],
  [409, "23503", (from) => from("badges").insert({ desk_id: 99, label: "x" })],
])("answers %s and %s to %s", async (status, code, ask) => {
  expect(await ask((table: string) => anon.from(table))).toMatchObject({ status, error: { code }, data: null });
});

it("stops a read that would keep everybody waiting", async () => {
  const long = "insert into ideas (id, pair) select id, repeat('a', 100000) from generate_series(1000, 1030) id";
  await server.db.service((sql) => sql(long));
  // Compared at each letter anew.
  const slow = Array.from({ length: 20 }, (_, at) => `pair.like.*${"a".repeat(1000 + at)}b*`).join();
  expect(await anon.from("ideas").select("id").or(slow)).toMatchObject({ status: 400, error: { code: "54000" } });
  await anon.from("ideas").delete().gte("id", 1000).throwOnError();
});

it("refuses a value that would exhaust the database, and goes on", async () => {
  const nested = "[".repeat(20_000) + "]".repeat(20_000);
  const body = `{"id":900,"details":${nested}}`;
  expect((await fetch(`${server.url}/rest/v1/ideas`, { method: "POST", body })).status).toBe(400);
  expect(await anon.from("ideas").select().filter("details", "cs", nested.slice(15_000, 25_000))).toMatchObject({
    status: 400,
  });
  const flat = { id: 901, pair: "[".repeat(2000) };
  expect(await anon.from("ideas").insert(flat).select("id, pair").single()).toMatchObject({ data: flat });
});

it("prints no value of a failed statement, but tells them to who sent them", async () => {
  const failed = server.db.service((sql) =>
    sql("insert into auth.users (email, encrypted_password) values ('UPPER@vornacle.test', $1)", ["the hash"]),
  );
  const error = await failed.catch((reason) => reason);
  expect(inspect(error)).toContain("insert into auth.users");
  expect(inspect(error)).not.toContain("the hash");
  expect(error.detail).toContain("the hash");
});

describe("callers and procedures", () => {
  let backend: TestBackend;
  beforeAll(async () => {
    backend = await testBackend();
  });
  afterAll(() => backend.stop());

  it("tells nobody about an address that is on the list of readers already", async () => {
    const pro = await backend.signedInAs("pro@vornacle.test");
    const admin = await backend.signedInAs("admin@vornacle.test");
    const email = "reader@vornacle.test";
    for (const who of [backend.anon, pro]) {
      const list = who.from("email_subscribers");
      expect(await list.upsert({ email }, { onConflict: "email" })).toMatchObject({ error: null });
      expect((await list.upsert({ email }, { onConflict: "email" }).select()).data).toEqual([]);
    }
    const read = await admin.from("email_subscribers").select("email").eq("email", email);
    expect(read.data).toEqual([{ email }]);
  });

  it("refuses an ended session and a forged token", async () => {
    const follower = await backend.signedInAs("follower@vornacle.test");
    const settings = () => follower.from("platform_settings").select("key").limit(1);
    expect((await settings()).status).toBe(200);
    await backend.db.service((sql) => sql("delete from auth.sessions"));
    expect((await settings()).status).toBe(401);
    const headers = { authorization: "Bearer a.b.c" };
    expect((await fetch(`${backend.url}/rest/v1/platform_settings`, { headers })).status).toBe(401);
  });

  it("ends the sessions of somebody who is banned", async () => {
    const follower = await backend.signedInAs("follower@vornacle.test");
    const mine = () => follower.from("feed_preferences").select("user_id").single();
    const { data: me } = await mine();
    await backend.service.from("user_bans").insert({ ...me, reason: "Spam", ban_type: "permanent" });
    expect((await mine()).status).toBe(401);
  });

  it.each<[name: string, args: object, expected: object]>([
    ["check_username_availability", { proposed: "Admin" }, { status: 200, data: "reserved" }],
    [
      "get_my_module_access",
      {},
      { status: 200, data: expect.arrayContaining([expect.objectContaining({ module: "kyc" })]) },
    ],
    ["signal_current_prices", { p_symbols: ['no, "such'] }, { status: 200, data: [] }],
    [
      "log_analytics_event",
      { _metric_type: "test", _metric_name: "x", _metric_value: 1.5, _metadata: { a: [1] } },
      { status: 204, data: null },
    ],
    ["join_chat_group_by_invite", { _code: "none" }, { status: 400, error: { code: "P0001" } }],
    ["check_username_availability", { wrong: "Admin" }, { status: 404, error: { code: "PGRST202" } }],
    ["may", { module: "users", wanted: "edit" }, { status: 404, error: { code: "PGRST202" } }],
  ])("calls %s with %o", async (name, args, expected) => {
    const admin = await backend.signedInAs("admin@vornacle.test");
    expect(await admin.rpc(name, args)).toMatchObject(expected);
  });

  it("sums the ledger for those to whom its rows are open", async () => {
    const ledger = { _tables: ["payment_transactions"], _statuses: ["failed"], _method: "crypto" };
    const follower = await backend.signedInAs("follower@vornacle.test");
    expect((await follower.rpc("sum_money", ledger)).data).toEqual([]);
    const admin = await backend.signedInAs("admin@vornacle.test");
    const { data: failed } = await admin
      .from("payment_transactions")
      .select("amount")
      .match({ status: "failed", payment_method: "crypto" });
    const amount = failed?.reduce((total, row) => total + row.amount, 0);
    const { data: sums } = await admin.rpc("sum_money", ledger);
    expect(sums).toMatchObject([{ status: "failed", entries: failed?.length, amount }]);
  });
});
