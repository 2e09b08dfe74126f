/*
 * Runs in the background to show pushes as notifications and to answer clicks on them. The
 * handlers only pass data along: notificationOf makes the title and options from the push's text,
 * clickTarget picks where a click leads, and openTarget goes there.
 */
import { clickTarget, openTarget } from "./push-click";
import { type NotificationData, notificationOf } from "./push-message";

interface WorkerEvent extends Event {
  waitUntil: (work: Promise<unknown>) => void;
}

interface PushEvent extends WorkerEvent {
  data: { text: () => string } | null;
}

interface ClickEvent extends WorkerEvent {
  action: string;
  notification: Notification & { data: NotificationData | null };
}

/** What a worker's global scope has, which the types of pages don't know. */
declare const self: {
  addEventListener<E extends WorkerEvent>(type: string, listener: (event: E) => void): void;
  skipWaiting: () => Promise<void>;
  clients: Parameters<typeof openTarget>[1] & { claim: () => Promise<void> };
  registration: ServiceWorkerRegistration;
  navigator: Navigator;
  location: Location;
};

// Skipping the wait here and claiming the pages on activation puts a new worker in charge of tabs
// that are already open, which otherwise keep the old one until they close.
self.addEventListener("install", (event) => event.waitUntil(self.skipWaiting()));
self.addEventListener("activate", (event) => event.waitUntil(self.clients.claim()));

self.addEventListener<PushEvent>("push", (event) => {
  if (!event.data) return;
  const { title, options } = notificationOf(event.data.text());
  event.waitUntil(self.registration.showNotification(title, options));
});

self.addEventListener<ClickEvent>("notificationclick", (event) => {
  event.notification.close();
  const target = clickTarget(event.action, event.notification.data, self.navigator.userAgent);
  event.waitUntil(openTarget(target, self.clients, self.location.origin));
});
