/*
 * Starts one real backend and talks to its socket as open pages do, mostly through the Supabase
 * client and in two tests through bare sockets. A test opens pages, joins their channels, writes
 * rows or sends messages, and then waits until the lists filled by the callbacks hold what it
 * expects. The order counts: a channel must be joined before the write that it is to hear of. All
 * tests share the backend, its rows and the sample accounts, and only the channels are closed in
 * between, so a spy on the backend has to be restored before the next test relies on it.
 */
import { once } from "node:events";
import { createClient, type RealtimeChannel, type SupabaseClient } from "@supabase/supabase-js";
import { afterAll, afterEach, beforeAll, expect, it, vi } from "vitest";
import { WebSocket } from "ws";
import { type TestBackend, testBackend } from "../../testing/test-backend";

let backend: TestBackend;
/**
 * User ids by the part of the e-mail before the @, so that ids.pro is the id of the account "pro".
 */
const ids: Record<string, string> = {};
/**
 * Pages whose channels are still to be closed; a page made without pageOf has to be added by hand.
 */
const open: SupabaseClient[] = [];

beforeAll(async () => {
  backend = await testBackend();
  const { data } = await backend.service.from("profiles").select("email, user_id").like("email", "%@vornacle.test");
  for (const { email, user_id } of data ?? []) ids[email.split("@")[0]] = user_id;
});
afterAll(() => backend.stop());
afterEach(async () => {
  // splice(0) hands the pages over and empties the list in one step, so that no page is closed
  // again after the next test.
  for (const page of open.splice(0)) await page.removeAllChannels();
});

/** A page of one of the sample accounts, with a socket of its own. */
async function pageOf(name: string): Promise<SupabaseClient> {
  const page = await backend.signedInAs(`${name}@vornacle.test`);
  // The socket must know the user's token before a channel joins, or the join would go out without
  // it.
  await page.realtime.setAuth();
  open.push(page);
  return page;
}

/**
 * Resolves with the first state that the client reports, which can be an error as well as
 * "SUBSCRIBED". Later states change nothing, since a promise settles once.
 */
const join = (channel: RealtimeChannel): Promise<string> => new Promise((resolve) => channel.subscribe(resolve));

/** Notes what the page hears of a table's changes, such as "DELETE <id>". */
async function follow(page: SupabaseClient, table: string, filter?: string): Promise<string[]> {
  const heard: string[] = [];
  // Without a filter the spread adds nothing, so the wish has no filter key at all.
  const wish = { event: "*", schema: "public", table, ...(filter && { filter }) } as const;
  const channel = page.channel(`${table}-${filter}`).on("postgres_changes", wish, ({ eventType, new: row, old }) => {
    // A deletion comes with an empty new row, so its id is taken from the old one.
    heard.push(`${eventType} ${"id" in row ? row.id : "id" in old && old.id}`);
  });
  // Waiting here lets callers write right after follow without losing the change.
  expect(await join(channel)).toBe("SUBSCRIBED");
  return heard;
}

async function write(from: SupabaseClient, sender: string, recipient: string): Promise<string> {
  const message = { sender_id: ids[sender], recipient_id: ids[recipient], content: "Hello" };
  const { data } = await from.from("direct_messages").insert(message).select("id").single().throwOnError();
  return data.id;
}

