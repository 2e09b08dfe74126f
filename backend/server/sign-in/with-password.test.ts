import { once } from "node:events";
import { request } from "node:http";
import { afterAll, beforeAll, expect, it, vi } from "vitest";
import { type TestBackend, testBackend } from "../../testing/test-backend";

let backend: TestBackend;
beforeAll(async () => {
  backend = await testBackend();
});
afterAll(() => backend.stop());

/** Signs in with a sample account from the address, and answers the status. */
async function signIn(name: string, address: string, password = "Vornacle-demo-1"): Promise<number> {
  const body = JSON.stringify({ email: `${name}@vornacle.test`, password });
  const path = `${backend.url}/auth/v1/token?grant_type=password`;
  return (await fetch(path, { method: "POST", headers: { "x-forwarded-for": address }, body })).status;
}

it("stops guessing, also for the right password, but lets the owner in from elsewhere", async () => {
  const email = "follower@vornacle.test";
  const guess = async (typed: string) =>
    (await backend.anon.auth.signInWithPassword({ email, password: typed })).error?.message;
  const answers = await Promise.all(Array.from({ length: 12 }, (_, i) => guess(`guess ${i}`)));
  expect(answers.filter((message) => message === "Invalid login credentials")).toHaveLength(10);
  expect(await guess("Vornacle-demo-1")).toContain("rate limit");

  const body = JSON.stringify({ email: "follower@vornacle.test", password: "Vornacle-demo-1" });
  const elsewhere = [
    { headers: { "x-forwarded-for": "127.0.0.1, 203.0.113.9" } }, // by way of a proxy
    ...(process.platform === "linux" ? [{ localAddress: "127.0.0.2", family: 4 }] : []), // the others have one
  ];
  for (const from of elsewhere) {
    const signIn = request(`${backend.url}/auth/v1/token?grant_type=password`, { method: "POST", ...from });
    const [answer] = await once(signIn.end(body), "response");
    expect(answer.statusCode).toBe(200);
    answer.resume();
  }
});

it("lets owners in at once where they have signed in before, and elsewhere in their turn, however many guess", async () => {
  const answered: string[] = [];
  const signInFrom = async (address: string, password?: string) => {
    const status = await signIn("trader", address, password);
    answered.push(address);
    return status;
  };
  expect(await signInFrom("2001:db8::7:0:0:0:1")).toBe(200);
  const limitOf = backend.shared.limit.bind(backend.shared);
  const exhausted = { allows: () => false, forget: () => {} };
  const limit = vi
    .spyOn(backend.shared, "limit")
    .mockImplementation((name, ...rest) => (name === "passwords everywhere" ? exhausted : limitOf(name, ...rest)));
  const household = Array.from({ length: 4 }, (_, at) => `2001:db8:1:${at}::1`);
  const guesses = household.map((address) => signInFrom(address, "guess"));
  const guessed = () => household.filter((address) => answered.includes(address)).length;
  await expect.poll(guessed, { timeout: 10_000 }).toBe(1);
  const owner = ["2001:db8:0:7:aaaa:bbbb:cccc:dddd", "203.0.113.9"];
  expect(await Promise.all(owner.map((address) => signInFrom(address)))).toEqual([200, 200]);
  expect(guessed()).toBeLessThan(4);
  expect(await Promise.all(guesses)).toEqual([400, 400, 400, 400]);
  limit.mockRestore();
});

it("ends the tries of a leaked list, and holds up nobody who signs in rightly where they always do", async () => {
  const limitOf = backend.shared.limit.bind(backend.shared);
  const limit = vi
    .spyOn(backend.shared, "limit")
    .mockImplementation((name, ...rest) =>
      name === "wrong passwords" ? limitOf("few wrong passwords", 5, 60) : limitOf(name, ...rest),
    );
  const here = "198.51.100.7";
  const office = ["pro", "kyc-viewer", "provider", "moderator", "trader", "admin"];
  for (const _ of [1, 2]) {
    expect(await Promise.all(office.map((name) => signIn(name, here)))).toEqual(office.map(() => 200));
  }
  const tried = await Promise.all(Array.from({ length: 30 }, (_, at) => signIn(`leaked-${at}`, here, "guess")));
  expect(tried.filter((status) => status === 429).length).toBeGreaterThan(20);
  expect(await Promise.all(office.map((name) => signIn(name, here)))).toEqual(office.map(() => 200));
  expect(await signIn("senior-admin", here)).toBe(429);
  expect(await signIn("senior-admin", "198.51.100.8")).toBe(200);
  limit.mockRestore();
});
