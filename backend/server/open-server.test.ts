import { execFileSync } from "node:child_process";
import { readFileSync } from "node:fs";
import { describe, expect, it } from "vitest";
import { openCopy } from "../database-copy";
import { newDatabase } from "../server-copy";
import type { Database } from "./database";
import { openServer } from "./open-server";
import { PostgresServer } from "./postgres-server";
import { settingsFrom } from "./settings";
import { startBackend } from "./start";

const server = process.env.TEST_DATABASE_URL ?? "";

describe.runIf(server)("a database on a server", () => {
  it("is filled once, and left alone when the schema says something else", async () => {
    const { url, remove } = await newDatabase(server);
    const tables = "create table public.notes (id int, text text); -- what people write";
    const rule = "create function seven() returns int language sql as $$ select 7 $$;";
    const open = async (schema: string[]) => {
      const db = await openServer(url, schema, async (empty) => {
        for (const sql of schema) await empty.run(sql);
      });
      const found = await db.engine.transaction((sql) =>
        sql.query("select seven(), (select count(*)::int from notes)"),
      );
      await db.engine.transaction((sql) => sql.query("insert into notes values (1, 'kept')"));
      await db.close();
      return found.rows;
    };
    expect(await open([tables, rule])).toEqual([{ seven: 7, count: 0 }]);
    expect(await open([rule, `-- told anew\n${tables.replace("what", "whatever")}`])).toEqual([{ seven: 7, count: 1 }]);
    const changed = open([tables.replace("text text", "text text not null"), rule]);
    await expect(changed).rejects.toThrow("differ in: table public.notes. Nothing was changed");
    expect(await open([tables, rule])).toEqual([{ seven: 7, count: 2 }]);
    await remove();
  });

  it("knows all letters, or is left empty", async () => {
    const { url, remove } = await newDatabase(server);
    const db = new PostgresServer(url, 1);
    const name = `vornacle_test_ascii_${process.pid}`;
    await db.exec(`create database ${name} encoding 'SQL_ASCII' locale 'C' template template0`);
    const open = openServer(Object.assign(new URL(url), { pathname: name }).href, [], async () => {});
    await expect(open).rejects.toThrow("it keeps texts as SQL_ASCII");
    await db.exec(`drop database ${name}`);
    await db.close();
    await remove();
  });

  it("hands all rows on to a database of a newer version, which keeps the settings that are new", async () => {
    const [old, next] = await Promise.all([openCopy("sample-data"), openCopy("schema")]);
    const rowsIn = async (db: Database, statement: string) =>
      (await db.engine.transaction((sql) => sql.query(statement))).rows;
    const urlOf = async (db: Database) => {
      const [found] = await rowsIn(db, "select current_database() as name");
      return Object.assign(new URL(server), { pathname: found?.name }).href;
    };
    const settings =
      "select key, value from platform_settings where key in ('platform_name', 'default_currency') order by key";
    await old.run(
      `delete from platform_settings where key = 'default_currency'; update platform_settings set value = 'Ours';
       alter table direct_messages disable trigger take_back; update direct_messages set deleted_at = now()`,
    );
    await next.run("alter table signals add column is_new boolean not null default true");
    execFileSync("sh", ["scripts/take-over-rows.sh", await urlOf(old), await urlOf(next)], { stdio: "pipe" });
    expect(await rowsIn(next, settings)).toEqual([
      { key: "default_currency", value: "USD" },
      { key: "platform_name", value: "Ours" },
    ]);
    const everything = `select (select count(*) from auth.users) as people, (select count(*) from notifications) as notices,
      (select count(*) from signals) as signals, (select sum(total_signals) from providers) as counted`;
    expect(await rowsIn(next, everything)).toEqual(await rowsIn(old, everything));
    expect(await rowsIn(next, "select from signals where not is_new")).toEqual([]);
    expect(await rowsIn(next, "select distinct content from direct_messages")).toEqual([{ content: "" }]);
    await Promise.all([old.close(), next.close()]);
  });

  it("writes times as the embedded one does, wherever the server stands", async () => {
    const { url, remove } = await newDatabase(server);
    const elsewhere = new URL(url);
    elsewhere.searchParams.set("options", "-c timezone=Asia/Kolkata -c datestyle=sql,dmy");
    const db = new PostgresServer(elsewhere.href, 1);
    const { rows } = await db.transaction((sql) =>
      sql.query("select to_json(at) #>> '{}' as written, at from (select '2027-02-01T20:00:00Z'::timestamptz as at) t"),
    );
    expect(rows).toEqual([{ written: "2027-02-01T20:00:00+00:00", at: new Date("2027-02-01T20:00:00Z") }]);
    await db.close();
    await remove();
  });

  it("names the roles that somebody else has to hand on, and stays empty", async () => {
    await (await openCopy("schema")).close(); // makes them
    const { url, remove } = await newDatabase(server);
    const db = new PostgresServer(url, 1);
    const owner = `vornacle_test_${process.pid}`;
    const { pathname } = new URL(url);
    await db.exec(`create role ${owner} login password 'x'; grant create on database ${pathname.slice(1)} to ${owner}`);
    const roles = readFileSync(new URL("../schema/auth.sql", import.meta.url), "utf8");
    const open = openServer(Object.assign(new URL(url), { username: owner, password: "x" }).href, [roles], (empty) =>
      empty.run(roles),
    );
    await expect(open).rejects.toThrow(`Let them run "grant anon, authenticated, service_role to ${owner}" first`);
    await db.exec(`drop owned by ${owner}; drop role ${owner}`);
    await db.close();
    await remove();
  });

  it("begins without sample people, and makes whoever proves the named address its first administrator", async () => {
    const { url: DATABASE_URL, remove } = await newDatabase(server);
    const env = {
      DATABASE_URL,
      DATA_DIR: "memory",
      BACKEND_PORT: "0",
      ENGINE: "off",
      ADMIN_EMAIL: " Boss@vornacle.test",
    };
    const backend = await startBackend(settingsFrom(env));
    await expect(startBackend(settingsFrom(env))).rejects.toThrow("another backend runs on it");
    const rows = (statement: string) => backend.db.service((sql) => sql(statement));
    expect(await rows("select from auth.users")).toEqual([]);
    const post = (path: string, body: object) =>
      fetch(`${backend.origin}/auth/v1/${path}`, { method: "POST", body: JSON.stringify(body) });
    for (const email of ["early@vornacle.test", "boss@vornacle.test"]) {
      await post("signup", { email, password: "Long-enough-1", data: {} });
      const [letter] = await rows(`select link from auth.outbox where recipient = '${email}'`);
      const token_hash = new URL(letter?.link).searchParams.get("token_hash");
      expect((await post("verify", { type: "signup", token_hash })).status).toBe(200);
    }
    expect(await rows("select email, role from profiles where role is not null")).toEqual([
      { email: "boss@vornacle.test", role: "admin" },
    ]);
    await backend.stop();
    await remove();
  });
});
