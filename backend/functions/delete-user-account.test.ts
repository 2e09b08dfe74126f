/*
 * Checks that a small account is gone with its rows, files and sessions by the end of the request,
 * and that a large one is closed at once and then cleared by repeated calls of clearClosedAccount.
 * These calls answer true while they find a closed account, so the loops here do the engine's
 * work. All tests share one backend and use up its sample accounts, so each account can serve only
 * once. The last test leaves a trigger and a stuck account behind, which any test added after it
 * would meet.
 */
import { existsSync, readdirSync } from "node:fs";
import { afterAll, beforeAll, expect, it, vi } from "vitest";
import { sampleIds } from "../seed/sample-ids";
import { queueMail } from "../server/mail/send-mail";
import { usualDemoPassword } from "../server/sample-accounts";
import { type TestBackend, testBackend } from "../testing/test-backend";
import { clearClosedAccount } from "./delete-user-account";

let backend: TestBackend;

beforeAll(async () => {
  backend = await testBackend();
});
afterAll(() => backend.stop());

it("needs a signed-in user", async () => {
  expect((await fetch(`${backend.url}/functions/v1/delete-user-account`, { method: "POST" })).status).toBe(401);
});

// Each of these accounts has rows in other tables.
it.each(["follower", "elite", "provider", "moderator", "admin"] as const)(
  "ends the account of %s with rows and files, and every session at once",
  async (name) => {
    const id = sampleIds.users[name];
    // Two sessions of one user: the first asks for the deletion, and the second must end with it.
    const [device, other] = [
      await backend.signedInAs(`${name}@vornacle.test`),
      await backend.signedInAs(`${name}@vornacle.test`),
    ];
    // The folder may not exist before the first upload, which counts as no files.
    const stored = () => (existsSync(backend.filesDir) ? readdirSync(backend.filesDir).length : 0);
    const before = stored();
    // These rows are looked up by address, not by user id. Casting a whole row of email_queue to
    // text finds the address in whichever column it stands.
    const letters = `select from email_queue where email_queue::text like '%${name}@%'
      union all select from auth.outbox where recipient like '${name}@%'
      union all select from email_unsubscribes where email like '${name}@%'`;
    await backend.db.service(async (sql) => {
      await queueMail(sql, backend, {
        to: `${name}@vornacle.test`,
        template: "x",
        subject: "x",
        paragraphs: [],
        list: "alerts",
      });
      // One mail went out, and one still waits for the mail server.
      for (const table of ["auth.outbox (recipient, kind, status)", "email_queue (recipient, template, status)"]) {
        // The unnest turns one insert into two rows, one sent and one pending.
        await sql(`insert into ${table} select $1, 'recovery', unnest('{sent,pending}'::text[])`, [
          `${name}@vornacle.test`,
        ]);
      }
    });
    const { error } = await device.storage
      .from("avatars")
      .upload(`${id}/1.png`, new Blob(["x"], { type: "image/png" }));
    // Proves that the file did arrive; without this, the later return to the old count would say
    // nothing.
    expect([error, stored()]).toEqual([null, before + 1]);

    expect(await device.functions.invoke("delete-user-account")).toMatchObject({ error: null });
    expect(stored()).toBe(before);
    expect(await backend.db.service((sql) => sql(letters))).toEqual([]);
    expect((await backend.service.from("profiles").select("id").eq("user_id", id)).data).toEqual([]);
    // Both clients still hold the tokens from their sign-in, so the refusal shows that a token is
    // worth nothing without its session.
    for (const client of [device, other]) {
      expect((await client.from("signals").select("id").limit(1)).error?.message).toBe("The session has ended");
    }
  },
);

