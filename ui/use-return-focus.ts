import { useRef } from "react";

interface FocusHandlers {
  onOpenAutoFocus?: (event: Event) => void;
  onCloseAutoFocus?: (event: Event) => void;
}

/** The element to return to: for an item of a menu that is the menu's button, since the menu disappears. */
function lasting(element: Element | null): Element | null {
  const menu = element?.closest('[role="menu"]');
  return menu ? document.getElementById(menu.getAttribute("aria-labelledby") ?? "") : element;
}

/** Where the focus returned to when the last dialog was closed. */
let latest: { place: HTMLElement } | undefined;

/**
 * Returns the focus when a dialog closes. It goes to the element that had it before. If that has disappeared, it goes
 * to the dialog around that element or, if this dialog has replaced another one, to where that one has returned it. If
 * all of these are gone, the dialog's trigger gets it: one that came with the dialog's script has replaced the pressed
 * button.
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
      // A dialog that this one has replaced closes a moment after this one has opened.
      const replaced = latest === closedBefore.current ? undefined : latest?.place;
      const place = [...places.current, replaced].find((one) => one?.isConnected && one !== document.body);
      if (event.defaultPrevented || !(place instanceof HTMLElement)) return;
      event.preventDefault();
      latest = { place };
      place.focus();
    },
  };
}
