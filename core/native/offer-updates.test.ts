/*
 * Runs the update offer against a fake Capacitor App, toast, installer and fetch. The first tests
 * drive offerUpdates through its start and the captured resume handler, then look at the toasts.
 * The others check the choice of the package address and an update that is first refused
 * permission and then repeated from its toast.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { apkDownloadUrl } from "~/core/settings";
import { offerUpdates } from "./offer-updates";
import { packageAddress } from "./update-manifest";

/**
 * addListener keeps the handler in `resume`, so a test can play a return to the app by calling it.
 */
const app = vi.hoisted(() => ({
  resume: (_state: { isActive: boolean }) => {},
  getInfo: async () => ({ version: "1.0.9" }),
  addListener: async (_event: string, handler: (state: { isActive: boolean }) => void) => {
    app.resume = handler;
    return { remove: async () => {} };
  },
}));
vi.mock("@capacitor/app", () => ({ App: app }));

const toast = vi.hoisted(() =>
  Object.assign(vi.fn(), { loading: vi.fn(() => "one"), success: vi.fn(), error: vi.fn() }),
);
vi.mock("sonner", () => ({ toast }));

const installer = {
  canRequestInstalls: vi.fn(async () => ({ allowed: true })),
  openInstallPermissionSettings: vi.fn(async () => {}),
  downloadAndInstall: vi.fn(async () => {}),
  // An update goes on though its listener can't be removed.
  addListener: async () => ({ remove: () => Promise.reject(new Error("gone")) }),
};
const open = vi.fn();
const manifest = (body: object, type = "application/json") =>
  vi.stubGlobal("fetch", async () => new Response(JSON.stringify(body), { headers: { "content-type": type } }));

let life: AbortController;
beforeEach(() => {
  life = new AbortController();
  vi.stubGlobal("window", { open, Capacitor: { getPlatform: () => "android", Plugins: { ApkInstaller: installer } } });
});
afterEach(() => {
  life.abort();
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.clearAllMocks();
});

/**
 * offerUpdates doesn't wait for its checks, so a test gives them 20 real milliseconds before it
 * looks at the toasts.
 */
const settled = () => new Promise((done) => setTimeout(done, 20));

// Three checks run, one at the start and one for each active state, and they may overlap. The
// single toast shows that the version is marked as announced before another check can pass. As
// text, "1.0.10" would sort before "1.0.9" and nothing would be offered.
it("announces a version once, however often the app comes back", async () => {
  manifest({ version: "1.0.10", notes: "" });
  await offerUpdates(life.signal);
  for (const isActive of [true, false, true]) app.resume({ isActive });
  await settled();
  expect(toast.mock.calls).toEqual([
    ["Vornacle v1.0.10 is available", expect.objectContaining({ description: "", duration: 30_000 })],
  ]);
});

it.each([
  ["a fallback page", { version: "2.0" }, "text/html"],
  ["the installed version", { version: "1.0.9" }, undefined],
  ["a manifest without a version", {}, undefined],
])("announces nothing for %s", async (_case, body, type) => {
  manifest(body, type);
  await offerUpdates(life.signal);
  await settled();
  expect(toast).not.toHaveBeenCalled();
});

// The https address is taken from the manifest; the http, script, relative and missing ones give
// way to the address in the settings.
it.each([
  ["https://files.example/a.apk", "https://files.example/a.apk"],
  ["http://files.example/a.apk", apkDownloadUrl],
  ["javascript:alert(1)", apkDownloadUrl],
  ["/a.apk", apkDownloadUrl],
  [undefined, apkDownloadUrl],
])("takes the package of %s from %s", (apkUrl, address) => expect(packageAddress({ apkUrl })).toBe(address));

it("leads to the phone's settings first and can then be tried again from the same toast", async () => {
  vi.useFakeTimers();
  // Refuses once only: the second try gets the default answer, which allows it.
  installer.canRequestInstalls.mockResolvedValueOnce({ allowed: false });
  const { runApkUpdate } = await import("./run-apk-update");
  await runApkUpdate("https://files.example/a.apk", "2.0");
  expect(installer.openInstallPermissionSettings).toHaveBeenCalled();
  const [text, options] = toast.error.mock.calls[0] ?? [];
  expect(text).toBe("Please allow Vornacle to install apps, then tap Update again.");
  expect(options).toMatchObject({ id: "one", action: { label: "Update" } });
  // The package address is opened on a timer, which the fake clock runs out here.
  vi.advanceTimersByTime(1500);
  expect(open).toHaveBeenCalledWith("https://files.example/a.apk", "_system");

  options.action.onClick();
  await vi.waitFor(() => expect(toast.success).toHaveBeenCalled());
  // One call for two tries, because the refused one ended before its download.
  expect(installer.downloadAndInstall).toHaveBeenCalledTimes(1);
});
