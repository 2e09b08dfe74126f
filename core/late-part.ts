import { type ComponentType, lazy } from "react";

const patience = 3000;

/** A lost connection only delays a part. Without this it would take the whole page away. */
const insist = <T>(load: () => Promise<T>): Promise<T> =>
  load().catch(() => new Promise((resolve) => setTimeout(resolve, patience)).then(() => insist(load)));

/**
 * A part of a page whose script comes after the page's own. It belongs into a `Suspense`: on a prebuilt page what was
 * drawn stands there from the start, and comes to life when the script is there.
 */
export const latePart = <Props extends object>(load: () => Promise<ComponentType<Props>>) =>
  lazy(() => insist(load).then((part) => ({ default: part })));
