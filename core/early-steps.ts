import { useEffect } from "react";

declare global {
  interface Window {
    /** The element that was pressed, or the form that was sent, last before the page's scripts were running. */
    earlyStep?: EventTarget | null;
  }
}

/**
 * A built page is visible before its scripts run, on a slow line for seconds. This script in the page's head notes what
 * is pressed and sent until then. It keeps the browser from sending forms itself, which would only load the page anew.
 */
export const earlyStepsScript = `
document.onclick = function (event) { window.earlyStep = event.target; };
document.onsubmit = function (event) { window.earlyStep = event.target; return false; };`;

/** Called when the page's own listeners take over, though it may not be drawn yet. */
export function stopNoting(): void {
  document.onclick = null;
  document.onsubmit = null;
}

type Field = HTMLInputElement | HTMLTextAreaElement | HTMLSelectElement;

const texts = "input:not([type=checkbox], [type=radio], [type=file]), textarea, select";

const builtValue = (field: Field): string =>
  field instanceof HTMLSelectElement
    ? (([...field.options].find(({ defaultSelected }) => defaultSelected) ?? field.options[0])?.value ?? "")
    : field.defaultValue;

/**
 * Sets the value as typing does. React puts a `value` property of its own on each field, and would take a text that is
 * set through it for one that it knows already.
 */
function enter(field: Field, text: string): void {
  Object.getOwnPropertyDescriptor(Object.getPrototypeOf(field), "value")?.set?.call(field, text);
  field.dispatchEvent(new Event(field instanceof HTMLSelectElement ? "change" : "input", { bubbles: true }));
}

function catchUp(): void {
  for (const field of document.querySelectorAll<Field>(texts)) {
    const { value } = field;
    const built = builtValue(field);
    if (value === built) continue;
    enter(field, built);
    enter(field, value);
  }
  const { earlyStep } = window;
  window.earlyStep = null;
  // Waits until the page is drawn with what was typed.
  setTimeout(() => {
    if (earlyStep instanceof HTMLFormElement) earlyStep.requestSubmit();
    else if (earlyStep instanceof Element) earlyStep.closest<HTMLElement>("button[type=button]")?.click();
  });
}

/** Draws nothing. Repeats for the page what somebody has typed, pressed and sent before its scripts were running. */
export function EarlySteps() {
  useEffect(catchUp, []);
  return null;
}
