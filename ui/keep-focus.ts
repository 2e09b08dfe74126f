/**
 * Gives the focus back to a control that was disabled for a while. Browsers take it away, and people who work by
 * keyboard would have to start over at the top of the page.
 */
export function keepFocus(): void {
  let focused: HTMLElement | null = null;
  document.addEventListener("focusin", ({ target }) => {
    focused = target instanceof HTMLElement ? target : null;
  });
  document.addEventListener("focusout", ({ target }) => {
    if (target === focused && !focused?.matches(":disabled")) focused = null;
  });
  new MutationObserver(() => {
    if (document.activeElement === document.body && !focused?.matches(":disabled")) {
      focused?.focus({ preventScroll: true });
    }
  }).observe(document, { subtree: true, attributeFilter: ["disabled"] });
}
