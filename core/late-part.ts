import { type ComponentType, lazy } from "react";

const patience = 3000;

/** Tries until the script is there. A failure would make React take the whole page away. */
const insist = <T>(load: () => Promise<T>): Promise<T> =>
  load().catch(() => new Promise((resolve) => setTimeout(resolve, patience)).then(() => insist(load)));

/**
 * A part of a page whose script comes after the page's own. Draw it in a `Suspense`: a prebuilt page shows the part
 * from the start, and it begins to work once its script is there.
 */
export const latePart = <Props extends object>(load: () => Promise<ComponentType<Props>>) =>
  lazy(() => insist(load).then((part) => ({ default: part })));
