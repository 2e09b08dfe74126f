import { existsSync, readdirSync } from "node:fs";
import { afterAll, beforeAll, expect, it } from "vitest";
import { sampleIds } from "../seed/sample-ids";
import { type TestBackend, testBackend } from "../testing";

let backend: TestBackend;

beforeAll(async () => {
  backend = await testBackend();
});
afterAll(() => backend.stop());

it("needs a signed-in user", async () => {
  expect((await fetch(`${backend.url}/functions/v1/delete-user-account`, { method: "POST" })).status).toBe(401);
});

// Each of them has other rows that hang on the account.
it.each(["follower", "elite", "provider", "moderator", "admin"] as const)(
  "ends the account of %s with rows and files, and every session at once",
  async (name) => {
    const id = sampleIds.users[name];
    const [device, other] = [
      await backend.signedInAs(`${name}@vornacle.test`),
      await backend.signedInAs(`${name}@vornacle.test`),
    ];
    const stored = () => (existsSync(backend.filesDir) ? readdirSync(backend.filesDir).length : 0);
    const before = stored();
    const { error } = await device.storage
      .from("avatars")
      .upload(`${id}/1.png`, new Blob(["x"], { type: "image/png" }));
    expect([error, stored()]).toEqual([null, before + 1]);

    expect(await device.functions.invoke("delete-user-account")).toMatchObject({ error: null });
    expect(stored()).toBe(before);
    expect((await backend.service.from("profiles").select("id").eq("user_id", id)).data).toEqual([]);
    for (const client of [device, other]) {
      expect((await client.from("signals").select("id").limit(1)).error?.message).toBe("The session has ended");
    }
  },
);
