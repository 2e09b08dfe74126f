/*
 * Runs the helpers for reading and writing rows against a test backend, because what they deal
 * with is its behaviour: answers cut at a thousand rows, answers refused for their size, writes
 * that meet no row, and errors that need other words for people. The tests share one backend,
 * started before the first, and none deletes what it wrote. Counts therefore rest on filters that
 * find only a test's own rows.
 */
import { afterAll, beforeAll, expect, it, vi } from "vitest";
import { type TestBackend, testBackend } from "~/backend/testing/test-backend";
import { remedyOf } from "~/ui/remedy";
import {
  allByKey,
  allFromNewest,
  allRows,
  allRowsInLots,
  containing,
  countOf,
  firstRows,
  inLots,
  quoted,
  rowsOf,
  savedRow,
} from "./rows";

let backend: TestBackend;
beforeAll(async () => {
  backend = await testBackend();
});
afterAll(() => backend.stop());

it("reads past the thousand rows at which the service cuts every answer", async () => {
  // One row more than a single answer holds, so a helper that stops after the first answer misses
  // exactly one.
  const events = Array.from({ length: 1001 }, (_, at) => ({ metric_type: "test", metric_name: `event-${at}` }));
  await rowsOf(backend.service.from("system_analytics").insert(events));
  // A function rather than a query, since each part of a long read needs a request of its own.
  const read = () => backend.service.from("system_analytics").select("id").eq("metric_type", "test");

  expect(await rowsOf(read())).toHaveLength(1000);
  const all = await allRows<{ id: string }>((from, to) => read().order("id").range(from, to));
  // Counting different ids shows a lost row even if another one came twice in its place.
  expect(new Set(all.map(({ id }) => id)).size).toBe(1001);

  // The ids of an `in` filter travel in the request's address, so here it is the list that is too
  // long for one request, while the 950 rows would fit into one answer.
  const ids = all.slice(0, 950).map(({ id }) => id);
  expect(
    await inLots(ids, (some) => backend.service.from("system_analytics").select("id").in("id", some)),
  ).toHaveLength(950);
  // The opposite case: two values make a short list, but "test" alone has 1001 rows, so a lot has
  // to be read in several ranges, too.
  const ofTypes = await allRowsInLots<{ id: string }>(["test", "other"], (some, from, to) =>
    backend.service.from("system_analytics").select("id").in("metric_type", some).order("id").range(from, to),
  );
  expect(ofTypes).toHaveLength(1001);
  // This read brings neither an order nor a range; the helper gets the name of the key instead.
  const byKey = await allByKey("id", read);
  expect(new Set(byKey.map(({ id }) => id)).size).toBe(1001);
});

it("goes through a long table from its newest row, also where many came at once", async () => {
  // Rows 0 to 899 share one time, 900 to 1799 the next, and the last 500 a third. A cut after 1000
  // rows falls among rows of the same time, where going on from the time alone would skip or
  // repeat some.
  const payments = Array.from({ length: 2300 }, (_, at) => ({
    transaction_id: `long-${at}`,
    user_name: "A, (b)",
    amount: at,
    created_at: new Date(1.7e12 - Math.floor(at / 900) * 1000).toISOString(),
  }));
  await rowsOf(backend.service.from("payment_transactions").insert(payments));
  // The name holds a comma and a bracket, which have a meaning of their own in an `or` filter, so
  // the text has to be quoted. The second condition meets no payment of this test.
  const all = await allFromNewest<{ id: string; created_at: string; amount: number }>(() =>
    backend.service
      .from("payment_transactions")
      .select("id, created_at, amount")
      .or(`user_name.ilike.${quoted(containing("a, (B"))},transaction_id.eq.none`),
  );
  expect(new Set(all.map(({ amount }) => amount)).size).toBe(2300);
  expect(all.map(({ created_at }) => created_at)).toEqual(
    all
      .map(({ created_at }) => created_at)
      .sort()
      .reverse(),
  );
});

it("reads fewer rows at once where others have written so much that the backend refuses them", async () => {
  const people = await rowsOf(backend.service.from("profiles").select("user_id").limit(2));
  const [sender_id, recipient_id] = people.map(({ user_id }) => user_id);
  const messages = () => backend.service.from("direct_messages");
  const reply_to_id = crypto.randomUUID();
  // The sign takes four bytes in UTF-8, so this text has 80,000. Read along with 120 replies, it
  // comes to 9.6 million bytes.
  const long = { id: reply_to_id, sender_id, recipient_id, content: "📈".repeat(20_000) };
  await rowsOf(messages().insert(long));
  await rowsOf(messages().insert(Array(120).fill({ sender_id, recipient_id, content: "?", reply_to_id })));
  const read = () =>
    messages().select("id, reply_to:reply_to_id(content)").match({ sender_id, reply_to_id }).order("id");
  await expect(rowsOf(read())).rejects.toThrow("finds too much");
  // Fewer rows than asked for are a valid result here, whereas `allRows` has to go on until it has
  // all 120.
  expect(await firstRows(120, (most) => read().limit(most))).toHaveLength(12);
  expect(await allRows<{ id: string }>((from, to) => read().range(from, to))).toHaveLength(120);
});

