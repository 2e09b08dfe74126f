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
      // A link in running text is as high as its line.
      if (!isSeen(control) || control.matches(":disabled") || getComputedStyle(control).display === "inline") continue;
      control.scrollIntoView({ block: "center", inline: "center" });
      const { left, top, width, height } = control.getBoundingClientRect();
      const reacts = (right: number, down: number) => {
        const hit = document.elementFromPoint(left + width / 2 + right, top + height / 2 + down);
        return !hit || control.contains(hit) || hit.closest("label")?.control === control;
      };
      // What lies under something else is out of reach altogether.
      if (!reacts(0, 0)) continue;
      const isReached = [-19, 19].every((away) => reacts(away, 0) && reacts(0, away));
      if (!isReached) found.add(`out of reach: ${control.outerHTML.slice(0, 200)}`);
    }
    window.scrollTo(0, 0);
    return [...found];
  }, captionLength);
