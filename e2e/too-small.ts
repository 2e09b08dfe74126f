import type { Page } from "playwright-core";

/** Badges, tabs and captions are no longer than this. Longer texts are there to be read, and have to be larger. */
const captionLength = 20;

/**
 * Finds texts that are too small to read and controls that are hard to hit with a finger. Afterwards the page is
 * scrolled to its top.
 */
export const tooSmallIn = (page: Page): Promise<string[]> =>
  page.evaluate((captionLength) => {
    const controls = "button, a[href], input, select, textarea, summary, [role=switch], [role=tab], [role=checkbox]";
    const isSeen = (element: Element) => element.checkVisibility({ opacityProperty: true, visibilityProperty: true });
    const found = new Set<string>();

    const texts = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
    while (texts.nextNode()) {
      const text = texts.currentNode.textContent?.trim();
      const element = texts.currentNode.parentElement;
      if (!text || !element || !isSeen(element)) continue;
      const size = Number.parseFloat(getComputedStyle(element).fontSize);
      if (size < (text.length > captionLength ? 12 : 10)) found.add(`${size} px: ${text}`);
    }

    for (const control of document.querySelectorAll(controls)) {
      // Links in running text are left out, since they can't be higher than their line, and so are controls hidden from
      // screen readers, which have a twin beside them.
      if (!isSeen(control) || control.matches(":disabled, [aria-hidden=true]")) continue;
      if (getComputedStyle(control).display === "inline") continue;
      control.scrollIntoView({ block: "center", inline: "center" });
      const { left, top, width, height } = control.getBoundingClientRect();
      const reacts = (right: number, down: number) => {
        const hit = document.elementFromPoint(left + width / 2 + right, top + height / 2 + down);
        return !hit || control.contains(hit) || hit.closest("label")?.control === control;
      };
      // A control that is covered by something else can't be reached at all.
      if (!reacts(0, 0)) continue;
      // The pressable area of a neighbour must not cover the visible part of a small control, either.
      const isReached = [-1, 1].every((way) =>
        [width, height].every((size, isDown) =>
          [19, Math.min(19, size / 2 - 2)].every((away) => (isDown ? reacts(0, way * away) : reacts(way * away, 0))),
        ),
      );
      const name = control.getAttribute("aria-label") ?? control.textContent;
      if (!isReached) found.add(`out of reach: ${control.localName} "${name}"`);
    }
    window.scrollTo(0, 0);
    return [...found];
  }, captionLength);
