import type { ChildProcess } from "node:child_process";
import { once } from "node:events";
import { createClient, type RealtimeChannel, type SupabaseClient } from "@supabase/supabase-js";
import { afterAll, beforeAll, describe, expect, it, vi } from "vitest";
import { WebSocket } from "ws";
import { freePort, spawnBackend } from "../testing/backend-process";
import { startLoadBalancer } from "../testing/load-balancer";
import { type Installation, newInstallation } from "../testing/new-installation";
import { type TestBackend, testBackend } from "../testing/test-backend";
import { startMailServer } from "./mail/small-mail-server";
import { inNameOf } from "./turns";

const join = (channel: RealtimeChannel) => new Promise((resolve) => channel.subscribe(resolve));

const hasServer = !!process.env.TEST_DATABASE_URL;

it.runIf(hasServer)("begins on an empty server and folder, however many start at once", async () => {
  const { settings, remove } = await newInstallation();
  const backends = await Promise.all([1, 2, 3].map(() => testBackend(settings)));
  expect(new Set(backends.map(({ keys }) => keys.service)).size).toBe(1); // each takes the sessions of the others
  for (const backend of backends) await backend.stop();
  await remove();
});

it.runIf(hasServer)("takes over from one that hangs, which comes back as one of them", async () => {
  const { settings, remove } = await newInstallation();
  const { dataDir, databaseUrl } = settings;
  const mailServer = await startMailServer();
  const port = await freePort();
  const env = {
    DATA_DIR: dataDir,
    DATABASE_URL: databaseUrl ?? "",
    SMTP_URL: mailServer.url,
    SUPPORT_EMAIL: "help@v.test",
  };
  const hanging = spawnBackend(port, env);
  await once(hanging, "message");
  const other = await testBackend({ ...settings, engine: true, smtpUrl: mailServer.url, supportEmail: "help@v.test" });

  hanging.kill("SIGSTOP");
  const ticket = { name: "Ada", email: "ada@vornacle.test", subject: "Hello", message: "Does anybody follow?" };
  await other.service.from("support_tickets").insert(ticket).throwOnError();
  await vi.waitFor(() => expect(mailServer.mails).toHaveLength(1), 40_000); // the letters are written every ten seconds

  hanging.kill("SIGCONT");
  const answer = await fetch(`http://localhost:${port}/rest/v1/signals?limit=1`);
  expect(answer.status).toBe(200);
  expect(mailServer.mails).toHaveLength(1);

  hanging.kill("SIGKILL");
  await other.stop();
  mailServer.close();
  await remove();
});

