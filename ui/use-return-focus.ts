import { useRef } from "react";

interface FocusHandlers {
  onOpenAutoFocus?: (event: Event) => void;
  onCloseAutoFocus?: (event: Event) => void;
}

/** A menu is gone as soon as something is chosen in it, but its button stays. */
function lasting(element: Element | null): Element | null {
  const menu = element?.closest('[role="menu"]');
  return menu ? document.getElementById(menu.getAttribute("aria-labelledby") ?? "") : element;
}

/** Where the focus went when a dialog closed last. */
let latest: { place: HTMLElement } | undefined;

/**
 * A closed dialog gives the focus back to its trigger. One that was opened otherwise has none: it returns to whatever
 * had it, or to the dialog around that if the answer has taken it away. A dialog that took the place of another one
 * returns to where that one came from. The page itself doesn't count: a trigger that came with the dialog's script has
 * taken the place of the pressed button.
 */
export function useReturnFocus({ onOpenAutoFocus, onCloseAutoFocus }: FocusHandlers): Required<FocusHandlers> {
  const places = useRef<(Element | null | undefined)[]>([]);
  const closedBefore = useRef(latest);
  return {
    onOpenAutoFocus: (event) => {
      const opener = lasting(document.activeElement);
      places.current = [opener, opener?.closest('[role="dialog"]')];
      closedBefore.current = latest;
      onOpenAutoFocus?.(event);
    },
    onCloseAutoFocus: (event) => {
      onCloseAutoFocus?.(event);
      // The one whose place it took closes a moment after this one has opened.
      const replaced = latest === closedBefore.current ? undefined : latest?.place;
      const place = [...places.current, replaced].find((one) => one?.isConnected && one !== document.body);
      if (event.defaultPrevented || !(place instanceof HTMLElement)) return;
      event.preventDefault();
      latest = { place };
      place.focus();
    },
  };
}
