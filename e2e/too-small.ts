import type { Page } from "playwright-core";

/** A badge, a tab or a caption says no more than that; what is longer is there to be read. */
const captionLength = 20;

/** Texts that can't be read and controls that a finger misses, on a touch screen. Leaves the page at its top. */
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
      // A link in running text is as high as its line, and one that nobody is told of has a twin beside it.
      if (!isSeen(control) || control.matches(":disabled, [aria-hidden=true]")) continue;
      if (getComputedStyle(control).display === "inline") continue;
      control.scrollIntoView({ block: "center", inline: "center" });
      const { left, top, width, height } = control.getBoundingClientRect();
      const reacts = (right: number, down: number) => {
        const hit = document.elementFromPoint(left + width / 2 + right, top + height / 2 + down);
        return !hit || control.contains(hit) || hit.closest("label")?.control === control;
      };
      // What lies under something else is out of reach altogether.
      if (!reacts(0, 0)) continue;
      // A neighbour's area must not lie over what is seen of a small one, either.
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
