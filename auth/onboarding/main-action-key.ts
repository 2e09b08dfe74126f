/** Elements in which the Enter key has a meaning of its own. */
const elsewhere =
  "a, button, input, textarea, select, summary, [contenteditable], [role='dialog'], [role='alertdialog'], [role='menu'], [role='listbox']";

/** True for an Enter key press that stands for the wizard's main button. */
export function isMainActionKey(event: KeyboardEvent): boolean {
  if (event.key !== "Enter" || event.shiftKey || event.repeat || event.defaultPrevented) return false;
  return !(event.target instanceof Element && event.target.closest(elsewhere));
}
