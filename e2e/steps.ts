import type { Locator, Page, Route } from "playwright-core";

/**
 * Presses the button with exactly this name. Waits until there is only one, since a list that is being searched still
 * shows others.
 */
export async function press(page: Page, name: string | RegExp): Promise<void> {
  const buttons = page.getByRole("button", { name, exact: true });
  await buttons.nth(1).waitFor({ state: "detached" });
  await buttons.click();
}

/** Opens the tab whose name contains this text. */
export const openTab = (page: Page, name: string | RegExp) => page.getByRole("tab", { name }).click();

/** Waits until exactly this text is on the page. */
export const said = (page: Page, text: string) => page.getByText(text, { exact: true }).first().waitFor();

/** Waits for a toast and closes it, so that a later one with the same words can be told from it. */
export async function saidAndClosed(page: Page, text: string): Promise<void> {
  const toast = page.locator("[data-sonner-toast]").filter({ hasText: text });
  await toast.getByRole("button", { name: "Close toast" }).click();
  await toast.waitFor({ state: "detached" });
}

/** Opens the list with exactly this name and chooses an option. */
export async function choose(page: Page, list: string | RegExp, option: string): Promise<void> {
  await page.getByRole("combobox", { name: list, exact: true }).click();
  await page.getByRole("option", { name: option, exact: true }).click();
}

/** The message for somebody who types the name of a verified provider. */
export const takenName = "A verified provider has this name. Add something that tells you apart.";

/** The message for the second of two members of staff who decide about the same thing. */
export const alreadyDecided = "Somebody else has already decided this. Look at it again.";

/**
 * Puts the clock of a page forward until it shows what it finds at its next regular read. That can take several steps,
 * since an older read may still be under way. Between the steps the page gets its answers, on which it would otherwise
 * give up.
 */
export async function letTimePass(page: Page, time: number, found: Locator): Promise<void> {
  const isFound = () =>
    found.waitFor({ timeout: 15_000 }).then(
      () => true,
      () => false,
    );
  for (let looks = 0; looks < 5; looks++) {
    await page.clock.fastForward(time);
    if (await isFound()) return;
  }
  throw new Error(`The page doesn't show ${found}`);
}

/** Does something in a built page before any of its scripts has arrived. */
export const beforeScripts = (act: (page: Page) => Promise<unknown>) => (page: Page) =>
  page.route("**/framework-*.js", async (route) => {
    await act(page);
    await route.continue();
  });

/** Holds up the page's requests to these addresses until the returned function is called. */
export async function holdUp(page: Page, addresses: string, method?: "POST"): Promise<() => void> {
  let goOn = () => {};
  const patience = new Promise<void>((resolve) => {
    goOn = resolve;
  });
  await page.route(addresses, async (route) => {
    if (!method || route.request().method() === method) await patience;
    await route.continue();
  });
  return goOn;
}

/**
 * Lets the page's requests to these addresses fail until somebody presses "Try again". The page also reads by itself
 * whenever it joins a channel: if that succeeded, the button could disappear before it is pressed.
 */
export async function failUntilRetry(
  page: Page,
  addresses: string | RegExp,
  fail = (route: Route) => route.abort(),
): Promise<void> {
  const follow = () =>
    addEventListener(
      "click",
      ({ target }) => {
        if ((target as Element).closest("button")?.textContent === "Try again")
          Object.assign(window, { retries: true });
      },
      { capture: true },
    );
  await page.addInitScript(follow);
  await page.evaluate(follow);
  // While the page is being left this can't be asked, and then nobody has pressed the button.
  const retries = () => page.evaluate("window.retries").catch(() => false);
  await page.route(addresses, async (route) => ((await retries()) ? route.fallback() : fail(route)));
}

/** Answers like a backend that is too busy. */
export const answerBusy = (route: Route) => route.fulfill({ status: 503, json: { message: "Busy" } });

/**
 * Lets changes at these addresses be stored, but keeps the answers from the page: all of them, or only the first
 * `times`.
 */
export const loseAnswers = (page: Page, addresses: string, times = Number.POSITIVE_INFINITY) => {
  let lost = 0;
  return page.route(addresses, async (route) => {
    if (!/^(POST|PATCH|DELETE)$/.test(route.request().method()) || lost >= times) return route.fallback();
    lost += 1;
    await route.fetch();
    return route.abort();
  });
};
