import type { Locator, Page, Route } from "playwright-core";

/** Presses the button with just this name, once it is the only one: a list that is searched has others until then. */
export async function press(page: Page, name: string | RegExp): Promise<void> {
  const buttons = page.getByRole("button", { name, exact: true });
  await buttons.nth(1).waitFor({ state: "detached" });
  await buttons.click();
}

/** Turns to the tab whose name holds this text. */
export const openTab = (page: Page, name: string | RegExp) => page.getByRole("tab", { name }).click();

/** Waits until just this text stands on the page. */
export const said = (page: Page, text: string) => page.getByText(text, { exact: true }).first().waitFor();

/** Waits for a toast and closes it. The next one with the same words is a new one then. */
export async function saidAndClosed(page: Page, text: string): Promise<void> {
  const toast = page.locator("[data-sonner-toast]").filter({ hasText: text });
  await toast.getByRole("button", { name: "Close toast" }).click();
  await toast.waitFor({ state: "detached" });
}

/** Opens the list with just this name and takes an option. */
export async function choose(page: Page, list: string | RegExp, option: string): Promise<void> {
  await page.getByRole("combobox", { name: list, exact: true }).click();
  await page.getByRole("option", { name: option, exact: true }).click();
}

/** What fields say in which somebody types the name of a verified provider. */
export const takenName = "A verified provider has this name. Add something that tells you apart.";

/** What the second of two members of staff reads who decide the same. */
export const alreadyDecided = "Somebody else has already decided this. Look at it again.";

/**
 * Puts forward the clock of a page that looks again after some time, until it shows what it finds then. Once isn't always
 * enough: an older look may just be on its way. In between it gets its answers, which it would else give up.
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

/** Does something in a page as it was built, before any of its scripts is there. */
export const beforeScripts = (act: (page: Page) => Promise<unknown>) => (page: Page) =>
  page.route("**/framework-*.js", async (route) => {
    await act(page);
    await route.continue();
  });

/** Holds up what the page asks of these addresses until the returned function is called. */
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
 * What the page asks of these addresses fails until somebody presses "Try again". It asks by itself, too, whenever it
 * joins a channel: if that went well, the button could be gone before the press.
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
  // A page that is just left for another one can't be asked, and nobody pressed there.
  const retries = () => page.evaluate("window.retries").catch(() => false);
  await page.route(addresses, async (route) => ((await retries()) ? route.fallback() : fail(route)));
}

/** The backend is too busy to answer. */
export const answerBusy = (route: Route) => route.fulfill({ status: 503, json: { message: "Busy" } });

/** What the page changes at these addresses is stored, but it never hears of it, or not at the first `times`. */
export const loseAnswers = (page: Page, addresses: string, times = Number.POSITIVE_INFINITY) => {
  let lost = 0;
  return page.route(addresses, async (route) => {
    if (!/^(POST|PATCH|DELETE)$/.test(route.request().method()) || lost >= times) return route.fallback();
    lost += 1;
    await route.fetch();
    return route.abort();
  });
};
