/*
 * Backs up an installation, restores it into a second one, and checks that the old signed
 * addresses still open their files there. Then it takes away one piece after another and expects
 * the backend to refuse to start, with a message that names what is missing. With a database
 * server the data travels through pg_dump and pg_restore; otherwise copying the data folder is
 * enough. Whatever is started or created is noted in two lists and cleared away at the end.
 */
import { execFileSync } from "node:child_process";
import { cpSync, readdirSync, readFileSync, rmSync } from "node:fs";
import { join } from "node:path";
import { afterAll, expect, it } from "vitest";
import { type Installation, newInstallation } from "../testing/new-installation";
import { type TestBackend, testBackend } from "../testing/test-backend";

const places: Installation[] = [];
const backends: TestBackend[] = [];
// Backends stop before their folders and databases are removed from under them.
afterAll(async () => {
  for (const backend of backends) await backend.stop();
  for (const { remove } of places) await remove();
});

async function emptyPlace(): Promise<Installation> {
  const place = await newInstallation();
  places.push(place);
  return place;
}

/**
 * An empty filesKey starts the backend without sealing. One that refuses to start is never listed,
 * so nothing has to be stopped.
 */
async function start({ settings }: Installation, filesKey = "long and secret"): Promise<TestBackend> {
  const backend = await testBackend({ ...settings, filesKey });
  backends.push(backend);
  return backend;
}

/**
 * Takes the backend off the list, so that afterAll doesn't stop it again. Give it only one that is
 * still listed.
 */
const stop = (backend: TestBackend) => backends.splice(backends.indexOf(backend), 1)[0]?.stop();

const run = (command: string, ...values: string[]) => execFileSync(command, values, { stdio: "pipe" });

/** Uploads an identity paper and gives the signed address at which it opens for an hour. */
async function uploadPaper(backend: TestBackend, number: number): Promise<string> {
  const trader = await backend.signedInAs("trader@vornacle.test");
  const [row] = await backend.db.service((sql) =>
    sql("select id from auth.users where email = 'trader@vornacle.test'"),
  );
  const papers = trader.storage.from("kyc-documents");
  const path = `${row?.id}/id-document-${number}.pdf`;
  await papers.upload(path, new Blob(["My passport"], { type: "application/pdf" }));
  const { data } = await papers.createSignedUrl(path, 3600);
  // Without the host the address can be tried on the restored backend, too.
  return (data?.signedUrl ?? "").replace(backend.url, "");
}

it("begins anew from a backup with everything that people had, and with nothing less", async () => {
  const [place, other] = [await emptyPlace(), await emptyPlace()];
  const unsealed = await start(place, "");
  const addresses = [await uploadPaper(unsealed, 1)];
  await stop(unsealed);
  const backend = await start(place);
  addresses.push(await uploadPaper(backend, 2));

  const { databaseUrl, dataDir } = place.settings;
  const dump = join(other.settings.dataDir, "market.dump");
  if (databaseUrl) run("pg_dump", "--format=custom", `--file=${dump}`, databaseUrl);
  // The folder is copied only after the stop, when nothing writes to it any more.
  await stop(backend);
  cpSync(dataDir, other.settings.dataDir, { recursive: true });
  const restore = (into: Installation, ...options: string[]) =>
    run("pg_restore", "--no-owner", "--exit-on-error", `--dbname=${into.settings.databaseUrl}`, ...options, dump);
  if (databaseUrl) restore(other);

  const restored = await start(other);
  for (const address of addresses) {
    // Bytes 3 to 10 of "My passport" are "passport"; this must work for the sealed file as well as
    // the unsealed one.
    const paper = await fetch(restored.url + address, { headers: { range: "bytes=3-10" } });
    expect([paper.status, await paper.text()]).toEqual([206, "passport"]);
  }

  const files = join(other.settings.dataDir, "files");
  // Read as latin1, every byte becomes one character, so sealed files can be searched like text.
  const readable = readdirSync(files).filter((name) =>
    readFileSync(join(files, name), "latin1").includes("My passport"),
  );
  expect(readable).toHaveLength(1); // what was uploaded before there was a key
  rmSync(files, { recursive: true });
  expect((await fetch(restored.url + addresses[0])).status).toBe(404);
  await stop(restored);
  await expect(start(other)).rejects.toThrow(`uploaded files aren't in ${files}`);

  if (databaseUrl) {
    // The start with a key left its digest in the database, so a start without one no longer fits.
    await expect(start(place, "")).rejects.toThrow("FILES_KEY isn't the one");
    rmSync(join(dataDir, "secret.json"));
    await expect(start(place)).rejects.toThrow(`its keys aren't in ${dataDir}`);
    const halfRestored = await emptyPlace();
    // Leaves out the last section of the dump, in which the row rules stand.
    restore(halfRestored, "--section=pre-data", "--section=data");
    await expect(start(halfRestored)).rejects.toThrow("its row rules are missing");
  }
});
