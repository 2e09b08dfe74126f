import { useEffect, useRef } from "react";

/**
 * For the `ref` of what stays while `view` changes: the button that changed it has left with the old view, and this
 * takes over its focus. It needs a `tabIndex` of -1, or is a button itself.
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

/** What has been hidden or disabled keeps the focus for another moment. */
const isLost = (active: Element | null) =>
  active === null || active === document.body || active.closest("[hidden], :disabled") !== null;
