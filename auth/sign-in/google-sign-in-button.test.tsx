/*
 * Tests the Google button against a test backend, with Google itself replaced by a key pair and a
 * fake service on `window`. The backend is given the public key, and the tests sign tokens with
 * the private one, so its check of signature and nonce really runs. Each test sets up or leaves
 * out the fake service first, then loads fresh modules through `openPage`, and only then draws the
 * button.
 */
import { generateKeyPairSync, sign } from "node:crypto";
import { afterAll, afterEach, beforeAll, expect, it, vi } from "vitest";
import { type TestBackend, testBackend } from "~/backend/testing/test-backend";
import { openTestWindow } from "~/core/test-window";

/**
 * Made anew for each run; `credentialFor` signs with the private half.
 */
const google = generateKeyPairSync("rsa", { modulusLength: 2048 });
const clientId = "our-site";

let backend: TestBackend;

beforeAll(async () => {
  // The `kid` must equal the one in the token's header, as that is how a verifier picks the key.
  const key = { ...google.publicKey.export({ format: "jwk" }), kid: "one" };
  backend = await testBackend({ googleClientId: clientId, googleKeys: JSON.stringify({ keys: [key] }) });
  // The window and the client id are set before a test imports the component, which happens only
  // inside `openPage`.
  openTestWindow(backend.url);
  vi.stubEnv("VITE_GOOGLE_CLIENT_ID", clientId);
});
afterAll(() => backend.stop());
afterEach(async () => {
  // Imported here and not at the top, so that it is the copy with which `openPage` has drawn.
  const { cleanup } = await import("@testing-library/react");
  cleanup();
  // The service and the script tag would otherwise leak into the next test: the first would make
  // loading succeed, the second would be reused instead of added.
  window.google = undefined;
  document.head.replaceChildren();
});

/** The token that Google gives for the nonce which it was told. */
function credentialFor(nonce: string): string {
  const encode = (part: object) => Buffer.from(JSON.stringify(part)).toString("base64url");
  // `aud` repeats the client id that the backend was given, and `exp` counts in seconds, one
  // minute ahead.
  const claims = {
    iss: "https://accounts.google.com",
    aud: clientId,
    exp: Math.floor(Date.now() / 1000) + 60,
    sub: "1",
    email: "google@vornacle.test",
    email_verified: true,
    nonce,
  };
  // A signed token is header, claims and signature joined by dots, and the signature covers the
  // first two with the dot between them.
  const text = `${encode({ alg: "RS256", kid: "one" })}.${encode(claims)}`;
  return `${text}.${sign("RSA-SHA256", Buffer.from(text), google.privateKey).toString("base64url")}`;
}

/** Google's service as its script leaves it on the page: its button signs in at once. */
function fakeGoogle(answer = credentialFor): void {
  // Filled by `initialize`, which has to come before a click on the button, as in the component.
  let settings: { nonce: string; callback: (response: { credential: string }) => void };
  const id = {
    initialize: (given: typeof settings) => {
      settings = given;
    },
    renderButton: (container: HTMLElement) => {
      const button = document.createElement("button");
      // Answers with the nonce from `initialize`, which is the hashed one. A test can pass its own
      // `answer` to return a token for something else.
      button.onclick = () => settings.callback({ credential: answer(settings.nonce) });
      container.append(button);
    },
    prompt: () => {},
  };
  window.google = { accounts: { id } };
}

async function openPage() {
  // The loader keeps its promise in a module variable. Without the reset, a test would get the
  // outcome of the one before it.
  vi.resetModules();
  const [{ render, screen, fireEvent }, { GoogleSignInButton }, { Toaster }] = await Promise.all([
    import("@testing-library/react"),
    import("./google-sign-in-button"),
    import("sonner"),
  ]);
  const draw = () =>
    render(
      <>
        <GoogleSignInButton />
        <Toaster />
      </>,
    );
  return { draw, fireEvent, screen };
}

it("signs in with a token that is bound to this page, and tells who has invited the newcomer", async () => {
  // Takes any profile that has a code; the last expectation compares with this same row.
  const [inviter] = await backend.db.service((sql) =>
    sql<{ referral_code: string }>("select referral_code from profiles where referral_code is not null limit 1"),
  );
  window.localStorage.setItem("vornacle_referral", inviter?.referral_code ?? "");
  fakeGoogle();
  const { draw, fireEvent, screen } = await openPage();
  draw();
  await screen.findByText("Continue with Google");
  // Our button says it is ready before the nonce is made and the fake button drawn. A click before
  // the second button exists would fall back to `prompt`, which does nothing here.
  await vi.waitFor(() => expect(document.querySelectorAll("button")).toHaveLength(2));
  fireEvent.click(screen.getByRole("button", { name: "Continue with Google" }));
  // The stored code disappears only after the sign-in, so this wait also covers the steps before
  // it.
  await vi.waitFor(() => expect(window.localStorage.getItem("vornacle_referral")).toBeNull());
  expect(window.localStorage.getItem("sb-localhost-auth-token")).toContain("google@vornacle.test");
  const invited = await backend.db.service((sql) =>
    sql(`select referral_code from referrals r join profiles p on p.user_id = r.referrer_id
      join auth.users u on u.id = r.referred_id where u.email = 'google@vornacle.test'`),
  );
  expect(invited).toEqual([inviter]);
});

it("can be pressed again after a refused token", async () => {
  // Ignores the nonce it is told, so the token is signed correctly but bound to another nonce.
  fakeGoogle(() => credentialFor("of another page"));
  const { draw, fireEvent, screen } = await openPage();
  draw();
  await screen.findByText("Continue with Google");
  await vi.waitFor(() => expect(document.querySelectorAll("button")).toHaveLength(2));
  fireEvent.click(screen.getByRole("button", { name: "Continue with Google" }));
  await screen.findByText("Signing in…");
  await screen.findByText("Google's token could not be verified");
  // The label returns only because the failure clears the busy state.
  await screen.findByText("Continue with Google");
});

it("says so when Google's script is blocked, and doesn't ask for it twice", async () => {
  const { draw, screen } = await openPage();
  const first = draw();
  await vi.waitFor(() => expect(document.querySelectorAll("script")).toHaveLength(1));
  expect(screen.getByRole("button").textContent).toBe("Connecting to Google…");
  // No real script is fetched; the event alone plays the blocked request.
  document.querySelector("script")?.dispatchEvent(new window.Event("error"));
  await screen.findByText(/Couldn't load Google sign-in \(GIS load failed\)/);
  first.unmount();
  draw();
  await screen.findByText(/GIS load failed/);
  // The second drawing got the kept rejection, so it showed the message without adding another
  // tag.
  expect(document.querySelectorAll("script")).toHaveLength(1);
});
