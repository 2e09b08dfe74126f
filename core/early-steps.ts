import { useEffect } from "react";

declare global {
  interface Window {
    /** What was pressed or sent last before the page listened. */
    earlyStep?: EventTarget | null;
  }
}

/**
 * A built page is there before its scripts, on a slow line for seconds. Stands in the page's head and notes what is
 * pressed and sent until then. A form that the browser sent by itself would only load the page anew.
 */
export const earlyStepsScript = `
document.onclick = function (event) { window.earlyStep = event.target; };
document.onsubmit = function (event) { window.earlyStep = event.target; return false; };`;

/** From when on the page hears by itself of what is done, though it may not be drawn yet. */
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

/** The field's own property lies over its class's, and would take the text for known. */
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
  // Once the page is drawn with what was typed.
  setTimeout(() => {
    if (earlyStep instanceof HTMLFormElement) earlyStep.requestSubmit();
    else if (earlyStep instanceof Element) earlyStep.closest<HTMLElement>("button[type=button]")?.click();
  });
}

/** Draws nothing. Tells the page, as soon as it listens, what somebody who was faster has typed, pressed and sent. */
export function EarlySteps() {
  useEffect(catchUp, []);
  return null;
}
