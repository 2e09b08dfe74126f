import type { KeyboardEvent } from "react";

/** For `onKeyDown` of a list or grid of buttons: the arrow keys move between them. False when there is none that way. */
export function moveByArrows(event: KeyboardEvent<HTMLElement>, columns = 1): boolean {
  const step = { ArrowLeft: -1, ArrowRight: 1, ArrowUp: -columns, ArrowDown: columns }[event.key];
  if (step === undefined) return true;
  event.preventDefault();
  const buttons = [...event.currentTarget.querySelectorAll("button")];
  const next = buttons[buttons.indexOf(document.activeElement as HTMLButtonElement) + step];
  next?.focus();
  return next !== undefined;
}
