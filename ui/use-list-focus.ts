import { useEffect, useRef } from "react";

/**
 * For the `ref` of a list that holds `count` rows: a row that leaves takes the button along that had the focus, and the
 * list takes it over. It needs a `tabIndex` of -1.
 */
export function useListFocus<Element extends HTMLElement>(count: number) {
  const list = useRef<Element>(null);
  const before = useRef(count);
  useEffect(() => {
    if (count < before.current && document.activeElement === document.body)
      list.current?.focus({ preventScroll: true });
    before.current = count;
  }, [count]);
  return list;
}
