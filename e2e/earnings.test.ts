/*
 * One test opens a provider's earnings while the payout requests can't be read, and checks that
 * the payout dialog shows an error until a retry brings the balance.
 */
import { expect, it } from "vitest";
import { failUntilRetry } from "./steps";
import { expectComplaint, useBrowser, visit } from "./visit";

useBrowser();

it("names no balance without the payouts that are taken off it", async () => {
  expectComplaint(/Failed to load resource/);
  const page = await visit("/provider/earnings", {
    as: "provider",
    before: (blank) => failUntilRetry(blank, "**/rest/v1/payout_requests*"),
  });
  const dialog = page.getByRole("dialog");
  await page.getByText("Couldn't load your earnings").waitFor();
  await page.getByRole("button", { name: "Request Payout" }).click();
  await dialog.getByText("Couldn't load your balance").waitFor();
  // The tips alone would suggest $430.00, so no balance may appear next to the error.
  expect(await page.getByText("Available Balance").count()).toBe(0);
  await dialog.getByRole("button", { name: "Try again" }).click();
  // $430 of tips, of which $180 have been paid out.
  await dialog.getByText("$250.00", { exact: true }).waitFor();
});
