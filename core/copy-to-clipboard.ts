/** The way of old browsers and of pages without https. Only what has the focus can be copied. */
function copySelected(text: string): boolean {
  const focused = document.activeElement;
  const area = document.createElement("textarea");
  area.value = text;
  area.style.cssText = "position: fixed; inset: 0 auto auto 0; opacity: 0";
  // A dialog takes the focus back from everything outside it.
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
    // On a page without https the browser offers none.
    await navigator.clipboard.writeText(text);
    return true;
  } catch {
    return copySelected(text);
  }
}