it("tells a change to those who may read the row, also when it is gone", async () => {
  const warned = vi.spyOn(console, "warn").mockImplementation(() => {});
  const [trader, pro, elite] = [await pageOf("trader"), await pageOf("pro"), await pageOf("elite")];
  const forTrader = await follow(trader, "direct_messages");
  // Only what is sent to pro fits this filter, so pro's own answer to the trader must be missing
  // from the list below.
  const forPro = await follow(pro, "direct_messages", `recipient_id=eq.${ids.pro}`);
  const forElite = await follow(elite, "direct_messages");
  // pageOf didn't make this client, so it is listed here to have its channel closed too.
  open.push(backend.anon);
  const forVisitor = await follow(backend.anon, "direct_messages");
  expect(warned).toHaveBeenCalledOnce(); // a page that opens its channel too early would wait in vain
  warned.mockRestore();

  const first = await write(trader, "trader", "pro");
  const answer = await write(pro, "pro", "trader");
  await vi.waitFor(() => expect(forTrader).toEqual([`INSERT ${first}`, `INSERT ${answer}`]));
  await backend.service.from("direct_messages").delete().eq("id", first).throwOnError();
  // Serves as a marker: it is written after the other messages and the deletion. Once elite has
  // heard it as the first and only entry, the earlier changes were withheld and are not just late.
  const last = await write(elite, "elite", "trader");
  await vi.waitFor(() => expect(forElite).toEqual([`INSERT ${last}`]));

  await vi.waitFor(() => expect(forTrader.slice(2)).toEqual([`DELETE ${first}`, `INSERT ${last}`]));
  // The deletion passes the filter as well, so recipient_id must still be known for a row that is
  // gone.
  await vi.waitFor(() => expect(forPro).toEqual([`INSERT ${first}`, `DELETE ${first}`]));
  expect(forVisitor).toEqual([]);
  const { count } = await backend.service
    .from("direct_messages")
    .select("*", { head: true, count: "exact" })
    .eq("id", first);
  expect(count).toBe(0); // looking at a deleted row must not bring it back
});

it("hides from the feed what the reader may not see of a row, also behind a filter", async () => {
  const { data: signal } = await backend.service
    .from("signals")
    .select("id, entry_price, providers!inner(id)")
    .match({ is_premium: true, status: "active", "providers.is_active": true })
    .neq("risk_level", "high") // what stays as it was is no news
    .limit(1)
    .single()
    .throwOnError();
  const page = await pageOf("follower");
  // Asks for the true price. If this channel heard of the update, the reader could find out a
  // hidden price by trying values until one answers.
  const guessed = await follow(page, "signals", `entry_price=eq.${signal.entry_price}`);
  const rows: unknown[] = [];
  const wish = { event: "UPDATE", schema: "public", table: "signals", filter: `id=eq.${signal.id}` } as const;
  await join(page.channel("signal").on("postgres_changes", wish, (change) => rows.push(change.new)));

  await backend.service.from("signals").update({ risk_level: "high" }).eq("id", signal.id).throwOnError();
  await vi.waitFor(() => expect(rows).toMatchObject([{ id: signal.id, risk_level: "high", entry_price: null }]));
  // Checked only after the other channel has heard of the same update; before that an empty list
  // would prove nothing.
  expect(guessed).toEqual([]);
});

it("serves a visitor whose site was built with another public key", async () => {
  // This backend didn't issue the key, and the client uses it for its requests as well as for the
  // socket, so both ways are tried.
  const page = createClient(backend.url, "a.key.of-our-own", { realtime: { transport: WebSocket as never } });
  open.push(page);
  const { data: signal } = await page
    .from("signals")
    .select("id")
    .eq("status", "active")
    .limit(1)
    .single()
    .throwOnError();
  const heard = await follow(page, "signals");
  await backend.service.from("signals").update({ analysis: "Look again" }).eq("id", signal.id).throwOnError();
  await vi.waitFor(() => expect(heard).toEqual([`UPDATE ${signal.id}`]));
});

it("sends no more rows to a session that was signed out", async () => {
  // Two sign-ins of one account make two sessions, of which only the first is ended below.
  const [page, other] = [await pageOf("pro"), await pageOf("pro")];
  const [heard, stillHeard] = [await follow(page, "price_alerts"), await follow(other, "price_alerts")];
  const token = await page.realtime.accessToken?.();
  const session = backend.tokens.read(token ?? "").session_id as string;
  // Removes the session behind the back of the open socket, whose token itself has not changed.
  await backend.db.service((sql) => sql("delete from auth.sessions where id = ($1::text)::uuid", [session]));
  const alert = { user_id: ids.pro, asset: "EUR/USD", target_price: 2, direction: "above" };
  await other.from("price_alerts").insert(alert).throwOnError();
  // The page that is still signed in shows when the change has gone out; only then does the empty
  // list of the other one mean something.
  await vi.waitFor(() => expect(stillHeard).toHaveLength(1));
  expect(heard).toEqual([]);
  await vi.waitFor(() => expect(page.getChannels()).toEqual([])); // it was told so
});

