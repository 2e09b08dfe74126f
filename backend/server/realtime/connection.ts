import { randomUUID } from "node:crypto";
import type { WebSocket } from "ws";
import type { Backend } from "../backend";
import { type Caller, SessionEnded } from "../database";
import { BadToken } from "../tokens";
import { bind, type Wish } from "./bindings";
import { mayJoin, maySend } from "./channel-rules";
import type { Channels, Member } from "./channels";
import type { FeedTable } from "./feed-tables";
import { type Frame, readFrame, writeFrame } from "./frames";

/** The text after "realtime:", under which the pages know their channels. */
const channelName = (topic: string): string => topic.replace(/^realtime:/, "");

class Refused extends Error {}

const isRefusal = (error: unknown): error is Error =>
  [Refused, BadToken, SessionEnded, SyntaxError].some((kind) => error instanceof kind);

/** Speaks with one page. Its frames are answered one after the other, so that a leave never overtakes a join. */
export class Connection {
  private readonly members = new Set<Member>();
  private queue = Promise.resolve();

  constructor(
    private readonly socket: WebSocket,
    private readonly publicKey: string,
    private readonly backend: Backend,
    private readonly channels: Channels,
    private readonly tables: Map<string, FeedTable>,
  ) {
    socket.on("message", (data, isBinary) => this.enqueue(() => this.receive(data as Buffer, isBinary)));
    socket.on("close", () => this.enqueue(() => this.leave(() => true)));
    socket.on("error", () => socket.terminate()); // an unreadable frame; "close" follows
  }

  private enqueue(step: () => void | Promise<void>): void {
    this.queue = this.queue.then(step).catch((error) => console.error("[realtime]", error));
  }

  /** Settles when everything received so far is answered. */
  idle(): Promise<void> {
    return this.queue;
  }

  private send(frame: Frame): void {
    this.socket.send(writeFrame(frame));
  }

  private async receive(data: Buffer, isBinary: boolean): Promise<void> {
    let frame: Frame;
    try {
      frame = readFrame(data, isBinary);
    } catch {
      return this.socket.close(1003, "Unreadable frame");
    }
    const reply = (status: "ok" | "error", response: object) =>
      this.send({ ...frame, event: "phx_reply", payload: { status, response } });
    try {
      await this.answer(frame, (response = {}) => reply("ok", response));
    } catch (error) {
      if (!isRefusal(error)) throw error;
      reply("error", { reason: error.message });
    }
  }

  private async answer(frame: Frame, ok: (response?: object) => void): Promise<void> {
    const { topic, event, payload } = frame;
    if (topic === "phoenix") return ok(); // the heartbeat
    if (event === "phx_join") return this.join(frame, ok);
    if (event === "phx_leave") {
      this.leave((member) => member.topic === topic && member.joinRef === frame.joinRef);
      return ok();
    }
    const member = [...this.members].find((one) => one.topic === topic && one.joinRef === frame.joinRef);
    if (!member) throw new Refused("Join the channel first");
    if (event === "access_token") return this.renew(member, payload.access_token ?? null);
    if (event === "presence") {
      this.channels.track(member, payload.event === "track" ? (payload.payload ?? {}) : null);
    } else if (event === "broadcast") {
      if (!maySend(channelName(topic), member.caller, payload.payload)) throw new Refused("You may not send this here");
      this.channels.broadcast(topic, payload.event, payload.payload, member);
    }
    ok();
  }

  private async join({ joinRef, topic, payload }: Frame, ok: (response: object) => void): Promise<void> {
    const { config = {}, access_token: token = null } = payload;
    const caller = await this.callerOf(token, topic);
    const bindings = ((config.postgres_changes ?? []) as Wish[]).map(bind);
    this.warn(
      topic,
      caller,
      bindings.map(({ wish }) => wish.table),
    );
    this.leave((member) => member.topic === topic); // the page lost sight of its earlier join
    const member: Member = {
      topic,
      joinRef,
      token: caller.role === "anon" ? null : token,
      caller,
      bindings,
      hearsItself: Boolean(config.broadcast?.self),
      followsPresence: Boolean(config.presence?.enabled),
      presenceKey: config.presence?.key || randomUUID(),
      presence: null,
      send: (frame) => this.send(frame),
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
    const { topic, joinRef } = member;
    try {
      member.caller = await this.callerOf(token, topic);
      member.token = member.caller.role === "anon" ? null : token;
    } catch (error) {
      if (!isRefusal(error)) throw error;
      this.leave((one) => one === member);
      this.send({ joinRef, ref: null, topic, event: "phx_close", payload: {} });
    }
  }

  private async callerOf(token: string | null, topic: string): Promise<Caller> {
    const caller = this.backend.tokens.caller(token, this.publicKey);
    await this.backend.db.as(caller, async () => {}); // refuses a session that has ended
    if (!mayJoin(channelName(topic), caller)) throw new Refused("This channel belongs to other people");
    return caller;
  }

  /** Such a channel opens without an error and stays silent, which is hard to find from the page's side. */
  private warn(topic: string, caller: Caller, tables: string[]): void {
    const closed = caller.role === "anon" ? tables.filter((name) => !this.tables.get(name)?.isOpen) : [];
    if (closed.length === 0) return;
    console.warn(
      `[realtime] ${channelName(topic)} was joined without a session and will get no row of ${closed.join(", ")}.`,
      "Open it once the session is known.",
    );
  }
}
