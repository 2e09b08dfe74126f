/**
 * For the `ref` of a scrolling region: makes it a stop of the Tab key while it holds more than it shows, so that it can
 * be scrolled without a mouse, and no stop otherwise.
 */
export function scrollStop(region: HTMLElement | null) {
  if (!region || typeof ResizeObserver === "undefined") return;
  const observer = new ResizeObserver(() => {
    const scrolls = region.scrollWidth > region.clientWidth || region.scrollHeight > region.clientHeight;
    if (scrolls) region.tabIndex = 0;
    else region.removeAttribute("tabindex");
  });
  for (const element of [region, ...region.children]) observer.observe(element);
  return () => observer.disconnect();
}