it("looks changed rows up once for each user, however many rows and pages there are", async () => {
  const pages = await Promise.all(["pro", "pro", "pro", "trader"].map(pageOf));
  const heard = await Promise.all(pages.map((page) => follow(page, "signals")));
  const listed = backend.service.from("signals").select("id, providers!inner(id)").eq("providers.is_active", true);
  const { data: rows } = await listed.limit(20).throwOnError();
  // Hides the outer ids within this test: here it is a list of signals, not the users by name.
  const ids = rows?.map(({ id }) => id) ?? [];
  // Set after the joins and the listing, so that only calls from the update onwards are counted.
  // The spy still passes them on.
  const lookUps = vi.spyOn(backend.db, "as");
  await backend.service.from("signals").update({ analysis: "Look again" }).in("id", ids).throwOnError();
  await vi.waitFor(() => expect(heard.map((list) => list.length)).toEqual([20, 20, 20, 20]));
  // Three pages of pro and one of trader are two users, hence two calls for 20 rows on 4 pages.
  // The filter leaves out calls made in other roles.
  expect(lookUps.mock.calls.filter(([{ role }]) => role === "authenticated")).toHaveLength(2);
  lookUps.mockRestore();
  // Both sides are sorted, since the order of rows within one update is not part of what is
  // promised.
  expect(heard[0]?.toSorted()).toEqual(ids.map((id) => `UPDATE ${id}`).sort());
});

it("refuses broken requests, and goes on for everybody else", async () => {
  const socket = new WebSocket(`${backend.url.replace("http", "ws")}/realtime/v1/websocket`);
  const replies: string[] = [];
  // A frame is a list of five, and the payload with the status of the reply is the last of them.
  socket.on("message", (data) => replies.push(JSON.parse(String(data))[4].status));
  await once(socket, "open");
  const change = { event: "*", schema: "public", table: "price_alerts" };
  // Only the first one is fine: a payload of null is read as {}, and a config left out becomes {}.
  // A config that is null gets no such default and fails, as do a number for an event, another
  // operator than the filter allows, and objects in place of texts.
  const joins = [
    null,
    5,
    { config: null },
    { config: { postgres_changes: [{ ...change, event: 5 }] } },
    { config: { postgres_changes: [{ ...change, filter: "user_id=gt.1" }] } },
    { config: { presence: { key: {} } } },
    { access_token: {} },
  ];
  for (const payload of joins) socket.send(JSON.stringify(["1", "1", "realtime:x", "phx_join", payload]));
  // One "ok" and six errors on the same socket show that a refused join doesn't close it.
  await vi.waitFor(() => expect(replies).toEqual(["ok", ...joins.slice(1).map(() => "error")]));

  const page = await pageOf("trader");
  const heard = await follow(page, "price_alerts");
  const alert = { user_id: ids.trader, asset: "EUR/USD", target_price: 2, direction: "above" };
  await page.from("price_alerts").insert(alert).throwOnError();
  await vi.waitFor(() => expect(heard).toHaveLength(1));
  socket.terminate();
});

it.each<[what: string, frame: unknown[]]>([
  ["a long name", ["1", "1", "x".repeat(300), "phx_join", {}]],
  ["a list in place of a number", [["1"], "1", "realtime:x", "phx_join", {}]],
  ["1,001 levels", ["1", "1", "realtime:x", "phx_join", JSON.parse(`${"[".repeat(1000)}${"]".repeat(1000)}`)]],
])("takes no frame with %s, which it would have to keep or to pass on", async (_, frame) => {
  const socket = new WebSocket(`${backend.url.replace("http", "ws")}/realtime/v1/websocket`);
  await once(socket, "open");
  socket.send(JSON.stringify(frame));
  const [code] = await once(socket, "close");
  // 1003 is the WebSocket code for data that can't be accepted. Unlike a join with a bad payload,
  // which gets an error as its reply, a frame that can't be read ends the socket. In the last case
  // the frame's own list adds one level to the 1,000 of the payload.
  expect(code).toBe(1003);
});