describe.runIf(hasServer)("two backends on one database", () => {
  let place: Installation;
  let mailServer: Awaited<ReturnType<typeof startMailServer>>;
  /** The one that was there first, in a process of its own. */
  let first: ChildProcess;
  let firstUrl: string;
  let second: TestBackend;
  let proxy: Awaited<ReturnType<typeof startLoadBalancer>>;
  const ids: Record<string, string> = {};
  const pages: SupabaseClient[] = [];
  const begun = new Date().toISOString();

  beforeAll(async () => {
    place = await newInstallation();
    mailServer = await startMailServer();
    const { dataDir, databaseUrl } = place.settings;
    const port = await freePort();
    firstUrl = `http://localhost:${port}`;
    first = spawnBackend(port, {
      DATA_DIR: dataDir,
      DATABASE_URL: databaseUrl ?? "",
      SAMPLE_DATA: "on",
      SMTP_URL: mailServer.url,
      SUPPORT_EMAIL: "help@vornacle.test",
    });
    await once(first, "message");
    second = await testBackend({ ...place.settings, engine: true, smtpUrl: mailServer.url });
    proxy = await startLoadBalancer([port, Number(new URL(second.url).port)]);
    const { data } = await second.service.from("profiles").select("email, user_id").like("email", "%@vornacle.test");
    for (const { email, user_id } of data ?? []) ids[email.split("@")[0]] = user_id;
  });
  afterAll(async () => {
    for (const page of pages) await page.removeAllChannels();
    first.kill("SIGKILL");
    proxy.close();
    await second.stop();
    mailServer.close();
    await place.remove();
  });

  /** A page of one of the sample accounts that reaches the backend at the address. */
  async function pageOf(name: string, url: string): Promise<SupabaseClient> {
    const { realtime } = await second.signedInAs(`${name}@vornacle.test`);
    const token = await realtime.accessToken?.();
    const page = createClient(url, second.keys.anon, {
      accessToken: async () => token ?? null,
      realtime: { transport: WebSocket as never },
    });
    await page.realtime.setAuth();
    pages.push(page);
    return page;
  }

  it("lets people on both talk, type and watch with each other", async () => {
    const [trader, pro] = [await pageOf("trader", firstUrl), await pageOf("pro", second.url)];
    const heard: unknown[] = [];
    const name = `dm-typing:${[ids.trader, ids.pro].sort().join(":")}`;
    const wish = { event: "INSERT", schema: "public", table: "direct_messages" } as const;
    const [there, here] = [trader.channel(name), pro.channel(name)];
    here.on("broadcast", { event: "typing" }, ({ payload }) => heard.push(payload.note));
    here.on("postgres_changes", wish, (change) => heard.push(change.new.content));
    expect([await join(there), await join(here)]).toEqual(["SUBSCRIBED", "SUBSCRIBED"]);

    const notes = ["…", "Grüße 👋 ".repeat(800)]; // more than one notification holds
    for (const note of notes) {
      await there.send({ type: "broadcast", event: "typing", payload: { senderId: ids.trader, note } });
    }
    await vi.waitFor(() => expect(heard).toEqual(notes));
    const message = { sender_id: ids.trader, recipient_id: ids.pro, content: "Hello" };
    await trader.from("direct_messages").insert(message).throwOnError();
    await vi.waitFor(() => expect(heard.slice(2)).toEqual(["Hello"]));

    const { data: stream } = await second.service
      .from("live_streams")
      .insert({
        provider_id: (await second.service.from("providers").select("id").limit(1).single()).data?.id,
        title: "Gold",
      })
      .select("id")
      .single()
      .throwOnError();
    await second.service.from("live_streams").update({ status: "live" }).eq("id", stream.id).throwOnError();
    for (const page of [trader, pro]) {
      const channel = page.channel(`stream-${stream.id}`);
      await join(channel);
      await channel.track({ viewer: true });
    }
    const latecomer = (await pageOf("elite", second.url)).channel(`stream-${stream.id}`);
    await join(latecomer.on("presence", { event: "sync" }, () => {}));
    await vi.waitFor(() => expect(Object.keys(latecomer.presenceState())).toHaveLength(2));
    const viewers = async () =>
      (await second.service.from("live_streams").select("viewer_count").eq("id", stream.id).single()).data
        ?.viewer_count;
    await vi.waitFor(async () => expect(await viewers()).toBe(2));
    await trader.realtime.disconnect();
    await vi.waitFor(async () => expect(await viewers()).toBe(1));
  });

  it("passes nothing on that can't be written, and goes on", async () => {
    const deep = `{"messages":[{"topic":"deep","event":"note","payload":${"[".repeat(4109)}${"]".repeat(4109)}}]}`;
    for (const url of [firstUrl, second.url]) {
      const answer = await fetch(`${url}/realtime/v1/api/broadcast`, { method: "POST", body: deep });
      expect([answer.status, (await answer.json()).message]).toEqual([400, "A value holds more than 1000 levels"]);
    }
    const heard: unknown[] = [];
    const page = (await pageOf("trader", firstUrl)).channel("deep");
    await join(page.on("broadcast", { event: "note" }, ({ payload }) => heard.push(payload)));
    const { channels } = second.shared;
    let writes = 0;
    const once = () => {
      if (++writes > 1) throw new RangeError("Too deep");
      return "here alone";
    };
    expect(() => channels.broadcast("realtime:deep", "note", { toJSON: once })).toThrow("Too deep");
    channels.broadcast("realtime:deep", "note", "for all");
    await vi.waitFor(() => expect(heard).toEqual(["for all"]));
  });

  it("counts the tries on both together", async () => {
    const body = JSON.stringify({ email: "follower@vornacle.test", password: "a guess" });
    const guess = async (url: string) =>
      (await fetch(`${url}/auth/v1/token?grant_type=password`, { method: "POST", body })).status;
    const answers = await Promise.all(Array.from({ length: 12 }, (_, at) => guess(at % 2 ? firstUrl : second.url)));
    expect(answers.filter((status) => status === 429)).toHaveLength(2);
  });

  it("counts somebody's try while another's hundreds wait", async () => {
    const tries = second.shared.limit("in turn", 1, 60);
    const counted: string[] = [];
    const count = (who: string) => inNameOf([who, who], async () => counted.push(`${who} ${await tries.allows(who)}`));
    await Promise.all([...Array(300).fill("thief"), "owner"].map(count));
    expect(counted.indexOf("owner true")).toBeLessThan(50);
  });

  it("loses nothing acknowledged when one is killed, and the other goes on with its work", async () => {
    const heard: string[] = [];
    const wish = { event: "INSERT", schema: "public", table: "system_alerts" } as const;
    const staff = (await pageOf("admin", second.url)).channel("alerts");
    await join(staff.on("postgres_changes", wish, ({ new: row }) => heard.push(row.title)));
    const write = async (subject: string) => {
      const ticket = { name: "Ada", email: "ada@vornacle.test", subject, message: "Hello" };
      await second.service.from("support_tickets").insert(ticket).throwOnError();
    };
    const mailed = (subject: string) =>
      mailServer.mails.filter(({ text }) => text.includes(`Contact form: ${subject}`)).length;
    await write("before");
    await vi.waitFor(() => expect(mailed("before")).toBe(1));
    const rounds = await second.db.service((sql) =>
      sql("select started_at as at from evaluation_cycles where started_at > ($1::text)::timestamptz order by 1", [
        begun,
      ]),
    );
    const pauses = rounds.slice(1).map(({ at }, before) => at - rounds[before]?.at);
    expect(pauses.filter((pause) => pause < 9000)).toEqual([]); // or both would follow the prices

    const { service } = second.keys;
    const headers = { apikey: service, authorization: `Bearer ${service}`, "content-type": "application/json" };
    const acknowledged: string[] = [];
    let killedAfter = 0;
    const person = async (name: number) => {
      for (let at = 0; killedAfter === 0 || acknowledged.length < killedAfter + 100; at++) {
        const title = `alert ${name} ${at}`;
        const answer = await fetch(`${proxy.url}/rest/v1/system_alerts`, {
          method: "POST",
          headers,
          body: JSON.stringify({ title }),
        }).catch(() => null);
        if (answer?.ok) acknowledged.push(title);
        if (acknowledged.length < 100 || killedAfter) continue;
        killedAfter = acknowledged.length;
        first.kill("SIGKILL");
      }
    };
    await Promise.all([1, 2, 3, 4].map(person));
    await vi.waitFor(() => expect(acknowledged.filter((title) => !heard.includes(title))).toEqual([]));
    expect(new Set(heard).size).toBe(heard.length);

    const start = Date.now();
    await write("after");
    await vi.waitFor(() => expect(mailed("after")).toBe(1), 60_000);
    expect(Date.now() - start).toBeLessThan(30_000);
    expect(mailed("before")).toBe(1);
  });

  it("goes on when its connections to the database were cut", async () => {
    const heard: string[] = [];
    const wish = { event: "INSERT", schema: "public", table: "system_alerts" } as const;
    const staff = (await pageOf("admin", second.url)).channel("cut");
    const cameBack = vi.fn();
    staff.on("postgres_changes", wish, ({ new: row }) => heard.push(row.title)).subscribe(cameBack);
    await vi.waitFor(() => expect(cameBack).toHaveBeenCalledWith("SUBSCRIBED"));
    cameBack.mockClear();
    await second.db.run(
      "select pg_terminate_backend(pid) from pg_stat_activity where datname = current_database() and pid <> pg_backend_pid()",
    );
    await vi.waitFor(() => expect(cameBack).toHaveBeenCalledWith("SUBSCRIBED"));
    await second.service.from("system_alerts").insert({ title: "Cut" }).throwOnError();
    await vi.waitFor(() => expect(heard).toEqual(["Cut"]));
  });
});
