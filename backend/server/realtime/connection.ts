import { randomUUID } from "node:crypto";
import type { WebSocket } from "ws";
import type { Backend } from "../backend";
import { bounds } from "../bounds";
import { type Caller, SessionEnded } from "../database";
import { Refusal } from "../http";
import { inShape } from "../json-body";
import { log } from "../log";
import { BadToken } from "../tokens";
import { hearsTooMuch, refuseTooLoud } from "../too-many";
import { type Asker, inNameOf, Turns } from "../turns";
import { bind } from "./bindings";
import { mayJoin, maySend } from "./channel-rules";
import { type Channels, type Member, personOf } from "./channels";
import type { FeedTable } from "./feed-tables";
import { type Frame, readFrame, writeFrame } from "./frames";
import { broadcastRequest, joinRequest, presenceRequest, tokenRequest } from "./requests";

/** The text after "realtime:", under which the pages know their channels. */
const channelName = (topic: string): string => topic.replace(/^realtime:/, "");

const isRefusal = (error: unknown): error is Error =>
  [Refusal, BadToken, SessionEnded].some((kind) => error instanceof kind);

/** Pages send a heartbeat every 25 seconds, hidden ones one a minute. */
const longestSilence = 90_000;

/** Bytes that may wait for a page that reads slower than others write. */
const mostUnread = 4 * 1_048_576;

/** So many frames of a page may wait before no more are read. */
const mostWaiting = 20;

/**
 * How many frames of all pages are answered at once. With more, a flood of frames would be answered before anything
 * else.
 */
const frames = new Turns(20);

/** Speaks with one page. Its frames are answered one after the other, so that a leave never overtakes a join. */
export class Connection {
  private readonly members = new Set<Member>();
  private queue = Promise.resolve();
  private waiting = 0;
  /** When it had last read everything. */
  private upToDate = Date.now();

  constructor(
    private readonly socket: WebSocket,
    readonly asker: Asker,
    private readonly publicKey: string,
    private readonly backend: Backend,
    private readonly channels: Channels,
    private readonly tables: Map<string, FeedTable>,
  ) {
    // A page that lost its network never says good-bye.
    const silence = setTimeout(() => socket.terminate(), longestSilence);
    socket.on("message", (data, isBinary) => {
      silence.refresh();
      this.enqueue(() => inNameOf(this.asker, () => frames.take(() => this.receive(data as Buffer, isBinary))));
    });
    socket.on("close", () => {
      clearTimeout(silence);
      this.enqueue(() => this.leave(() => true));
    });
    socket.on("error", () => socket.terminate()); // an unreadable frame; "close" follows
  }

  private enqueue(step: () => void | Promise<void>): void {
    this.waiting += 1;
    if (this.waiting > mostWaiting) this.socket.pause();
    this.queue = this.queue
      .then(step)
      .catch((error) => log("realtime", error))
      .then(() => {
        this.waiting -= 1;
        if (this.socket.isPaused && this.waiting < mostWaiting / 2) this.socket.resume();
      });
  }

  /** Settles when everything received so far is answered. */
  idle(): Promise<void> {
    return this.queue;
  }

  /** A page that has stopped reading is cut off: what waits for it would fill the memory. It comes back and reads anew. */
  private send(text: string): void {
    const { socket } = this;
    if (socket.readyState !== socket.OPEN) return;
    const unread = socket.bufferedAmount;
    if (unread === 0) this.upToDate = Date.now();
    const isStuck = unread > mostUnread || Date.now() - this.upToDate > longestSilence;
    if (isStuck) socket.terminate();
    else socket.send(text);
  }

  private async receive(data: Buffer, isBinary: boolean): Promise<void> {
    let frame: Frame;
    try {
      frame = readFrame(data, isBinary);
    } catch {
      return this.socket.close(1003, "Unreadable frame");
    }
    const reply = (status: "ok" | "error", response: object) =>
      this.send(writeFrame({ ...frame, event: "phx_reply", payload: { status, response } }));
    try {
      if (frame.event === "presence" && data.length > bounds.presenceBytes) throw new Refusal(413, "This is too much");
      await this.answer(frame, data.length, (response = {}) => reply("ok", response));
    } catch (error) {
      if (!isRefusal(error)) throw error;
      reply("error", { reason: error.message });
    }
  }

