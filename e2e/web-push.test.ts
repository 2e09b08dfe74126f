import type { Page } from "playwright-core";
import { expect, it } from "vitest";
import { sampleIds } from "../backend/seed/sample-ids";
import { testAddresses } from "./addresses";
import { expectComplaint, useBrowser, visit } from "./visit";

useBrowser();

type Scope = { registration: ServiceWorkerRegistration; shown: Promise<void> };

/**
 * Delivers a push to the page's service worker through the browser's debugging interface. Resolves once the
 * notification is shown, since one that is looked for earlier gets lost.
 */
async function deliverPush(page: Page, data: string): Promise<void> {
  const [worker] = page.context().serviceWorkers();
  await worker?.evaluate(() => {
    const scope = globalThis as unknown as Scope;
    const { registration } = scope;
    const show = registration.showNotification.bind(registration);
    scope.shown = new Promise((resolve, reject) => {
      registration.showNotification = (...notification) => show(...notification).then(resolve, reject);
    });
  });
  const browser = await page.context().newCDPSession(page);
  const registration = new Promise<string>((known) => {
    browser.on("ServiceWorker.workerRegistrationUpdated", ({ registrations: [first] }) => {
      if (first) known(first.registrationId);
    });
  });
  await browser.send("ServiceWorker.enable");
  await browser.send("ServiceWorker.deliverPushMessage", {
    origin: testAddresses.site,
    registrationId: await registration,
    data,
  });
  await worker?.evaluate(() => (globalThis as unknown as Scope).shown);
}

const shownNotifications = (page: Page) =>
  page.evaluate(async () => {
    const registration = await navigator.serviceWorker.ready;
    const shown = await registration.getNotifications();
    return shown.map(({ title, body }) => ({ title, body }));
  });

/**
 * Presses a button of the notification that is shown. The browser has no interface for that, so the event is made here.
 */
async function press(page: Page, action: string): Promise<void> {
  const [worker] = page.context().serviceWorkers();
  await worker?.evaluate(async (pressed) => {
    const scope = globalThis as unknown as Scope;
    const [notification] = await scope.registration.getNotifications();
    const event = Object.assign(new Event("notificationclick"), {
      notification,
      action: pressed,
      waitUntil: (work: Promise<unknown>) => void work.catch(() => {}),
    });
    globalThis.dispatchEvent(event);
  }, action);
}

it("shows a push and opens its signal in the window that is there", async () => {
  const page = await visit("/dashboard", {
    as: "follower",
    before: (opened) => opened.context().grantPermissions(["notifications"], { origin: testAddresses.site }),
  });
  // `ready` also resolves while the worker is still starting, when a push would be lost.
  await page.waitForFunction(async () => (await navigator.serviceWorker.ready).active?.state === "activated");

  const push = { title: "EURUSD is active", message: "The entry was reached" };
  await deliverPush(
    page,
    JSON.stringify({ ...push, data: { type: "signal_activated", signal_id: sampleIds.openSignal } }),
  );
  expect(await shownNotifications(page)).toEqual([{ title: push.title, body: push.message }]);

  // The host has no file for this address. Its fallback page leads on to the signal.
  expectComplaint(/404/);
  await press(page, "view_signal");
  await page.waitForURL(`**/signals/**${sampleIds.openSignal}*`);
  expect(await shownNotifications(page)).toEqual([]);
  expect(page.context().pages()).toHaveLength(1);
});
