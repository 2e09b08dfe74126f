/*
 * Drives the API key pages in a browser as an Elite member and calls the signals endpoint beside
 * it with the key that the page shows. The steps build on each other: the first key is used up,
 * hidden, revoked and deleted, then a second one is made and lives until the plan expires. What
 * the page says is thus checked against what the endpoint answers.
 */
import { expect, it } from "vitest";
import { sampleIds } from "../backend/seed/sample-ids";
import { testAddresses } from "./addresses";
import { rowsAs } from "./tell-backend";
import { useBrowser, visit } from "./visit";

useBrowser();

/**
 * Gives back the bare response, as fetch doesn't reject on a 401 or 429, so that the test can read
 * status and headers.
 */
const signals = (key: string) =>
  fetch(`${testAddresses.backend}/functions/v1/public-api/signals`, { headers: { authorization: `Bearer ${key}` } });

it("an Elite member makes a key, reads with it until the minute is used up, and loses it with the plan", async () => {
  const page = await visit("/api-docs", { as: "elite" });
  await page.getByText(`${testAddresses.backend}/functions/v1/public-api/signals HTTP/1.1`).waitFor();
  await page.getByRole("link", { name: "Generate API key" }).click();
  await page.getByText("No API keys yet. Create one above to get started.").waitFor();
  const create = page.getByRole("button", { name: "Create", exact: true });
  await create.click();
  await page.getByText("Label is required").waitFor();
  await page.getByLabel("Label", { exact: true }).fill("  Discord bot ");
  await create.click();
  const key = await page.getByLabel("Your new API key", { exact: true }).inputValue();
  expect(key).toMatch(/^vn_/);

  // All 60 must succeed, even at the same time, so that the next call is the 61st and the first to
  // be refused. Comparing with an empty list shows the refused answers when it fails.
  const answers = await Promise.all(Array.from({ length: 60 }, () => signals(key)));
  expect(answers.filter(({ status }) => status !== 200)).toEqual([]);
  const refused = await signals(key);
  expect(refused.status).toBe(429);
  expect(refused.headers.get("x-ratelimit-remaining")).toBe("0");
  // The reset time is in seconds. One second of slack allows for rounding: at 1000.8 a reset of
  // 1000 still passes, being above 999.8.
  expect(Number(refused.headers.get("x-ratelimit-reset"))).toBeGreaterThan(Date.now() / 1000 - 1);
  expect(Number(refused.headers.get("retry-after"))).toBeGreaterThan(0);

  // After a look at another tab the whole key can't be seen any more, but its beginning and its use can.
  await page.getByRole("button", { name: "Account", exact: true }).click();
  await page.getByRole("button", { name: "API Keys", exact: true }).click();
  await page.getByRole("heading", { name: "Discord bot" }).waitFor();
  expect(await page.content()).not.toContain(key);
  await page.reload();
  // The refused 61st call isn't counted.
  await page.getByText("60 requests").waitFor();

  await page.getByRole("button", { name: "Revoke" }).click();
  await page.getByText("Key revoked").waitFor();
  expect((await signals(key)).status).toBe(401);
  await page.getByRole("button", { name: "Delete", exact: true }).click();
  await page.getByRole("alertdialog").getByRole("button", { name: "Delete" }).click();
  await page.getByText("No API keys yet. Create one above to get started.").waitFor();

  // Somebody who leaves the tab before the answer comes finds the key when they return.
  await page.route("**/rpc/create_public_api_key", async (route) => {
    // The request is held here until the form is gone, so the answer can't arrive while the tab is
    // still open.
    await page.getByRole("button", { name: "Account", exact: true }).click();
    await page.getByLabel("Label", { exact: true }).waitFor({ state: "detached" });
    await route.continue();
  });
  await page.getByLabel("Label", { exact: true }).fill("Backtest script");
  await create.click();
  await page.getByText("API key created").last().waitFor();
  await page.getByRole("button", { name: "API Keys", exact: true }).click();
  await page.getByLabel("Your new API key", { exact: true }).waitFor();
  const second = await page.getByLabel("Your new API key", { exact: true }).inputValue();
  expect((await signals(second)).status).toBe(200);
  const own = `profiles?user_id=eq.${sampleIds.users.elite}`;
  // The plan ends at this moment, so the key that has just got a 200 must get a 401.
  await rowsAs("elite", own, "PATCH", { subscription_expiry: new Date().toISOString() });
  expect((await signals(second)).status).toBe(401);
  await page.reload();
  await page.getByText("API access is an Elite feature").waitFor();
});
