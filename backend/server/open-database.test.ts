import { describe, expect, it } from "vitest";
import { openCopy } from "../testing/database-copy";
import { newDatabase } from "../testing/server-databases";
import type { Row } from "./database";
import { openDatabase } from "./open-database";
import { PostgresServer } from "./postgres-server";
import { settingsFrom } from "./settings";
import { startBackend } from "./start";

const server = process.env.TEST_DATABASE_URL ?? "";

describe.runIf(server)("a database on a server", () => {
  it("knows all letters, or is left empty", async () => {
    const { url, remove } = await newDatabase(server);
    const db = new PostgresServer(url, 1);
    const name = `vornacle_test_ascii_${process.pid}`;
    await db.exec(`create database ${name} encoding 'SQL_ASCII' locale 'C' template template0`);
    const databaseUrl = Object.assign(new URL(url), { pathname: name }).href;
    await expect(openDatabase({ ...settingsFrom({}), databaseUrl })).rejects.toThrow("it keeps texts as SQL_ASCII");
    await db.exec(`drop database ${name}`);
    await db.close();
    await remove();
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
    const databaseUrl = Object.assign(new URL(url), { username: owner, password: "x" }).href;
    const open = openDatabase({ ...settingsFrom({}), databaseUrl });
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
    const { digest } = (
      await backend.db.engine.transaction((sql) => sql.query("select digest from backend.statements"))
    ).rows[0] as Row;
    await backend.db.run("update backend.statements set digest = 'of another version'");
    await expect(startBackend(settingsFrom(env))).rejects.toThrow(
      "another backend runs on it, of a version with other",
    );
    await backend.db.run(`update backend.statements set digest = '${digest}'`);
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
