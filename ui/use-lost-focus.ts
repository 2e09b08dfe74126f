import { useEffect, useRef } from "react";

/**
 * For the `ref` of an element that stays while `view` changes: when the button that had the focus has disappeared with
 * the old view, the element takes the focus over. It needs a `tabIndex` of -1, or is a button itself.
 */
export function useLostFocus<Element extends HTMLElement, View = unknown>(
  view: View,
  mayLose = (before: View) => before !== view,
) {
  const heir = useRef<Element>(null);
  const before = useRef(view);
  useEffect(() => {
    if (mayLose(before.current) && isLost(document.activeElement)) heir.current?.focus({ preventScroll: true });
    before.current = view;
  });
  return heir;
}

/** An element that was just hidden or disabled can still have the focus for a moment. */
const isLost = (active: Element | null) =>
  active === null || active === document.body || active.closest("[hidden], :disabled") !== null;
