import { createHash, generateKeyPairSync, sign } from "node:crypto";
import { afterAll, beforeAll, expect, it } from "vitest";
import { type TestBackend, testBackend } from "../../testing/test-backend";

const google = generateKeyPairSync("rsa", { modulusLength: 2048 });
const stranger = generateKeyPairSync("rsa", { modulusLength: 2048 });

let backend: TestBackend;
beforeAll(async () => {
  const key = { ...google.publicKey.export({ format: "jwk" }), kid: "one" };
  backend = await testBackend({ googleClientId: "our-site", googleKeys: JSON.stringify({ keys: [key] }) });
});
afterAll(() => backend.stop());

const nonce = "raw nonce";

function googleToken(changes: Record<string, unknown>, key = google.privateKey) {
  const encode = (value: unknown) => Buffer.from(JSON.stringify(value)).toString("base64url");
  const claims = {
    iss: "https://accounts.google.com",
    aud: "our-site",
    exp: Math.floor(Date.now() / 1000) + 60,
    nonce: createHash("sha256").update(nonce).digest("hex"),
    sub: "1234",
    email: "squatted@vornacle.test",
    email_verified: true,
    ...changes,
  };
  const body = `${encode({ alg: "RS256", kid: "one" })}.${encode(claims)}`;
  return `${body}.${sign("RSA-SHA256", Buffer.from(body), key).toString("base64url")}`;
}

it.each([
  ["a foreign key", {}, stranger.privateKey],
  ["another issuer", { iss: "https://evil.test" }],
  ["another site's token", { aud: "their-site" }],
  ["an expired token", { exp: 1 }],
  ["a replayed token", { nonce: "other" }],
  ["an address Google has not tested", { email_verified: false }],
])("refuses Google's word with %s", async (_case, changes, key?) => {
  const answer = await backend.anon.auth.signInWithIdToken({
    provider: "google",
    token: googleToken(changes, key),
    nonce,
  });
  expect(answer.error?.code).toBe("bad_jwt");
});

it("takes Google's word, and drops the password that a stranger set for the address", async () => {
  const email = "squatted@vornacle.test";
  const password = "Right-horse-1";
  await backend.anon.auth.signUp({ email, password });
  const signInWithGoogle = () =>
    backend.anon.auth.signInWithIdToken({ provider: "google", token: googleToken({}), nonce });
  const first = await signInWithGoogle();
  expect(first.data.user?.email).toBe(email);
  expect((await signInWithGoogle()).data.user?.id).toBe(first.data.user?.id);
  expect((await backend.anon.auth.signInWithPassword({ email, password })).error).not.toBeNull();
});
