/*
 * Checks searching, filtering and ranking on the marketplace and leaderboard, for visitors and for
 * members. Much of the state lives in the address: a query sets the search or the order when a
 * page opens, and choosing an order writes it back. Because lists change some time after an input,
 * the tests first wait for an entry to appear or vanish and only then count or compare.
 */
import { expect, it } from "vitest";
import { openTab } from "./steps";
import { useBrowser, visit } from "./visit";

useBrowser();

it("lets a visitor search and filter the marketplace", async () => {
  const page = await visit("/marketplace/?q=metals");
  const featured = page.getByRole("region", { name: "Featured Providers" });
  await featured.getByRole("link", { name: /Havlík Metals/ }).waitFor();
  // `count()` doesn't wait. It is reliable here because the matching provider has already
  // appeared.
  expect(await featured.getByRole("link", { name: /Northline FX/ }).count()).toBe(0);
  await page.getByRole("textbox", { name: "Search providers" }).fill("northline");
  await featured.getByRole("link", { name: /Northline FX/ }).waitFor();
  await featured.getByRole("link", { name: /Havlík Metals/ }).waitFor({ state: "detached" });

  // In a database pattern "%" stands for any text. Here it has to be taken literally and so match
  // nobody.
  await page.getByRole("textbox", { name: "Search providers" }).fill("%");
  await featured.getByRole("status").getByText("No providers match your filters").waitFor();
  await page.getByRole("button", { name: "Clear filters" }).click();
  // Northline is back, so clearing the filters also empties the search box.
  await featured.getByRole("link", { name: /Northline FX/ }).waitFor();

  const signals = page.getByRole("region", { name: "Latest Signals" });
  await page.getByRole("button", { name: "Crypto" }).click();
  await signals.getByRole("link", { name: /EUR\/USD/ }).waitFor({ state: "detached" });
  // A remaining link shows that the filter left crypto signals and didn't just empty the list.
  await signals.getByRole("link").first().waitFor();

  await page.getByRole("button", { name: "Filters", exact: true }).click();
  await page.getByRole("button", { name: "80%+ WR" }).click();
  await featured.getByText("No featured providers available").waitFor();
});

it("shows visitors what they look at, and members their own pages of it", async () => {
  const page = await visit("/marketplace");
  await page.getByRole("region", { name: "Latest Signals" }).getByRole("link").nth(1).click();
  await page.waitForURL("**/s/*");
  await page.getByRole("link", { name: "Sign Up Free" }).waitFor();
  await page.goBack();
  await openTab(page, "Leaderboard");
  await page.getByRole("list", { name: "Provider rankings" }).getByRole("link").first().click();
  await page.waitForURL("**/p/*");
  await page.getByRole("link", { name: "Create Free Account" }).waitFor();

  // The same click in the ranking leads a member to `/provider/`, where the visitor above came to
  // `/p/`.
  const member = await visit("/leaderboard", { as: "follower" });
  await member.getByRole("list", { name: "Provider rankings" }).getByRole("link").first().click();
  await member.waitForURL("**/provider/*");
});

it("shows a visitor the order and the filters that a shared leaderboard address names", async () => {
  const page = await visit("/leaderboard?sort=followers_count&minTrades=40&verifiedOnly=true");
  // The line names all three settings from the address, so none of them was dropped.
  await page.getByText("Ranked by followers · at least 40 signals · verified only").waitFor();
  const ranking = page.getByRole("list", { name: "Provider rankings" });
  await ranking.getByRole("listitem").first().waitFor();
  // "1,234 followers" becomes 1234. Only the first comma is removed, which is enough below a
  // million.
  const followers = (await ranking.getByRole("listitem").allInnerTexts()).map((text) =>
    Number(/([\d,]+)\s+followers/.exec(text)?.[1]?.replace(",", "")),
  );
  // A single entry would be in order whatever the sorting did.
  expect(followers.length).toBeGreaterThan(1);
  // Sorts a copy, because `sort` changes the array in place and would otherwise compare the list
  // with itself.
  expect(followers).toEqual([...followers].sort((a, b) => b - a));
  // Visitors see the order, but only members can change it.
  await page.getByRole("link", { name: "Upgrade to Trader" }).waitFor();
  const chip = page.getByRole("button", { name: "Win Rate" });
  await chip.waitFor();
  // An element inside an `inert` ancestor can be neither clicked nor focused, so the visitor sees
  // the button but can't use it.
  expect(await chip.evaluate((button) => button.closest("[inert]") !== null)).toBe(true);
});

it("keeps a member's place while the order changes, and the order in the address", async () => {
  // `tab=x` is there to show that choosing an order adds to the address and keeps what it already
  // holds.
  const page = await visit("/leaderboard?tab=x", { as: "trader" });
  const chip = page.getByRole("button", { name: "Win Rate" });
  await page.getByRole("list", { name: "Provider rankings" }).waitFor();
  await page.evaluate(() => window.scrollTo(0, 300));
  await chip.dispatchEvent("click"); // a mouse that finds it covered for a moment would scroll, too
  await page.waitForURL("**/leaderboard/?tab=x&sort=win_rate");
  await page.getByText("Ranked by win rate").waitFor();
  expect(await page.evaluate(() => window.scrollY)).toBe(300);
  await page.getByRole("tab", { name: "Leaderboard" }).focus();
  // The arrow only moves the focus to the neighbouring tab. The page changes with Enter, and
  // afterwards the focus must still be on that tab, now the selected one.
  await page.keyboard.press("ArrowLeft");
  await page.locator("[role=tab]:focus", { hasText: "Discover" }).waitFor();
  await page.keyboard.press("Enter");
  await page.waitForURL("**/marketplace");
  await page.locator("[role=tab][aria-selected=true]:focus", { hasText: "Discover" }).waitFor();
});
