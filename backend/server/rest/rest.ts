/*
 * Answers HTTP requests for tables and procedures. The handler takes the wishes from the headers
 * and the rows from the address, runs the read, write or call through db.as, and the answer
 * functions turn what was found into a Response. A write may instead come back with Progress,
 * which the handler feeds into another turn until a Response comes. Errors thrown inside its try
 * block end in refusal.
 */
import type { Handler } from "../backend";
import { bounds } from "../bounds";
import type { Sql } from "../database";
import { callerOf } from "../tokens";
import { refuseTooMany, refuseTooManyRows, refuseTooMuch, whoIs } from "../too-many";
import { catalogueOf, tableOf } from "./catalogue";
import { RestError, refusal, unreadable } from "./errors";
import { call, type Procedure, proceduresOf } from "./procedures";
import { type Found, type Progress, read, type Target } from "./read";
import { readNames, readSelection } from "./selection";
import { insert, remove, update } from "./write";

/** What the client package says in its headers about the answer it wants. */
function wishesOf({ method, headers }: Request) {
  // `return=representation,count=exact` sets back and counted and leaves resolution undefined.
  // Without the header all three stay off.
  const prefer = headers.get("prefer") ?? "";
  return {
    headOnly: method === "HEAD",
    back: prefer.includes("return=representation"),
    counted: prefer.includes("count="),
    resolution: prefer.match(/resolution=(merge|ignore)-duplicates/)?.[1],
    single: headers.get("accept")?.includes("vnd.pgrst.object+json") ?? false,
  };
}
type Wishes = ReturnType<typeof wishesOf>;

const reply = (body: string | null, status: number, range: string | null = null) =>
  new Response(body, {
    status,
    headers: { ...(body !== null && { "content-type": "application/json" }), ...(range && { "content-range": range }) },
  });

/** The list, or its one row bare. Runs inside the transaction, so that a write that ends in the error is undone. */
function bodyOf({ count, body }: Pick<Found, "count" | "body">, single: boolean): string {
  if (!single) return body;
  // The body is the text of a JSON array, so cutting its first and last character turns
  // `[{"id":1}]` into `{"id":1}`. No rows at all fail below just as two do.
  if (count === 1) return body.slice(1, -1);
  const message = "Cannot coerce the result to a single JSON object";
  throw new RestError(406, "PGRST116", message, `The result contains ${count} rows`);
}

async function answerRead(target: Target, wishes: Wishes): Promise<Response> {
  const found = await read(target, wishes);
  const first = target.rows.offset ?? 0;
  // With offset 20 and 5 rows this is `20-24`; with no rows it is `*`, as there is no last row to
  // name.
  const span = found.count > 0 ? `${first}-${first + found.count - 1}` : "*";
  const body = wishes.headOnly ? null : bodyOf(found, wishes.single);
  return reply(body, 200, `${span}/${found.total ?? "*"}`);
}

function write(target: Target, method: string, body: string, query: URLSearchParams, wishes: Wishes): Promise<Found> {
  const { back, counted, single, resolution } = wishes;
  const wish = { back, counted: counted || single };
  if (method === "PATCH") return update(target, wish, body);
  if (method === "DELETE") return remove(target, wish);
  const conflict = resolution
    ? { columns: readNames(query.get("on_conflict")), ignore: resolution === "ignore" }
    : null;
  return insert(target, wish, body, { named: readNames(query.get("columns")), conflict });
}

async function answerWrite(...request: Parameters<typeof write>): Promise<Response | Progress> {
  const [, method, , , { back, counted, single }] = request;
  const found = await write(...request);
  if (found.next) return found.next;
  // Built even when the rows are not sent back, since bodyOf is what refuses a single answer with
  // more or fewer rows than one.
  const rows = bodyOf(found, single);
  const range = counted ? `*/${found.total}` : null;
  if (method === "POST") return reply(back ? rows : null, 201, range);
  // A 204 must have no body: the Response constructor throws if given one.
  return back ? reply(rows, 200, range) : reply(null, 204, range);
}

async function answerCall(sql: Sql, known: Procedure[], name: string, body: string, wishes: Wishes): Promise<Response> {
  const found = await call(sql, known, name, body);
  // A result that is no list has no brackets to cut off, so single counts only for lists.
  return found ? reply(bodyOf(found, wishes.single && found.isList), 200) : reply(null, 204);
}

const methods = ["GET", "HEAD", "POST", "PATCH", "DELETE"];

/** Tables and procedures, as the client package asks for them. */
export const rest: Handler = async (request, backend, url) => {
  const { db } = backend;
  const caller = callerOf(request, backend);
  const { method } = request;
  const [, procedure, name = ""] = url.pathname.match(/^\/rest\/v1\/(rpc\/)?(.*)$/) ?? [];
  try {
    if (!methods.includes(method) || (procedure && method !== "POST")) {
      throw new RestError(405, "PGRST117", `Unsupported method ${method}`);
    }
    const wishes = wishesOf(request);
    const isRead = method === "GET" || method === "HEAD";
    const body = isRead ? "" : await request.text();
    const who = whoIs(request, caller);
    const admitTo = async (what: string, count: number, bytes: number) => {
      if (!who) return;
      await refuseTooMuch(who, caller, bytes);
      await refuseTooMany(backend, who, what, count);
    };
    if (procedure) {
      const procedures = await proceduresOf(db);
      if (procedures.some((one) => one.name === name && one.writes)) await admitTo(name, 1, body.length);
      // Without this await a rejected promise would leave the try block, and the error would miss
      // refusal.
      return await db.as(caller, (sql) => answerCall(sql, procedures, name, body, wishes), { method });
    }
    const catalogue = await catalogueOf(db);
    const table = tableOf(catalogue, name);
    const rows = readSelection(url.searchParams);
    const admit = async (count: number) => {
      // Each changed row takes in the whole body, and may reach others as a new one does.
      if (method === "PATCH") return admitTo(`PATCH ${name}`, count, count * body.length);
      const most = bounds.rows[caller.role];
      if (count > most) throw unreadable(`the body: it holds more rows than ${most}`);
      if (who) await refuseTooManyRows(who, name, count);
      // Zero, because the body itself is measured once before the turns begin.
      await admitTo(name, count, 0);
    };
    if (who && !isRead) await refuseTooMuch(who, caller, body.length); // many that wait for their turn would fill the memory
    const inviteCode = url.searchParams.get("invite_code")?.match(/^eq\.(.*)$/s)?.[1];
    // An empty body divides to Infinity, so rowsInTurn decides. Rounding up keeps the lot at one
    // or more: were bytesInTurn 1000, a body of 3000 would give 1, not 0.
    const lot = who
      ? Math.min(bounds.rowsInTurn, Math.ceil(bounds.bytesInTurn / body.length))
      : Number.MAX_SAFE_INTEGER;
    // Ends only by a Response or an error. Body, selection and lot stay the same from turn to
    // turn; only progress moves on. Reads finish in the first pass, as answerRead gives nothing
    // but a Response.
    for (let progress: Progress | null = null; ; ) {
      const answer = (sql: Sql) => {
        const target = { sql, catalogue, table, rows, admit, lot, progress };
        return isRead ? answerRead(target, wishes) : answerWrite(target, method, body, url.searchParams, wishes);
      };
      const answered: Response | Progress = await db.as(caller, answer, { method, inviteCode });
      if (answered instanceof Response) return answered;
      progress = answered;
    }
  } catch (error) {
    return refusal(error, caller.role !== "anon");
  }
};
