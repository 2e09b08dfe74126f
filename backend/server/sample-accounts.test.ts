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

it("leaves whoever took over a sample account no right of it where the sample is shut, nor the first administrator's place", async () => {
  const { settings, remove } = await newInstallation();
  const trial = await testBackend(settings);
  await change("admin", own)(trial.url);
  await change("provider", own)(trial.url);
  await trial.db.service((sql) =>
    sql("update auth.users set email = 'thief@market.test' where email = 'senior-admin@vornacle.test'"),
  );
  await trial.stop();

  const open = () => testBackend({ ...settings, sampleData: false });
  const site = await open();
  const rows = (statement: string) => site.db.service((sql) => sql(statement));
  for (const email of ["admin@vornacle.test", "thief@market.test"]) {
    const thief = await site.signedInAs(email);
    expect((await thief.rpc("get_my_module_access")).data).toEqual([]);
    expect((await thief.from("user_roles").select()).data).toEqual([]);
  }
  const claims = `select p.id as record, payout_balance(u.id) > 0 as "hasMoney", k.status as papers
    from auth.users u left join providers p on p.user_id = u.id join kyc_submissions k on k.user_id = u.id`;
  expect(await rows(`${claims} where email = 'provider@vornacle.test'`)).toEqual([
    { record: null, hasMoney: false, papers: "pending" },
  ]);

  // Somebody who stays gets a role of the site's own.
  await rows("select appoint_first_administrator(id) from auth.users where email = 'thief@market.test'");
  await site.stop();
  const later = await open();
  const staff = await later.signedInAs("thief@market.test");
  expect((await staff.from("user_roles").select("role").eq("role", "admin")).data).toEqual([{ role: "admin" }]);
  await later.stop();
  await remove();
});
