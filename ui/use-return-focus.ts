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

/**
 * A closed dialog gives the focus back to its trigger. One that was opened otherwise has none: it returns to whatever
 * had it, or to the dialog around that if the answer has taken it away. The page itself doesn't count: a trigger that
 * came with the dialog's script has taken the place of the pressed button.
 */
export function useReturnFocus({ onOpenAutoFocus, onCloseAutoFocus }: FocusHandlers): Required<FocusHandlers> {
  const places = useRef<(Element | null | undefined)[]>([]);
  return {
    onOpenAutoFocus: (event) => {
      const opener = lasting(document.activeElement);
      places.current = [opener, opener?.closest('[role="dialog"]')];
      onOpenAutoFocus?.(event);
    },
    onCloseAutoFocus: (event) => {
      onCloseAutoFocus?.(event);
      const place = places.current.find((one) => one?.isConnected && one !== document.body);
      if (event.defaultPrevented || !(place instanceof HTMLElement)) return;
      event.preventDefault();
      place.focus();
    },
  };
}