it("lets only its two people type in a typing channel, each in the own name", async () => {
  // Sorting the two ids gives both people the same name for the channel, whoever opens it.
  const name = `dm-typing:${[ids.trader, ids.pro].sort().join(":")}`;
  const heard: string[] = [];
  // Only builds the channel; each test step below decides when, or whether, it joins.
  const channelOf = async (person: string) =>
    (await pageOf(person)).channel(name).on("broadcast", { event: "typing" }, ({ payload }) => {
      heard.push(`${person} hears ${payload.note}`);
    });
  const [trader, pro, elite] = [await channelOf("trader"), await channelOf("pro"), await channelOf("elite")];
  const type = (channel: RealtimeChannel, sender: string, note: string) =>
    channel.send({ type: "broadcast", event: "typing", payload: { senderId: ids[sender], note } });

  expect(await join(pro)).toBe("SUBSCRIBED");
  expect(await join(elite)).toBe("CHANNEL_ERROR");

  const warned = vi.spyOn(console, "warn").mockImplementation(() => {}); // the client says that it posts instead
  // The channel has not joined yet, so the client posts the message over HTTP, and the result
  // tells how that request ended.
  expect(await type(trader, "trader", "before the join")).toBe("ok");
  expect(await type(elite, "trader", "from a stranger")).toBe("error");
  warned.mockRestore();

  expect(await join(trader)).toBe("SUBSCRIBED");
  // The trader sends this with pro's id as the sender, so it must not arrive. The next message
  // shows that the channel still works and that this one isn't merely late.
  await type(trader, "pro", "in a false name");
  // The letters ü and ß take two bytes each in UTF-8, so a payload read one byte at a time would
  // arrive garbled.
  await type(trader, "trader", "Grüße");
  await vi.waitFor(() => expect(heard).toEqual(["pro hears before the join", "pro hears Grüße"]));
});

it("counts the viewers of a stream, also when one closes the page", async () => {
  const [studio, first, second] = [await pageOf("provider"), await pageOf("trader"), await pageOf("pro")];
  // The handler has nothing to do, because viewers are counted from presenceState(). The studio
  // itself never calls track and so isn't counted.
  const watched = studio.channel("stream-1").on("presence", { event: "sync" }, () => {});
  await join(watched);
  for (const page of [first, second]) {
    const channel = page.channel("stream-1");
    await join(channel);
    expect(await channel.track({ viewer: true })).toBe("ok");
  }
  const viewers = () => Object.keys(watched.presenceState()).length;
  await vi.waitFor(() => expect(viewers()).toBe(2));
  // Drops the whole socket without leaving the channel first, as a closed page does.
  await second.realtime.disconnect();
  await vi.waitFor(() => expect(viewers()).toBe(1));

  // Plain objects inherit a property called "constructor", so a look-up by this key could find
  // something before anybody is there. The viewer must count like any other: from 1 to 2.
  const oddlyNamed = (await pageOf("pro")).channel("stream-1", { config: { presence: { key: "constructor" } } });
  await join(oddlyNamed);
  expect(await oddlyNamed.track({ viewer: true })).toBe("ok");
  await vi.waitFor(() => expect(viewers()).toBe(2));
  await oddlyNamed.unsubscribe();

  const latecomer = (await pageOf("elite")).channel("stream-1").on("presence", { event: "sync" }, () => {});
  await join(latecomer);
  expect(await latecomer.track({ viewer: "x".repeat(1000) })).toBe("error"); // everybody who comes would get it
  // Only the first viewer is left: the second has disconnected, the oddly named one has left, and
  // the latecomer's own entry was refused.
  await vi.waitFor(() => expect(Object.values(latecomer.presenceState())).toMatchObject([[{ viewer: true }]]));
});

it("notes with a stream how many people watch it, and in the end the most", async () => {
  const [studio, first, second] = [await pageOf("provider"), await pageOf("trader"), await pageOf("pro")];
  const { data: provider } = await studio.from("providers").select("id").eq("user_id", ids.provider).single();
  const stream = { provider_id: provider?.id, title: "Platinum", status: "live" };
  const { data } = await studio.from("live_streams").insert(stream).select("id").single().throwOnError();
  const counts = async () => {
    const row = studio.from("live_streams").select("viewer_count, peak_viewers").eq("id", data.id).single();
    // Gives the pair [viewers now, most viewers], in the order of the select.
    return Object.values((await row.throwOnError()).data);
  };
  // Three pages but two people, since pro has two of them; so the count below is 2 and not 3.
  for (const page of [first, second, await pageOf("pro")]) {
    const channel = page.channel(`stream-${data.id}`);
    await join(channel);
    await channel.track({ viewer: true });
  }
  await vi.waitFor(async () => expect(await counts()).toEqual([2, 2]));
  await first.realtime.disconnect();
  // The trader is gone and pro still counts once, while the peak stays at 2.
  await vi.waitFor(async () => expect(await counts()).toEqual([1, 2]));
  const end = { status: "ended", peak_viewers: 900 };
  await studio.from("live_streams").update(end).eq("id", data.id).throwOnError();
  // The 900 that the studio sent is not taken: the peak stays at the 2 that were counted, and
  // viewer_count ends at the peak.
  expect(await counts()).toEqual([2, 2]);
});

