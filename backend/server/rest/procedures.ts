import type { Database, Sql } from "../database";
import { refuseLongLists } from "../json-body";
import { refuseTooDeep } from "../nesting";
import { quote } from "./catalogue";
import { RestError, unreadable } from "./errors";
import { listSql, maxRows } from "./read";

/** What pages may call. The functions of the row rules and triggers lie in the same schema and stay closed. */
export const callable = [
  "log_analytics_event",
  "check_username_availability",
  "signal_current_prices",
  "foresee_signal",
  "closing_terms",
  "count_my_signals",
  "count_copies_of_mine",
  "ensure_provider_channel",
  "my_followers",
  "count_my_followers",
  "my_conversations",
  "my_group_activity",
  "unread_posts",
  "create_chat_group",
  "get_chat_group_invite",
  "create_chat_group_invite",
  "rotate_chat_group_invite",
  "revoke_chat_group_invite",
  "join_chat_group_by_invite",
  "create_public_api_key",
  "is_admin",
  "is_staff",
  "is_moderator",
  "get_my_module_access",
  "change_role",
  "change_grants",
  "retry_payment",
  "remind_of_payment",
  "decide_transaction",
  "ban_streamer",
  "site_figures",
  "recurring_revenue",
  "sum_money",
  "members_by_month",
  "growth_figures",
  "count_signals",
  "people_with_roles",
  "campaign_results",
];

export interface Procedure {
  name: string;
  parameters: { name: string; type: string }[];
  /** So many of the last parameters may be left out. */
  optional: number;
  answers: "nothing" | "rows" | "value";
  writes: boolean;
}

const proceduresQuery = `
  select proname as name, pronargdefaults::int as optional, provolatile = 'v' as writes,
    case when prorettype = 'void'::regtype then 'nothing' when proretset then 'rows' else 'value' end as answers,
    (select coalesce(json_agg(json_build_object('name', proargnames[place], 'type', format_type(type, null)) order by place), '[]')
     from unnest(proargtypes) with ordinality a (type, place)) as parameters
  from pg_proc where pronamespace = 'public'::regnamespace and proname = any (($1::text)::text[])`;

const known = new WeakMap<Database, Promise<Procedure[]>>();

export function proceduresOf(db: Database): Promise<Procedure[]> {
  let procedures = known.get(db);
  if (!procedures) {
    procedures = db.service((sql) => sql<Procedure>(proceduresQuery, [`{${callable.join()}}`]));
    procedures.catch(() => known.delete(db));
    known.set(db, procedures);
  }
  return procedures;
}

function readArguments(body: string): string[] {
  refuseTooDeep(body);
  let value: unknown;
  try {
    value = JSON.parse(body);
  } catch {
    // refused below
  }
  if (typeof value !== "object" || value === null || Array.isArray(value)) {
    throw unreadable("the body: it holds no named arguments");
  }
  refuseLongLists(value);
  return Object.keys(value);
}

function find(procedures: Procedure[], name: string, sent: string[]): Procedure {
  const found = procedures.find(
    (procedure) =>
      procedure.name === name &&
      sent.every((argument) => procedure.parameters.some((parameter) => parameter.name === argument)) &&
      procedure.parameters
        .slice(0, -procedure.optional || undefined)
        .every((parameter) => sent.includes(parameter.name)),
  );
  if (!found) throw new RestError(404, "PGRST202", `Could not find the procedure ${name}(${sent.join(", ")})`);
  return found;
}

export interface Answer {
  isList: boolean;
  count: number;
  body: string;
}

/** Calls a procedure with the arguments that the body names; null when it answers nothing. */
export async function call(sql: Sql, procedures: Procedure[], name: string, body: string): Promise<Answer | null> {
  const text = body || "{}";
  const sent = readArguments(text);
  const { parameters, answers } = find(procedures, name, sent);
  const used = parameters.filter((parameter) => sent.includes(parameter.name));
  const passed = used.map((parameter) => `${quote(parameter.name)} => sent.${quote(parameter.name)}`).join(", ");
  const types = used.map((parameter) => `${quote(parameter.name)} ${parameter.type}`).join(", ");
  const from = types && `from json_to_record(($1::text)::json) sent (${types})`;
  const values = types ? [text] : [];
  const run = `public.${quote(name)}(${passed})`;
  if (answers === "nothing") {
    await sql(`select ${run} ${from}`, values);
    return null;
  }
  if (answers === "value") {
    const [found] = await sql(`select to_json(${run})::text as body ${from}`, values);
    return { isList: false, count: 1, body: found?.body ?? "null" };
  }
  const rows = `select answer.* ${from ? `${from} cross join lateral` : "from"} ${run} answer limit ${maxRows}`;
  const [found] = await sql(`select count, list::text as body from (${listSql(rows)}) found`, values);
  return { isList: true, count: found?.count, body: found?.body };
}
