/*
 * One long test follows an installation from trial to restored server: sample data in a folder, an
 * SQL dump loaded into a database server, nginx in front, a backup brought back, and at last a
 * price feed that falls silent. The data folder stays the same throughout, while the database
 * behind it changes twice. Between the steps `look` signs in as the same early user and measures
 * what is left for them. The nginx block and the price command are cut out of docs/running-it.md,
 * so a change to that page can fail this test.
 */
import { execFileSync, spawn } from "node:child_process";
import { once } from "node:events";
import { mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { expect, it } from "vitest";
import { WebSocket } from "ws";
import { freePort } from "../testing/backend-process";
import { newInstallation } from "../testing/new-installation";
import { type TestBackend, testBackend } from "../testing/test-backend";
import { startMailServer } from "./mail/small-mail-server";

const root = join(import.meta.dirname, "../..");
const run = (command: string, ...values: string[]) => execFileSync(command, values, { cwd: root, stdio: "pipe" });

/** The web server as the page for operators has it, without TLS and names. */
async function startNginx(backendPort: number): Promise<{ url: string; stop: () => Promise<void> }> {
  const folder = mkdtempSync(join(tmpdir(), "nginx-"));
  // nginx makes the five folders inside "temp" by itself, but not their parent.
  mkdirSync(join(folder, "temp"));
  const port = await freePort();
  const page = readFileSync(join(root, "docs/running-it.md"), "utf8");
  // Takes everything from the line that starts with "upstream backend" up to the closing fence of
  // that code block. If the page loses that line, the block is empty, nginx listens nowhere, and
  // the wait below fails.
  const [block = ""] = /^upstream backend [\s\S]*?(?=^```)/m.exec(page) ?? [];
  // The lines about the site and its www name go, either port number becomes that of the one test
  // backend, and the server name gives way to a listen directive on the free port.
  const http = block
    .replace(/^upstream site.*|^server \{ server_name www.*/gm, "")
    .replace(/4401|4411/g, String(backendPort))
    .replace("server_name backend.example.com;", `listen 127.0.0.1:${port};`);
  // Relative paths count from the folder given with -p, so that nginx needs no rights to the
  // places it was built with.
  const places = ["client_body", "proxy", "fastcgi", "uwsgi", "scgi"].map((name) => `${name}_temp_path temp/${name};`);
  writeFileSync(
    join(folder, "nginx.conf"),
    `daemon off; pid nginx.pid; error_log stderr; events {} http { access_log off; ${places.join(" ")} ${http} }`,
  );
  const server = spawn("nginx", ["-p", folder, "-c", "nginx.conf"], { stdio: "inherit" });
  const url = `http://127.0.0.1:${port}`;
  // A refused connection counts as 0 while nginx starts. A 404 for the bare address ends the wait,
  // and the 502 of an unreachable backend wouldn't.
  await expect
    .poll(() =>
      fetch(url).then(
        ({ status }) => status,
        () => 0,
      ),
    )
    .toBe(404);
  // The folder may go only after the exit, since nginx uses its files until then.
  const stop = async () => {
    server.kill();
    await once(server, "exit");
    rmSync(folder, { recursive: true, force: true });
  };
  return { url, stop };
}

/** What somebody who came during the trial finds. */
async function look(url: string): Promise<number[]> {
  const body = JSON.stringify({ email: "early@vornacle.test", password: "Long-enough-1" });
  const signIn = await fetch(`${url}/auth/v1/token?grant_type=password`, { method: "POST", body });
  const { access_token, user } = await signIn.json();
  const headers = { authorization: `Bearer ${access_token}`, "content-type": "image/png" };
  // Each look uploads under a new name, because the backends of this test share one data folder.
  const file = `${url}/storage/v1/object/avatars/${user?.id}/${Date.now()}.png`;
  const upload = await fetch(file, { method: "POST", headers, body: Buffer.alloc(2 * 1024 ** 2) }); // more than nginx takes by itself
  const trades = await (await fetch(`${url}/rest/v1/trade_journal?select=asset`, { headers })).json();
  // `once` rejects when the socket reports an error, so an upgrade that the proxy doesn't pass on
  // fails the test here and not in the numbers returned.
  const socket = new WebSocket(`${url.replace("http", "ws")}/realtime/v1/websocket?vsn=2.0.0`);
  await once(socket, "open");
  socket.terminate();
  return [signIn.status, upload.status, trades.length];
}

async function comeEarly({ url, db, anon }: TestBackend): Promise<void> {
  const { error } = await anon.auth.signUp({ email: "early@vornacle.test", password: "Long-enough-1" });
  expect(error).toBeNull();
  // Stands in for the click on a link in a mail, without which the address would stay unconfirmed.
  await db.service((sql) =>
    sql("update auth.users set email_confirmed_at = now() where email = 'early@vornacle.test'"),
  );
  await db.service((sql) =>
    sql(`insert into trade_journal (user_id, asset, direction, entry_price)
      select id, 'EUR/USD', 'buy', 1 from auth.users where email = 'early@vornacle.test'`),
  );
  // The state to compare with later: sign-in and upload succeed, and the one trade inserted above
  // is found.
  expect(await look(url)).toEqual([200, 200, 1]);
}

/** Sends prices as the page for operators says. */
async function feed(url: string, serviceKey: string): Promise<void> {
  const page = readFileSync(join(root, "docs/running-it.md"), "utf8");
  const [, path, rest = ""] = /^curl -X POST https:\/\/backend.example.com(\S+)([\s\S]*?)^```/m.exec(page) ?? [];
  // Each -H option of the command becomes a pair of name and value, with the real key in place of
  // $SERVICE_KEY.
  const headers = [...rest.matchAll(/-H "(.+?): (.+?)"/g)].map(([, name = "", value = ""]) => [
    name,
    value.replace("$SERVICE_KEY", serviceKey),
  ]);
  // The dot doesn't match a line break, so the body has to stand on one line of the page.
  const [, body] = /-d '(.+)'/.exec(rest) ?? [];
  const answer = await fetch(url + path, { method: "POST", headers: Object.fromEntries(headers), body });
  expect(answer.status).toBe(201);
}

/** As if the last price had come five minutes ago, and the engine had been at work since. */
const fiveMinutesLater = ({ db }: TestBackend) =>
  db.service(async (sql) => {
    await sql("update live_prices set received_at = received_at - interval '5 minutes'");
    await sql("insert into evaluation_cycles (started_at) values (now() - interval '125 seconds')");
  });

it.runIf(process.env.TEST_DATABASE_URL)(
  "takes the people of a trial along to a database server, stands behind nginx, goes back to a backup, and says that the feed is silent",
  async () => {
    // Of the trial only the data folder is used, and of the other two only the databases.
    const [trial, server, restored] = [await newInstallation(), await newInstallation(), await newInstallation()];
    const { dataDir } = trial.settings;
    const early = await testBackend({ dataDir, databaseUrl: null, sampleData: true });
    await comeEarly(early);
    // Stopped first, because the dump works on the same data folder from a process of its own.
    await early.stop();

    const dump = join(dataDir, "market.sql");
    // `run` passes no environment of its own, and this command has to be told the folder in
    // DATA_DIR.
    execFileSync(process.execPath, ["scripts/run.mjs", "dump", dump], {
      cwd: root,
      env: { ...process.env, DATA_DIR: dataDir },
    });
    const { databaseUrl } = server.settings;
    run("psql", "--quiet", `--file=${dump}`, databaseUrl ?? "");
    const settings = { dataDir, databaseUrl, sampleData: false };
    const grown = await testBackend(settings);
    const nginx = await startNginx(Number(new URL(grown.url).port));
    expect(await look(nginx.url)).toEqual([200, 200, 1]);

    const backup = join(dataDir, "market.dump");
    run("pg_dump", "--format=custom", `--file=${backup}`, databaseUrl ?? "");
    await grown.db.service((sql) => sql("delete from trade_journal")); // what a bad update could do
    expect(await look(nginx.url)).toEqual([200, 200, 0]);
    await grown.stop();
    await nginx.stop();
    // Goes into the third, still empty database, so nothing left of the damaged one can mix in.
    // Any statement that fails ends the command, and with it the test.
    run("pg_restore", "--no-owner", "--exit-on-error", `--dbname=${restored.settings.databaseUrl}`, backup);
    const mailServer = await startMailServer();
    const back = await testBackend({
      ...settings,
      databaseUrl: restored.settings.databaseUrl,
      smtpUrl: mailServer.url,
      engine: true,
    });
    // The count of trades went from 1 to 0 and is 1 again, which only the backup can explain.
    expect(await look(back.url)).toEqual([200, 200, 1]);

    // Prices must come in before the times are moved, since the update only changes rows that
    // exist.
    await feed(back.url, back.keys.service);
    await fiveMinutesLater(back);
    const silence = () => mailServer.mails.find(({ text }) => text.includes("Subject: No prices are coming in"));
    await expect.poll(silence, { timeout: 60_000 }).toMatchObject({ to: "operator@vornacle.test" });
    await back.stop();
    mailServer.close();
    // The three databases belong to one role, which can be dropped only along with the last of
    // them.
    for (const { remove } of [trial, server, restored]) await remove();
  },
);