it("keeps a channel that is closed and opened again at once", async () => {
  const page = await pageOf("trader");
  await follow(page, "price_alerts");
  const [former] = page.getChannels();
  // Deliberately not awaited: the next channel has the same name and joins while this one is
  // leaving, so a late leave could take the new one down with it.
  const closed = former && page.removeChannel(former);
  const heard = await follow(page, "price_alerts");
  await closed;
  const alert = { user_id: ids.trader, asset: "EUR/USD", target_price: 2, direction: "above" };
  await page.from("price_alerts").insert(alert).throwOnError();
  await vi.waitFor(() => expect(heard).toHaveLength(1));
});

it("brings back the one page for which a change can't be looked up", async () => {
  const came: string[] = [];
  const heard: string[] = [];
  const wish = { event: "INSERT", schema: "public", table: "direct_messages" } as const;
  for (const name of ["trader", "pro"]) {
    const channel = (await pageOf(name)).channel("any").on("postgres_changes", wish, () => heard.push(name));
    // Notes every state, not just the first, so that a page which is brought back shows up with a
    // second "SUBSCRIBED".
    channel.subscribe((state) => came.push(`${name} ${state}`));
  }
  await vi.waitFor(() => expect(came.sort()).toEqual(["pro SUBSCRIBED", "trader SUBSCRIBED"]));
  const writer = await pageOf("trader");
  const said = vi.spyOn(console, "error").mockImplementation(() => {});
  // Bound before the spy is set; otherwise the replacement would call itself without end.
  const ask = backend.db.as.bind(backend.db);
  const asked = vi.spyOn(backend.db, "as").mockImplementation((caller, work, facts) => {
    // Fails only calls for the trader that come without facts. The trader's own insert below must
    // still succeed under the same mock.
    if (caller.claims.sub === ids.trader && !facts) throw new Error("unreadable");
    return ask(caller, work, facts);
  });
  await write(writer, "trader", "pro");
  await vi.waitFor(() => expect(heard).toEqual(["pro"]));
  // From here on the trader's look-ups work again, so the page can return for good.
  asked.mockRestore();
  await vi.waitFor(() => expect(came.filter((one) => one === "trader SUBSCRIBED")).toHaveLength(2));
  // Pro joined once and was never interrupted: one failed look-up must not cut off everybody.
  expect(came.filter((one) => one.startsWith("pro"))).toEqual(["pro SUBSCRIBED"]);
  expect(said).toHaveBeenCalledTimes(1);
  said.mockRestore();
});

it("brings pages back that missed a change, since the database was out of reach", async () => {
  const cameBack = vi.fn();
  // This channel follows no table, and yet it has to come back, since nobody can say whom the
  // missed change concerned.
  (await pageOf("trader")).channel("any").subscribe(cameBack);
  await vi.waitFor(() => expect(cameBack).toHaveBeenCalledWith("SUBSCRIBED"));
  // Forgets the first "SUBSCRIBED", so that only a second one can satisfy the wait below.
  cameBack.mockClear();
  const said = vi.spyOn(console, "error").mockImplementation(() => {});
  // Fails a single time; later calls reach the real method again, which lets the feed recover.
  vi.spyOn(backend.shared, "takeChanges").mockRejectedValueOnce(new Error("out of reach"));
  await backend.service.from("system_alerts").insert({ title: "Missed" }).throwOnError();
  await vi.waitFor(() => expect(cameBack).toHaveBeenCalledWith("SUBSCRIBED"));
  expect(said).toHaveBeenCalledTimes(1);
  said.mockRestore();
});
