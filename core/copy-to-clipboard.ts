/**
 * Copies in old browsers and on pages without https, where a text can only be copied from a field that has the focus.
 */
function copySelected(text: string): boolean {
  const focused = document.activeElement;
  const area = document.createElement("textarea");
  area.value = text;
  area.style.cssText = "position: fixed; inset: 0 auto auto 0; opacity: 0";
  // An open dialog would take the focus back from a field outside it.
  (focused?.closest("[role=dialog], [role=alertdialog]") ?? document.body).append(area);
  try {
    area.focus({ preventScroll: true });
    area.select();
    return document.execCommand("copy");
  } catch {
    return false;
  } finally {
    area.remove();
    if (focused instanceof HTMLElement) focused.focus({ preventScroll: true });
  }
}

/** Puts a text on the clipboard, and says whether it is there. */
export async function copyToClipboard(text: string): Promise<boolean> {
  try {
    // Pages without https have no `navigator.clipboard`.
    await navigator.clipboard.writeText(text);
    return true;
  } catch {
    return copySelected(text);
  }
}
