import { useLostFocus } from "./use-lost-focus";

/**
 * For the `ref` of a list that holds `count` rows: a row that leaves takes the button along that had the focus, and the
 * list takes it over. It needs a `tabIndex` of -1.
 */
export const useListFocus = <Element extends HTMLElement>(count: number) =>
  useLostFocus<Element, number>(count, (before) => count < before);
