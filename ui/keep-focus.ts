/**
 * What is disabled while it works loses the focus to the page. It gets it back as soon as it can be used again, so that
 * whoever works by keyboard goes on from there.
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
