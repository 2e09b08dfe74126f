/*
 * Works through the admin settings page in a browser and compares what it shows with what is
 * stored. The tests share no variables, but within one test the steps build on each other: each
 * save or revert adds to the state that the next expectation needs. Stored values are read through
 * the tables directly, beside the page, so answers faked for the page don't reach those reads. The
 * first test guards typed text against uploads, refused saves and reverts, the second one follows
 * a promotion from draft to revert, and the third one listens to the page's requests.
 */
import { readFileSync } from "node:fs";
import { expect, it } from "vitest";
import { answerBusy, press, said } from "./steps";
import { tablesAs } from "./tables-as";
import { expectComplaint, useBrowser, visit } from "./visit";

useBrowser();

/** The stored value of a setting. */
async function stored(key: string): Promise<string | null | undefined> {
  // With anything but exactly one row, single() returns an error and null data instead of
  // throwing. The result is then undefined, whereas null means that the row exists and its value
  // is null.
  const { data } = await (await tablesAs("admin")).from("platform_settings").select("value").eq("key", key).single();
  return data?.value;
}

it("keeps what is typed while a logo, a part of it or a former value is stored", async () => {
  const page = await visit("/admin/settings", { as: "admin" });
  const name = page.getByLabel("Platform Name");
  // This text stays unsaved through both uploads. A form that is filled anew after a logo is
  // stored would lose it, which is what the check after the upload looks for.
  await name.fill("Vornacle Markets");
  const chooser = page.getByLabel("Upload platform logo");
  // Name and bytes are the same PNG both times and only the declared type differs, so the refusal
  // of image/gif rests on that type alone.
  const file = (type: string) => ({ name: "logo.png", mimeType: type, buffer: readFileSync("public/icon-512.png") });
  await chooser.setInputFiles(file("image/gif"));
  await said(page, "Please upload an image file (PNG, JPG, SVG, WEBP, or ICO)");
  await chooser.setInputFiles(file("image/png"));
  await said(page, "Logo uploaded successfully!");
  const logo = page.getByRole("img", { name: "Platform Logo" });
  // An image has a natural width of 0 until it is decoded, hence the polling. Reaching 512 shows
  // that the uploaded file is really served, not just that an img element exists.
  await expect.poll(() => logo.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBe(512);
  expect(await name.inputValue()).toBe("Vornacle Markets");

  // Of two settings the second one is refused. The first one stays stored, and the second one typed.
  const currency = page.getByRole("combobox", { name: "Default currency" });
  await currency.click();
  await page.getByRole("option", { name: "CHF - Swiss Franc" }).click();
  await page.getByRole("switch", { name: "Public Registration" }).click();
  // Matches only requests that name public_registration, so the currency in the same save goes
  // through while this one gets the 503.
  const busy = /platform_settings\?.*key=eq\.public_registration/;
  expectComplaint(/status of 503/);
  await page.route(busy, answerBusy);
  await press(page, "Save Changes");
  await said(page, "Busy");
  expect(await stored("public_registration")).toBe("true");
  await page.unroute(busy);
  // Nothing is typed or switched again before this second save. If the refused save had reset the
  // switch, "true" would stay stored and the expectation below would fail.
  await press(page, "Save Changes");
  await said(page, "Settings saved successfully");
  // Promise.all keeps the order of the keys, so the values line up with the list. The index that
  // map passes along is ignored by stored().
  expect(await Promise.all(["platform_name", "default_currency", "public_registration"].map(stored))).toEqual([
    "Vornacle Markets",
    "CHF",
    "false",
  ]);

  await name.fill("Typed");
  // The locator is looked up anew at each use. At the click it must match a single row, the change
  // from USD to CHF.
  const change = page.getByRole("row").filter({ hasText: "CHF" });
  await change.getByRole("button", { name: "Revert" }).click();
  await said(page, "Setting reverted successfully");
  await currency.getByText("USD - United States Dollar").waitFor();
  // A revert is recorded as a change of its own, from CHF back to USD, so a second row with CHF
  // appears. Counting starts at 0, so nth(1) is that second row.
  await change.nth(1).waitFor();
  expect(await name.inputValue()).toBe("Typed");
  // This button belongs to the unsaved changes, not to the history: it drops "Typed" and brings
  // back the name that was saved above.
  await page.getByRole("group", { name: "Changed settings" }).getByRole("button", { name: "Revert" }).click();
  expect(await name.inputValue()).toBe("Vornacle Markets");
});

it("a promotion is live on its days, and one that is reverted shows so", async () => {
  const page = await visit("/admin/settings", { as: "admin" });
  const card = page.locator("#pricing-promos");
  await card.getByText("Inactive", { exact: true }).waitFor();
  // Waits until the history shows the new label, so the next save starts from a finished one. A
  // label can stand in more than one cell, as the new value of one change and the old value of the
  // next, hence first().
  const save = async (label: string) => {
    await card.getByLabel("Event label").fill(label);
    await press(page, "Save promo settings");
    await page
      .getByRole("cell", { name: `"label":"${label}"` })
      .first()
      .waitFor();
  };
  await card.getByRole("switch", { name: "Toggle promo" }).click();
  await card.getByText("Scheduled / outside dates").waitFor();
  // The switch is on, but without fitting dates the promotion isn't live. A range from 2020 to
  // 2099 includes today on whatever day the test runs before 2100, and the badge changes before
  // anything is saved.
  await card.getByLabel("Start date").fill("2020-01-01");
  await card.getByLabel("End date (inclusive)").fill("2099-12-31");
  await card.getByText("Live now").waitFor();
  await save("Spring");
  await save("Summer");
  // Only the latest change mentions Summer, with Spring as its former value. Reverting it
  // therefore has to bring Spring back into the field.
  await page.getByRole("row").filter({ hasText: "Summer" }).getByRole("button", { name: "Revert" }).click();
  await expect.poll(() => card.getByLabel("Event label").inputValue()).toBe("Spring");
});

it("connects an integration without sending the secrets that were typed", async () => {
  const page = await visit("/admin/settings", { as: "admin" });
  const sent: string[] = [];
  // Address and body are joined, so a value is found in either of them. A request without a body
  // adds the word "null", which matches neither search below.
  page.on("request", (request) => sent.push(request.url() + request.postData()));
  const row = page.getByRole("listitem").filter({ hasText: "Accept credit cards" });
  await row.getByRole("button", { name: "Connect" }).click();
  await press(page, "Test Connection");
  await said(page, "Connection Failed");
  await page.getByLabel("Publishable Key").fill("pk_open");
  await page.getByLabel("Secret Key").fill("typed-secret");
  await page.getByRole("switch", { name: "Enable Integration" }).click();
  await press(page, "Save Changes");
  await row.getByText("Connected", { exact: true }).waitFor();

  await row.getByRole("button", { name: "Configure" }).click();
  // The publishable key is read back from storage, while the secret field comes back empty, since
  // what was typed there was not kept.
  expect(await page.getByLabel("Publishable Key").inputValue()).toBe("pk_open");
  expect(await page.getByLabel("Secret Key").inputValue()).toBe("");
  await press(page, "Test Connection");
  await said(page, "Connection Successful");
  await press(page, "Configure Secrets in Cloud");
  await page.getByText("(STRIPE_SECRET_KEY, STRIPE_WEBHOOK_SECRET)").waitFor();
  // Exactly one request carries the publishable key, namely the save. The connection tests before
  // and after it don't send it along.
  expect(sent.filter((request) => request.includes("pk_open"))).toHaveLength(1);
  expect(sent.filter((request) => request.includes("typed-secret"))).toEqual([]);

  // An integration that is switched off on the other page keeps its fields.
  await page.getByRole("link", { name: "API Sources" }).click();
  const source = page.getByRole("listitem").filter({ has: page.getByRole("heading", { name: "stripe" }) });
  await source.getByRole("button", { name: "Disconnect" }).click();
  await said(page, "stripe disconnected");
  // Several links can bear this name, and a click needs a single match, so the last one is taken.
  await page.getByRole("link", { name: "Settings", exact: true }).last().click();
  await row.getByText("Not Connected").waitFor();
  await row.getByRole("button", { name: "Connect" }).click();
  expect(await page.getByLabel("Publishable Key").inputValue()).toBe("pk_open");
});

it("a lost notice is seen to once, whoever is faster", async () => {
  const page = await visit("/admin/engine-health", { as: "admin" });
  await page.getByText("Unreplayed dispatch failures (2)").waitFor();
  const tables = await tablesAs("senior-admin");
  const now = new Date().toISOString();
  await tables
    .from("signal_dispatch_failures")
    .update({ replayed_at: now })
    .eq("last_error", "The server answered 503")
    .is("replayed_at", null);
  const rows = page.getByRole("table", { name: "Unreplayed dispatch failures" }).getByRole("row");
  await rows.filter({ hasText: "The server answered 503" }).getByRole("button", { name: "Resolve" }).click();
  await page.getByText(/^Resolve failed: Somebody else/).waitFor();
  await page.getByText("Unreplayed dispatch failures (1)").waitFor();
  await rows.getByRole("button", { name: "Resolve" }).click();
  await said(page, "Failure marked resolved");
  await rows.first().waitFor({ state: "detached" });
});
