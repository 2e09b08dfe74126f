/** The height of a toast with two lines and the space around it, in pixels. */
const room = 84;

/** How far a toast reaches into a wide window from its left edge, in pixels. */
const width = 384;

const pressable = "a[href], button, input, select, textarea, summary, [data-cookie-question]";

/**
 * The lowest place, in pixels above the window's lower edge, where a toast covers none of the `taken` areas. Undefined
 * if there is none in the lower half.
 */
export function lowestPlace(taken: { top: number; bottom: number }[], height: number): number | undefined {
  let place = height;
  for (const { top, bottom } of taken.toSorted((one, other) => other.bottom - one.bottom)) {
    if (top < place && bottom > place - room) place = top;
  }
  return place - room < height / 2 ? undefined : height - place;
}

/**
 * Whether somebody is likely to press this next: it sends a form or a message, or keeps its place while the rest
 * scrolls.
 */
function isAwaited(part: Element, around: Element): boolean {
  if (part.matches("[type=submit], [data-composer] *")) return true;
  for (let box: Element | null = part; box && box !== around; box = box.parentElement) {
    if (/fixed|sticky/.test(getComputedStyle(box).position)) return true;
  }
  return false;
}

/**
 * How much of the window's lower edge a toast has to leave free now, so that it lies on nothing that can be pressed. Where
 * fields or rows fill the window, it lies on those.
 */
export function edgeBelow(isLarge: boolean): number {
  // Popovers don't count, since they come and go above the dialog.
  const dialogs = document.querySelectorAll(
    "[role$=dialog][data-state=open]:not([data-radix-popper-content-wrapper] > *)",
  );
  const shown = [...dialogs].at(-1) ?? document.body;
  const parts = [...shown.querySelectorAll(pressable)].filter((part) => {
    const { left, top, bottom, height } = part.getBoundingClientRect();
    const isSeen = height > 0 && bottom > 0 && top < innerHeight && (!isLarge || left < width);
    return isSeen && !part.closest("[data-sonner-toast]");
  });
  const above = (some: Element[]) =>
    lowestPlace(
      some.map((part) => part.getBoundingClientRect()),
      innerHeight,
    );
  return above(parts) ?? above(parts.filter((part) => isAwaited(part, shown))) ?? 0;
}
