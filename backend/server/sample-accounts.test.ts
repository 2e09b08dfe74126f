import { afterAll, expect, it } from "vitest";
import { newInstallation } from "../testing/new-installation";
import { testBackend } from "../testing/test-backend";
import { accountsOpenTo, usualDemoPassword } from "./sample-accounts";
import type { Settings } from "./settings";

const place = await newInstallation();
afterAll(() => place.remove());

const names = ["admin", "moderator", "trader"];
const own = "Own-password-1";

const post = (url: string, path: string, body: object, token = "", method = "POST") =>
  fetch(`${url}/auth/v1/${path}`, {
    method,
    headers: { authorization: `Bearer ${token}` },
    body: JSON.stringify(body),
  });
const signIn = (url: string, name: string, password: string) =>
  post(url, "token?grant_type=password", { email: `${name}@vornacle.test`, password });

/** Starts on the same data with these settings, and tells whom each password lets in. */
async function start(settings: Partial<Settings>, work?: (url: string) => Promise<void>) {
  const backend = await testBackend({ ...place.settings, ...settings });
  await work?.(backend.url);
  const letsIn = async (password: string) => {
    const found = [];
    for (const name of names) if ((await signIn(backend.url, name, password)).ok) found.push(name);
    return found;
  };
  const found = { usual: await letsIn(usualDemoPassword), set: await letsIn("Set-later-1"), own: await letsIn(own) };
  expect(await accountsOpenTo(backend.db, "Set-later-1", names)).toEqual(found.set);
  const written = await backend.db.service((sql) =>
    sql("select n from unnest(($1::text)::text[]) n where gets_letters('alerts', n || '@vornacle.test')", [
      `{${names}}`,
    ]),
  );
  expect(written.map(({ n }) => n).sort()).toEqual(Object.values(found).flat().sort()); // nobody reads the mails of others
  await backend.stop();
  return found;
}

/** Has the account choose one password after the other. */
const change =
  (name: string, ...passwords: string[]) =>
  async (url: string) => {
    const { access_token } = await (await signIn(url, name, usualDemoPassword)).json();
    for (const password of passwords) {
      expect((await post(url, "user", { password }, access_token, "PUT")).status).toBe(200);
    }
  };

it("opens sample accounts with the sample's password only while there are sample data", async () => {
  const nobody = { usual: [], set: [], own: [] };
  expect(await start({}, change("moderator", own, usualDemoPassword))).toEqual({ ...nobody, usual: names });
  expect(await start({ sampleData: false })).toEqual(nobody);
  const chooseUsual = async (url: string) => {
    const { access_token } = await (await signIn(url, "admin", "Set-later-1")).json();
    expect((await post(url, "user", { password: usualDemoPassword }, access_token, "PUT")).status).toBe(400);
  };
  expect(await start({ demoPassword: "Set-later-1" }, chooseUsual)).toEqual({ ...nobody, set: names });
  expect(await start({ sampleData: false })).toEqual(nobody);
  expect(await start({ demoPassword: usualDemoPassword }, change("admin", own))).toEqual({
    ...nobody,
    usual: ["moderator", "trader"],
    own: ["admin"],
  });
  expect(await start({ sampleData: false })).toEqual({ ...nobody, own: ["admin"] });
});
