/** Makes a field as high as its text, up to a limit. */
export function fitHeight(area: HTMLTextAreaElement | null, highest: number): void {
  if (!area) return;
  area.style.height = "auto";
  area.style.height = `${Math.min(area.scrollHeight + area.offsetHeight - area.clientHeight, highest)}px`;
}
