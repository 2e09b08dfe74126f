import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { registerDevice } from "./register-device";

const phone = vi.hoisted(() => {
  const listeners = new Map<string, (event: unknown) => unknown>();
  return {
    listeners,
    checkPermissions: vi.fn(async () => ({ receive: "granted" })),
    requestPermissions: vi.fn(async () => ({ receive: "denied" })),
    register: vi.fn(async () => {}),
    addListener: async (event: string, handler: (event: unknown) => unknown) => {
      listeners.set(event, handler);
      return { remove: async () => void listeners.delete(event) };
    },
  };
});
vi.mock("@capacitor/push-notifications", () => ({ PushNotifications: phone }));

const upsert = vi.hoisted(() => vi.fn(async (_row: object, _options: object) => ({ error: null as Error | null })));
vi.mock("~/core/backend/client", () => ({ getBackendClient: () => ({ from: () => ({ upsert }) }) }));

const complain = vi.hoisted(() => vi.fn());
vi.mock("sonner", () => ({ toast: { error: complain } }));

let run: AbortController;
const answer = (event: string, data: unknown) => phone.listeners.get(event)?.(data);

beforeEach(() => {
  vi.useFakeTimers();
  for (const kind of ["info", "warn", "error"] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  vi.stubGlobal("navigator", { userAgentData: { mobile: true } });
  run = new AbortController();
});
afterEach(() => {
  run.abort();
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.clearAllMocks();
});

it("keeps a whole token for the user and refuses a short one", async () => {
  await registerDevice("ana", run.signal);
  await answer("registration", { value: "t".repeat(49) });
  expect(upsert).not.toHaveBeenCalled();
  expect(complain.mock.calls).toEqual([
    ["Push registration returned an invalid token (length 49). Please reinstall.", { duration: 12_000 }],
  ]);
  await answer("registration", { value: "t".repeat(50) });
  expect(upsert).toHaveBeenCalledWith(
    expect.objectContaining({ token: "t".repeat(50), user_id: "ana", device_model: "android-mobile" }),
    {
      onConflict: "token",
    },
  );
  vi.advanceTimersByTime(30_000);
  expect(complain).toHaveBeenCalledTimes(1);
});

it("says that a token couldn't be saved, and that the phone never answered", async () => {
  upsert.mockResolvedValueOnce({ error: new Error("no room") });
  await registerDevice("ana", run.signal);
  await answer("registration", { value: "t".repeat(50) });
  expect(complain).toHaveBeenLastCalledWith("Couldn't save push registration: no room", { duration: 12_000 });

  phone.register.mockReturnValueOnce(new Promise(() => {}));
  void registerDevice("ana", run.signal);
  await vi.advanceTimersByTimeAsync(30_000);
  expect(complain).toHaveBeenLastCalledWith(expect.stringMatching(/^Push registration timed out/), {
    duration: 15_000,
  });
});

it("ignores a token that arrives after its user has gone", async () => {
  await registerDevice("ana", run.signal);
  const late = phone.listeners.get("registration");
  run.abort();
  expect(phone.listeners.size).toBe(0);
  await late?.({ value: "t".repeat(50) });
  vi.advanceTimersByTime(30_000);
  expect(upsert).not.toHaveBeenCalled();
  expect(complain).not.toHaveBeenCalled();
});

it("registers nothing without the permission", async () => {
  phone.checkPermissions.mockResolvedValueOnce({ receive: "prompt" });
  await registerDevice("ana", run.signal);
  expect(phone.register).not.toHaveBeenCalled();
  expect(complain).not.toHaveBeenCalled();
});
