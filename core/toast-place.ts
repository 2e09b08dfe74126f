/** A toast of two lines, and the space around it. */
const room = 84;

/** How far it reaches into a wide window. */
const width = 384;

const pressable = "a[href], button, input, select, textarea, summary, [data-cookie-question]";

/**
 * The lowest place, in pixels above the lower edge, where a toast covers nothing that can be pressed. Where the lower
 * half of the window has none, it is the edge itself.
 */
export function lowestPlace(taken: { top: number; bottom: number }[], height: number): number {
  let place = height;
  for (const { top, bottom } of taken.toSorted((one, other) => other.bottom - one.bottom)) {
    if (top < place && bottom > place - room) place = top;
  }
  return place - room < height / 2 ? 0 : height - place;
}

/** How much of the window's lower edge the next toast has to leave free. */
export function edgeBelow(isLarge: boolean): number {
  const dialogs = document.querySelectorAll("[role$=dialog][data-state=open]");
  const shown = [...dialogs].at(-1) ?? document.body;
  const taken = [...shown.querySelectorAll(pressable)]
    .filter((part) => !part.closest("[data-sonner-toast]"))
    .map((part) => part.getBoundingClientRect())
    .filter(
      ({ left, top, bottom, height }) => height > 0 && bottom > 0 && top < innerHeight && (!isLarge || left < width),
    );
  return lowestPlace(taken, innerHeight);
}
