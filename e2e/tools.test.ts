/*
 * Drives the calculators as visitors meet them: on a phone with its keyboard open, before the
 * scripts have loaded, with zero or tiny input, and when copying or subscribing fails. Most checks
 * wait for a visible sentence or figure, and the last test compares each tool page's metadata with
 * what the page shows and serves. Clipboard and network failures are staged in the page itself,
 * after a success or before a retry, so that both outcomes are seen in one visit.
 */
import { expect, it } from "vitest";
import { pages } from "../app/pages";
import { siteOrigin } from "../core/settings";
import { testAddresses } from "./addresses";
import { beforeScripts, press, said } from "./steps";
import { tablesAsBackend } from "./tables-as";
import { expectComplaint, useBrowser, visit } from "./visit";

useBrowser();

it("keeps the result in sight on a phone while somebody types, and nothing jumps", async () => {
  const page = await visit("/tools/margin-calculator/", { width: 360, hasTouch: true });
  // The part of the screen that a phone's keyboard leaves free.
  await page.setViewportSize({ width: 360, height: 420 });
  const balance = page.getByLabel("Account Balance");
  const result = page.getByText("Required Margin", { exact: true });
  const lots = page.getByLabel("Lot Size", { exact: true });
  await lots.tap();
  // The field's place is the reference for the two comparisons below: neither the error message
  // nor the new result may push it while somebody types.
  const before = await lots.boundingBox();
  await lots.fill("");
  await page.getByText("Enter a valid lot size to calculate required margin.").waitFor();
  expect(await lots.boundingBox()).toEqual(before);
  // A comma works as the decimal sign, so this is half a lot, not five.
  await lots.fill("0,5");
  await page.getByText("$542.50", { exact: true }).waitFor();
  expect(await lots.boundingBox()).toEqual(before);
  await balance.tap();
  // The margin is still $542.50 and now exceeds the balance of $500, which brings up the warning.
  await balance.fill("500");
  await page.getByText("Margin Call Territory").waitFor();
  const [field, figure] = [await balance.boundingBox(), await result.boundingBox()];
  // A hidden element has no box, so its position is undefined and this line fails. The zeros used
  // as defaults below therefore can't let a missing result pass.
  expect(figure?.y).toBeGreaterThan(56);
  expect(field?.y).toBeGreaterThan((figure?.y ?? 0) + 60);
  // The lower edge of the field must also lie within the 420 pixels that the keyboard leaves free.
  expect((field?.y ?? 0) + (field?.height ?? 0)).toBeLessThan(420);
});

it("reckons with what was typed, chosen and pressed before its scripts came", async () => {
  const page = await visit("/tools/margin-calculator/", {
    before: beforeScripts(async (built) => {
      // These controls are used while they are still plain HTML. Scripts that started from their
      // own defaults would overwrite the three values; the sentence below contains all of them.
      await built.getByLabel("Currency Pair").selectOption("GBP/USD");
      await built.getByLabel("Lot Size", { exact: true }).fill("0.5");
      await press(built, "1:50");
    }),
  });
  await said(page, "to open 0.50 lots of GBP/USD at 1:50 leverage");
});

it("tells what a position risks, also when that is nothing", async () => {
  const page = await visit("/tools/position-size-calculator/");
  const risk = page.getByRole("textbox", { name: "Risk Per Trade (%)" });
  // Zero is a valid risk with a result of its own. A risk just above zero is a different case:
  // there is something to risk, but not enough for a trade.
  await risk.fill("0");
  await page.getByText("Risking $0.00 (0.0% of account) on EUR/USD").waitFor();
  await risk.fill("0.01");
  await page.getByText("Too small to trade").waitFor();
});

it("says that a figure is copied only once it is", async () => {
  const page = await visit("/tools/pip-calculator/");
  await page.context().grantPermissions(["clipboard-read", "clipboard-write"]);
  await page.getByLabel("Currency Pair").selectOption({ label: "USD/JPY" });
  await page.getByRole("button", { name: "Copy value" }).click();
  await page.getByRole("button", { name: "Copied!" }).waitFor();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe("$6.4725");
  // Another lot size changes the figure, so "Copied!" is no longer true.
  await page.getByRole("button", { name: "0.10 Mini" }).click();
  await page.getByRole("button", { name: "Copy value" }).waitFor();
  // Blocks both ways of copying, so the next press has to end in the failure message and not in
  // "Copied!".
  await page.evaluate(() => {
    Object.assign(navigator.clipboard, { writeText: () => Promise.reject(new Error()) });
    document.execCommand = () => false;
  });
  await page.getByRole("button", { name: "Copy value" }).click();
  await page.getByText("Couldn't copy").waitFor();
  expect(await page.getByRole("button", { name: "Copied!" }).count()).toBe(0);
});

it("takes an address after a failure, and names the tool where it was left last", async () => {
  expectComplaint(/503|ERR_FAILED/);
  const page = await visit("/tools/drawdown-calculator/");
  // Only the first request is cut off. It never reaches the backend, so the second press goes
  // through and leaves the single row that is checked below.
  await page.route("**/email_subscribers*", (route) => route.abort(), { times: 1 });
  const field = page.getByPlaceholder("Your trading email");
  await field.fill("sizer@example.test");
  await page.getByRole("button", { name: "Subscribe" }).click();
  await page.getByText("Something went wrong. Please try again.").waitFor();
  expect(await field.inputValue()).toBe("sizer@example.test");
  await page.getByRole("button", { name: "Subscribe" }).click();
  await page.getByText("Check your inbox for your free trading checklist.").waitFor();
  const { data } = await tablesAsBackend().from("email_subscribers").select("*").eq("email", "sizer@example.test");
  expect(data).toMatchObject([{ source: "tool:drawdown-calculator", is_verified: false }]);
});

it("tells search engines and other networks what each page shows", async () => {
  const page = await visit("/tools/");
  const tools = pages.filter(({ path }) => path.startsWith("tools/"));
  for (const { path } of tools) {
    await page.goto(`${testAddresses.site}/${path}/`);
    // Allows exactly one bar, so a title that already carries the site's name can't get it twice.
    expect(await page.title()).toMatch(/^[^|]+ \| Vornacle$/);
    const blocks = await page.locator('script[type="application/ld+json"]').allTextContents();
    const questions = blocks.map((block) => JSON.parse(block)).find((block) => block["@type"] === "FAQPage");
    expect(questions.mainEntity).toHaveLength(8);
    for (const { name, acceptedAnswer } of questions.mainEntity) {
      // Each question in the structured data must be a heading on the page, and its answer must
      // stand in the same list item. Changing only one of the two fails here.
      const card = page.getByRole("listitem").filter({ has: page.getByRole("heading", { name, exact: true }) });
      expect(await card.innerText()).toContain(acceptedAnswer.text);
    }
    const picture = await page.locator('meta[property="og:image"]').getAttribute("content");
    // The tag names the public origin, which is swapped for the test site so that the picture of
    // this build is fetched. If the tag has no content, the empty address makes the fetch fail.
    const answer = await fetch(picture?.replace(siteOrigin, testAddresses.site) ?? "");
    expect([answer.status, answer.headers.get("content-type")]).toEqual([200, "image/png"]);
  }
});
