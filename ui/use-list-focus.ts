import { useLostFocus } from "./use-lost-focus";

/**
 * For the `ref` of a list with `count` rows: when a row disappears together with the button that had the focus, the
 * list takes the focus over. It needs a `tabIndex` of -1.
 */
export const useListFocus = <Element extends HTMLElement>(count: number) =>
  useLostFocus<Element, number>(count, (before) => count < before);
