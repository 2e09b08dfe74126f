/*
 * Tests appeals over HTTP, as a banned person without a session would send them, and reads the
 * outcome from the error text and the tables. The first test takes one account through refusals,
 * two appeals and a third that is one too many. The second uses another account, so that its wrong
 * guesses don't add to those of the first.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { sampleIds } from "../seed/sample-ids";
import { type TestBackend, testBackend } from "../testing/test-backend";

let backend: TestBackend;
beforeAll(async () => {
  backend = await testBackend();
});
afterAll(() => backend.stop());

const rows = (statement: string) => backend.db.service((sql) => sql(statement));
const { elite } = sampleIds.users;

/**
 * Gives the error of the answer, or "filed" when there is none. The defaults make a valid appeal,
 * so each call names only what it changes.
 */
async function appeal(email: string, password = "Vornacle-demo-1", reason = "It was my brother") {
  const answer = await fetch(`${backend.url}/functions/v1/appeal-ban`, {
    method: "POST",
    body: JSON.stringify({ email, password, reason }),
  });
  return (await answer.json()).error ?? "filed";
}

it("files an appeal of whoever is banned and knows the password, one for each ban, and opens no session", async () => {
  // Two of these four bans hold, so two appeals are possible. The one that has run out and the one
  // that was lifted must not take any.
  await rows(`insert into user_bans (user_id, reason, ban_type, expires_at, is_active) values
    ('${elite}', 'for a day', 'temporary', now() + interval '1 day', true), ('${elite}', 'for good', 'permanent', null, true),
    ('${elite}', 'over', 'temporary', now() - interval '1 day', true), ('${elite}', 'lifted', 'permanent', null, false)`);
  expect(await appeal("elite@vornacle.test", "a guess")).toBe("Invalid login credentials");
  // The reason is trimmed before its length is checked, so a space counts as empty.
  expect(await appeal("elite@vornacle.test", undefined, " ")).toBe("Please say why");
  expect(await appeal("follower@vornacle.test")).toBe("Your account is open again. You can sign in.");
  expect(await appeal("Elite@vornacle.test")).toBe("filed");
  expect(await appeal("elite@vornacle.test")).toBe("filed");
  // Both bans have their appeal by now, but they still hold, which decides between the two
  // refusals.
  expect(await appeal("elite@vornacle.test")).toBe("You have appealed already. The answer comes by email.");
  const filed = `select b.reason, a.status from ban_appeals a join user_bans b on b.id = ban_id
    where a.user_id = '${elite}' order by a.created_at`;
  expect(await rows(filed)).toEqual([
    { reason: "for good", status: "pending" },
    { reason: "for a day", status: "pending" },
  ]);
  expect(await rows(`select from auth.sessions where user_id = '${elite}'`)).toEqual([]);
});

it("counts its tries with those of signing in", async () => {
  const sign = () =>
    backend.anon.auth
      .signInWithPassword({ email: "pro@vornacle.test", password: "a guess" })
      .then(({ error }) => error?.message);
  // Five rounds of two wrong guesses make ten in the shared count.
  for (let tries = 0; tries < 5; tries += 1) {
    expect(await appeal("pro@vornacle.test", "a guess")).toBe("Invalid login credentials");
    expect(await sign()).toBe("Invalid login credentials");
  }
  // The password is right this time, and the try is refused all the same.
  expect(await appeal("pro@vornacle.test")).toBe("Request rate limit reached");
});
