import { randomBytes } from "node:crypto";
import pg from "pg";
import { bounds } from "../server/bounds";
import { Database, within } from "../server/database";
import { isRunning } from "../server/folder-lock";
import { PostgresServer } from "../server/postgres-server";
import { digestOf } from "../server/state-name";
import { type TemplateName, templates } from "./database-templates";

/** A new server has 100 connections: with so many each, eight test files can run at once. */
const connections = 8;

function urlOf(server: string, database: string): string {
  const url = new URL(server);
  url.pathname = database;
  return url.href;
}

/** Runs `work` while no other test process adds or removes databases on the server. */
async function administer<T>(server: string, work: (client: pg.Client) => Promise<T>): Promise<T> {
  const client = new pg.Client({ connectionString: server });
  await client.connect();
  try {
    await client.query("select pg_advisory_lock(4403)");
    return await work(client);
  } finally {
    await client.end();
  }
}

/**
 * Removes older templates of the kind, and copies of processes that were killed. A database that somebody is connected
 * to can't be removed, and stays.
 */
async function removeLeftovers(client: pg.Client, prefix: string): Promise<void> {
  const { rows } = await client.query(
    "select datname as name from pg_database where datname like 'vornacle\\_test\\_%'",
  );
  for (const { name } of rows) {
    const owner = /^vornacle_test_copy_(\d+)_/.exec(name)?.[1];
    if (owner ? isRunning(Number(owner)) : !name.startsWith(prefix)) continue;
    await client.query(`drop database ${name}`).catch(() => {});
  }
}

async function copyOf(template: string, server: string, client: pg.Client) {
  const name = `vornacle_test_copy_${process.pid}_${randomBytes(4).toString("hex")}`;
  await client.query(`create database ${name} template ${template}`);
  // Without "force", for which the operator's role would need rights over the server's own processes.
  const remove = () => administer(server, (later) => later.query(`drop database ${name}`));
  return { url: urlOf(server, name), remove };
}

/** An empty database of a test. */
export const newDatabase = (server: string) => administer(server, (client) => copyOf("template1", server, client));

/** An empty database whose owner may do no more than docs/running-it.md tells the operator to allow them. */
export async function newOwnDatabase(server: string) {
  const owner = `vornacle_test_owner_${process.pid}`;
  const { url, remove } = await newDatabase(server);
  await administer(server, async (client) => {
    const { rowCount } = await client.query("select from pg_roles where rolname = $1", [owner]);
    if (!rowCount) await client.query(`create role ${owner} login password 'x'`);
    for (const role of ["anon", "authenticated", "service_role"]) {
      await client.query(`do $$ begin create role ${role}; exception when duplicate_object then end $$`);
      await client.query(`grant ${role} to ${owner}`);
    }
    await client.query(`alter database ${new URL(url).pathname.slice(1)} owner to ${owner}`);
  });
  const removeBoth = async () => {
    await remove();
    // This fails, and may, while another database belongs to the same role.
    await administer(server, (client) => client.query(`drop role ${owner}`)).catch(() => {});
  };
  return { url: Object.assign(new URL(url), { username: owner, password: "x" }).href, remove: removeBoth };
}

async function makeTemplate(server: string, client: pg.Client, name: TemplateName, template: string): Promise<void> {
  await client.query("drop database if exists vornacle_test_unfinished");
  await client.query("create database vornacle_test_unfinished");
  const engine = new PostgresServer(urlOf(server, "vornacle_test_unfinished"), 1);
  try {
    await engine.transaction((transaction) => templates[name].fill(within(transaction)));
  } finally {
    await engine.close(); // a database with a connection can't be renamed
  }
  await client.query(`alter database vornacle_test_unfinished rename to ${template}`);
}

/** A copy on a PostgreSQL server of a database that is filled once for all test processes. */
export async function openServerCopy(server: string, name: TemplateName): Promise<Database> {
  const prefix = `vornacle_test_${name.replaceAll("-", "_")}_`;
  const template = prefix + digestOf(templates[name].sources());
  // Copied before others get their turn: the tests of another checkout would remove this template as a leftover.
  const { url, remove } = await administer(server, async (client) => {
    const { rowCount } = await client.query("select from pg_database where datname = $1", [template]);
    if (!rowCount) {
      await removeLeftovers(client, prefix);
      await makeTemplate(server, client, name, template);
    }
    return copyOf(template, server, client);
  });
  const engine = new PostgresServer(url, connections);
  const close = async () => {
    await engine.close();
    await remove();
  };
  return Object.assign(new Database(engine, bounds.seconds.server), { close });
}