it("closes an account with very many rows at once, and takes them away in steps, also after a restart", async () => {
  const device = await backend.signedInAs("pro@vornacle.test");
  const rows = (statement: string) => backend.db.service((sql) => sql(statement));
  // More than the 1000 rows that may go together with an account, so the request just closes it.
  await rows(`insert into trade_journal (user_id, asset, direction, entry_price)
    select '${sampleIds.users.pro}', 'EUR/USD', 'buy', 1 from generate_series(1, 2500)`);
  // These rows are to outlive the account, with their user_id emptied.
  await rows(`insert into system_analytics (metric_type, metric_name, user_id)
    select 'test', 'kept', '${sampleIds.users.pro}' from generate_series(1, 1500)`);
  expect(await device.functions.invoke("delete-user-account")).toMatchObject({ error: null });
  expect((await device.from("signals").select("id").limit(1)).error?.message).toBe("The session has ended");
  const body = JSON.stringify({ email: "pro@vornacle.test", password: usualDemoPassword });
  const signIn = await fetch(`${backend.url}/auth/v1/token?grant_type=password`, { method: "POST", body });
  expect((await signIn.json()).message).toBe("The account is gone");

  let steps = 0;
  // The 2500 and 1500 rows go in portions of up to 1000. The fourth call also deletes the account,
  // so the fifth finds none and ends the loop uncounted.
  while (await clearClosedAccount(backend)) steps += 1;
  expect(steps).toBe(4);
  expect(await rows(`select from trade_journal where user_id = '${sampleIds.users.pro}'`)).toEqual([]);
  expect(await rows("select from system_analytics where metric_name = 'kept' and user_id is null")).toHaveLength(1500);
  expect(await rows("select from auth.users where email = 'pro@vornacle.test'")).toEqual([]);
});

it("ends very many open signals of a provider in steps, too", async () => {
  const rows = (statement: string) => backend.db.service((sql) => sql(statement));
  // Takes whichever provider is left, because the test above has already deleted one of them.
  const [leaver] = await rows(`
    select p.id, user_id, email from providers p join auth.users u on u.id = user_id order by email limit 1`);
  // Only 250 rows, far below the 1000, yet they are ended in steps: open signals have a smaller
  // portion of 100.
  await rows(`insert into signals (provider_id, asset, asset_type, direction, order_type, entry_price, stop_loss, take_profit_1)
    select '${leaver?.id}', 'ZZZ/QQQ', 'forex', 'buy', 'buy_limit', 1, 0.9, 1.2 from generate_series(1, 250)`);
  const device = await backend.signedInAs(leaver?.email);
  expect(await device.functions.invoke("delete-user-account")).toMatchObject({ error: null });
  const open = `select from signals where provider_id = '${leaver?.id}' and status in ('pending', 'active')`;
  // Counted after the request, so it includes the provider's sample signals and shows that closing
  // alone ends none of the remaining ones.
  const before = (await rows(open)).length;
  expect(await clearClosedAccount(backend)).toBe(true);
  expect(await rows(open)).toHaveLength(before - 100);
  while (await clearClosedAccount(backend));
  expect(await rows(open)).toEqual([]);
  expect(await rows(`select from auth.users where id = '${leaver?.user_id}'`)).toEqual([]);
});

it("goes on with other closed accounts when one can't be cleared", async () => {
  const rows = (statement: string) => backend.db.service((sql) => sql(statement));
  const closed = "select email from auth.users where closed_at is not null";
  // Fails the deletion of this one address and lets all others pass.
  await backend.db.run(`
    create function refuse() returns trigger language plpgsql as $$ begin raise exception 'stuck'; end $$;
    create trigger refuse before delete on auth.users for each row when (old.email = 'stuck@vornacle.test')
      execute function refuse()`);
  // The stuck account was closed first and the queue goes by closed_at, so it is tried before the
  // other and would block it if a failure held up the queue.
  await rows(`insert into auth.users (email, closed_at) values
    ('stuck@vornacle.test', now() - interval '1 hour'), ('next@vornacle.test', now() - interval '1 minute')`);
  const said = vi.spyOn(console, "error").mockImplementation(() => {});
  // Ends although the stuck account is still there, so a failed one isn't offered again straight
  // away.
  while (await clearClosedAccount(backend));
  expect(await rows(closed)).toEqual([{ email: "stuck@vornacle.test" }]);
  expect(said.mock.calls.flat().join()).toContain("stuck");
  said.mockRestore();
});