  private async answer(frame: Frame, length: number, ok: (response?: object) => void): Promise<void> {
    const { topic, event, payload } = frame;
    if (topic === "phoenix") return ok(); // the heartbeat
    if (event === "phx_join") return this.join(frame, ok);
    if (event === "phx_leave") {
      this.leave((member) => member.topic === topic && member.joinRef === frame.joinRef);
      return ok();
    }
    const member = [...this.members].find((one) => one.topic === topic && one.joinRef === frame.joinRef);
    if (!member) throw new Refusal(400, "Join the channel first");
    if (event === "access_token") return this.renew(member, inShape(payload, tokenRequest).access_token ?? null);
    refuseTooLoud(personOf(member), length);
    if (event === "presence") {
      const told = inShape(payload, presenceRequest);
      this.channels.track(member, told.event === "track" ? (told.payload ?? {}) : null);
    } else if (event === "broadcast") {
      const message = inShape(payload, broadcastRequest);
      if (!maySend(channelName(topic), member.caller, message.payload)) {
        throw new Refusal(403, "You may not send this here");
      }
      this.channels.broadcast(topic, message.event, message.payload, member);
    }
    ok();
  }

  private async join({ joinRef, topic, payload }: Frame, ok: (response: object) => void): Promise<void> {
    const { config, access_token: token = null } = inShape(payload, joinRequest);
    const caller = await this.callerOf(token, topic);
    const bindings = (config.postgres_changes ?? []).map(bind);
    const { key, enabled = false } = config.presence ?? {};
    this.warn(
      topic,
      caller,
      bindings.map(({ wish }) => wish.table),
    );
    this.leave((member) => member.topic === topic); // the page lost sight of its earlier join
    const wishes = [...this.members].reduce((sum, member) => sum + member.bindings.length, bindings.length);
    if (this.members.size >= bounds.topics || wishes > bounds.wishes) {
      throw new Refusal(429, "This page has joined too many channels");
    }
    const member: Member = {
      id: randomUUID(),
      topic,
      joinRef,
      caller,
      household: this.asker[0],
      bindings,
      hearsItself: config.broadcast?.self ?? false,
      followsPresence: enabled,
      // A key such as "constructor", which every object has, would stop the client package on all pages that watch.
      presenceKey: !key || key in {} ? randomUUID() : key,
      presence: null,
      // Only this is counted, and no reply: whatever visitors hear, it cuts off nobody who has signed in beside them.
      send: (text) => (hearsTooMuch(personOf(member), Buffer.byteLength(text)) ? member.cutOff() : this.send(text)),
      close: () => {
        this.leave((one) => one === member);
        this.send(writeFrame({ joinRef, ref: null, topic, event: "phx_close", payload: {} }));
      },
      cutOff: () => this.socket.terminate(),
    };
    this.members.add(member);
    ok({ postgres_changes: bindings.map(({ id, wish }) => ({ id, ...wish })) });
    this.channels.join(member);
  }

  private leave(isMeant: (member: Member) => boolean): void {
    for (const member of [...this.members].filter(isMeant)) {
      this.members.delete(member);
      this.channels.leave(member);
    }
  }

  /** The page has a fresh token, or somebody else signed in on it. */
  private async renew(member: Member, token: string | null): Promise<void> {
    try {
      member.caller = await this.callerOf(token, member.topic);
    } catch (error) {
      if (!isRefusal(error)) throw error;
      member.close();
    }
  }

  private async callerOf(token: string | null, topic: string): Promise<Caller> {
    const caller = this.backend.tokens.caller(token, this.publicKey);
    await this.backend.db.as(caller, async () => {}); // refuses a session that has ended
    if (!mayJoin(channelName(topic), caller)) throw new Refusal(403, "This channel belongs to other people");
    // Each channel keeps its caller in memory, so what people say about themselves is left out: it can be long, and no
    // row rule reads it.
    return { ...caller, claims: { ...caller.claims, user_metadata: undefined } };
  }

  /** Such a channel opens without an error and stays silent, which is hard to find from the page's side. */
  private warn(topic: string, caller: Caller, tables: string[]): void {
    const closed = caller.role === "anon" ? tables.filter((name) => !this.tables.get(name)?.isOpen) : [];
    if (closed.length === 0) return;
    const told = `was joined without a session and will get no row of ${closed.join(", ")}`;
    log("realtime", `${channelName(topic)} ${told}. Open it once the session is known.`, "warn");
  }
}