it("takes a write that met no row for a failure", async () => {
  const stranger = await backend.signedInAs("follower@vornacle.test");
  const [signal] = await rowsOf(backend.service.from("signals").select("id").limit(1));
  const change = stranger.from("signals").update({ stop_loss: 1 }).eq("id", signal?.id).select("id").maybeSingle();
  // The same update without a `select` reports no error although it changed nothing. Only the
  // missing row in the answer gives the failure away.
  expect((await stranger.from("signals").update({ stop_loss: 1 }).eq("id", signal?.id)).error).toBeNull();
  await expect(savedRow(change, "Failed to save")).rejects.toThrow("Failed to save");
});

it("throws a refusal as an error that keeps its code", async () => {
  // "1" cannot be read as a uuid, which Postgres refuses with the code 22P02.
  const refusal = await rowsOf(backend.anon.from("profiles").select("*").eq("id", "1")).catch((error) => error);
  expect(refusal).toBeInstanceOf(Error);
  expect(refusal).toMatchObject({ message: expect.stringContaining("uuid"), code: "22P02" });
});

it("offers to load a page anew that asks for what an update has renamed", async () => {
  const said = vi.spyOn(console, "error").mockImplementation(() => {});
  const { service } = backend;
  // An unknown name is refused in different ways for a table, a column that is read, inserted or
  // updated, a related table and a function; each has to lead to the same remedy. The update's
  // random id matches no row, so the refusal is about the column alone.
  for (const answer of [
    service.from("former").select("*"),
    service.from("bookmarks").select("former"),
    service.from("bookmarks").insert({ former: 1 }),
    service.from("bookmarks").update({ former: 1 }).eq("id", crypto.randomUUID()),
    service.from("bookmarks").select("former(id)"),
    service.rpc("former"),
  ]) {
    const refusal = await rowsOf<unknown>(answer).catch((error) => error);
    expect(remedyOf(refusal)?.label).toBe("Load the page anew");
    expect(said.mock.lastCall?.join()).toContain("former");
  }
  said.mockRestore();
});

it("does not take a failed count for zero", async () => {
  // A `head` request gets an answer without a body, so the count has to fail even where the
  // backend can't say why.
  await expect(
    countOf(backend.anon.from("no_such_table").select("*", { head: true, count: "exact" })),
  ).rejects.toThrow();
});

it("finds typed text as it was typed, whatever it holds", async () => {
  // The names come in pairs that a careless pattern would mix up: an open % also finds "50 per
  // cent safe", and an open _ also finds the name with an x.
  const names = ['50% "safe", (really)', "50 per cent safe", "a_b\\c", "axb\\c", "a*b"];
  await rowsOf(backend.service.from("campaigns").insert(names.map((name) => ({ name }))));
  const found = async (text: string) => {
    const plain = await rowsOf(backend.service.from("campaigns").select("name").ilike("name", containing(text)));
    const filter = `name.ilike.${quoted(containing(text))},description.ilike.${quoted(containing(text))}`;
    const either = await rowsOf(backend.service.from("campaigns").select("name").or(filter));
    // The same text goes once through a filter of its own and once through an `or` string, where
    // commas, quotes and brackets could break it. Both ways have to find the same rows.
    expect(either).toEqual(plain);
    return plain.map(({ name }) => name);
  };
  expect(await found('% "safe", (')).toEqual([names[0]]);
  expect(await found("a_b\\")).toEqual([names[2]]);
  // PostgREST reads * as % in a pattern, so other names may be found as well; it is enough that
  // the typed one is among them.
  expect(await found("A*B")).toContain("a*b");
});

it("tells people how much fits when they have written more", async () => {
  const follower = await backend.signedInAs("follower@vornacle.test");
  // A random id belongs to no user, so the filter leaves out none of the rows that the follower
  // may change.
  const change = (row: object) => rowsOf(follower.from("profiles").update(row).neq("user_id", crypto.randomUUID()));
  // One character over the limit, as with the bio below.
  await expect(change({ full_name: "x".repeat(301) })).rejects.toThrow(
    "The full name is too long: up to 300 characters fit.",
  );
  await expect(change({ bio: "x".repeat(20_001) })).rejects.toThrow(
    "The bio is too long: up to 20,000 characters fit.",
  );
});

it("tells people that they miss a right, and developers which column it is about", async () => {
  const follower = await backend.signedInAs("follower@vornacle.test");
  const logged = vi.spyOn(console, "error").mockImplementation(() => {});
  const change = follower.from("profiles").update({ subscription_tier: "elite" }).neq("user_id", crypto.randomUUID());
  // The message is for the person, while the column's name stays in `cause` and goes to the
  // console.
  await expect(rowsOf(change.select("user_id"))).rejects.toMatchObject({
    message: "You don't have the right to change this.",
    code: "42501",
    cause: { message: "column subscription_tier may not be changed" },
  });
  expect(logged).toHaveBeenCalledWith("column subscription_tier may not be changed");
  logged.mockRestore();
});
