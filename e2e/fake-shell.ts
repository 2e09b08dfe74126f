/*
 * Lets an ordinary browser page behave as if it ran in the Android app. inShell prepares a page
 * before it is opened: it adds a script that puts a fake Capacitor bridge on the window, and it
 * answers the request for the newest version. The bridge records calls, answers a few of them and
 * passes events to listeners. The remaining exports reach it through window.shell, whose state
 * begins afresh with each full page load because the script runs again.
 */
import type { Page } from "playwright-core";
import { testAddresses } from "./addresses";

interface Phone {
  /** Version of the app on the phone. */
  installed?: string;
  /** Version that the site announces. */
  newest?: string;
  /** The address under which pushes reach the phone. */
  token?: string;
}

interface FakeShell {
  /**
   * Each entry holds plug-in, method and options, for example "App.getInfo {}".
   */
  calls: string[];
  tell: (plugin: string, event: string, data: unknown) => void;
  finishDownload: () => void;
}

type ShellWindow = typeof window & { shell: FakeShell };

/** Runs in the page. Adds what the app's native side would, down to the two calls that all plug-ins use. */
function installBridge({ installed, token }: Required<Phone>): void {
  // Playwright sends this function to the page as source text, so everything it uses at run time
  // must be declared inside it, come in through its argument or exist in the browser.
  type Listener = (data: unknown) => void;
  const calls: string[] = [];
  const listeners = new Map<string, Listener>();
  // Holds one value for each event: a second one that comes before any listener replaces the
  // first.
  const untold = new Map<string, unknown>();
  // Does nothing until a download begins, and then becomes the function that completes it.
  let finishDownload = () => {};

  // An event without a listener waits for one, as in the real shell.
  const tell = (plugin: string, event: string, data: unknown) => {
    // Keys look like "App.name#0-0.53". Including the "#" keeps an event apart from one whose name
    // merely begins the same. The list is a copy, so listeners may remove themselves while it is
    // worked through.
    const listening = [...listeners].filter(([key]) => key.startsWith(`${plugin}.${event}#`));
    for (const [, listener] of listening) listener(data);
    if (listening.length === 0) untold.set(`${plugin}.${event}`, data);
  };
  // The answers are functions, so each call gets a fresh one. Registering returns nothing itself;
  // the token follows as an event in a later task.
  const answers: Record<string, () => unknown> = {
    "App.getInfo": () => ({ version: installed }),
    "PushNotifications.checkPermissions": () => ({ receive: "prompt" }),
    "PushNotifications.requestPermissions": () => ({ receive: "granted" }),
    "PushNotifications.register": () => void setTimeout(tell, 0, "PushNotifications", "registration", { value: token }),
    "ApkInstaller.canRequestInstalls": () => ({ allowed: true }),
    "ApkInstaller.downloadAndInstall": () =>
      new Promise<void>((done) => {
        finishDownload = done;
      }),
  };
  const nativePromise = async (plugin: string, method: string, options?: unknown) => {
    // Recorded before the answer is looked up, so calls without an entry in the table are listed
    // too. Those resolve to undefined.
    calls.push(`${plugin}.${method} ${JSON.stringify(options ?? {})}`);
    return answers[`${plugin}.${method}`]?.();
  };
  const nativeCallback = (plugin: string, method: string, options: Record<string, string>, listener?: Listener) => {
    const event = `${plugin}.${options.eventName}`;
    if (method === "removeListener") listeners.delete(options.callbackId ?? "");
    if (method !== "addListener" || !listener) return "";
    // The size alone could repeat: with #0 and #1 present, removing #0 leaves one entry, and the
    // next listener would be #1 again. The random part keeps the keys apart.
    const id = `${event}#${listeners.size}-${Math.random()}`;
    listeners.set(id, listener);
    // The waiting event is delivered in a later task, after the caller has received its id. It is
    // then forgotten, so a second listener doesn't get it again.
    if (untold.has(event)) setTimeout(listener, 0, untold.get(event));
    untold.delete(event);
    return id;
  };
  // Capacitor sends methods with the rtype "promise" to nativePromise and the others to
  // nativeCallback, so removeListener needs no rtype to arrive there.
  const header = (name: string, ...methods: string[]) => ({
    name,
    methods: [
      { name: "addListener", rtype: "callback" },
      { name: "removeListener" },
      ...methods.map((method) => ({ name: method, rtype: "promise" })),
    ],
  });
  const installerCall = (method: string) => (options: unknown) => nativePromise("ApkInstaller", method, options);

  Object.assign(window, {
    androidBridge: {},
    shell: { calls, tell, finishDownload: () => finishDownload() },
    Capacitor: {
      getPlatform: () => "android",
      isNativePlatform: () => true,
      nativePromise,
      nativeCallback,
      PluginHeaders: [
        header("App", "getInfo", "exitApp"),
        header("SplashScreen", "hide"),
        header("PushNotifications", "checkPermissions", "requestPermissions", "register"),
      ],
      Plugins: {
        ApkInstaller: {
          canRequestInstalls: installerCall("canRequestInstalls"),
          downloadAndInstall: installerCall("downloadAndInstall"),
          addListener: (eventName: string, listener: Listener) => {
            const callbackId = nativeCallback("ApkInstaller", "addListener", { eventName }, listener);
            return { remove: async () => nativeCallback("ApkInstaller", "removeListener", { callbackId }) };
          },
        },
      },
    },
  });
}

/** Makes the pages of a visit believe that they run in the Android app. */
export const inShell =
  ({ installed = "0.1.0", newest = installed, token = "t".repeat(50) }: Phone = {}) =>
  async (page: Page): Promise<void> => {
    // Unless told otherwise, newest equals installed, so the phone is up to date.
    await page.addInitScript(installBridge, { installed, newest, token });
    const manifest = "/api/download/version.json";
    const { headers } = await fetch(testAddresses.site + manifest);
    // The faked answer gets the same cross-origin permission as the real one from the tested site.
    // If the site sends none, "nobody" matches no origin and the browser withholds the answer from
    // pages of other origins.
    const readers = headers.get("access-control-allow-origin") ?? "nobody";
    await page.route(`https://www.vornacle.example${manifest}`, (route) =>
      route.fulfill({ json: { version: newest }, headers: { "access-control-allow-origin": readers } }),
    );
  };

/** The calls from the pages to the phone since the last full page load. */
export const shellCalls = (page: Page): Promise<string[]> => page.evaluate(() => (window as ShellWindow).shell.calls);

/** Sends the page an event from the phone. */
export const tellPage = (page: Page, plugin: string, event: string, data: unknown = {}): Promise<void> =>
  page.evaluate((told) => (window as ShellWindow).shell.tell(...told), [plugin, event, data] as const);

/**
 * Completes the pending downloadAndInstall call, which otherwise stays open.
 */
export const finishDownload = (page: Page): Promise<void> =>
  page.evaluate(() => (window as ShellWindow).shell.finishDownload());
