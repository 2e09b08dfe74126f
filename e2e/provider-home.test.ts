/*
 * Follows a provider through the dashboard: the figures, a broadcast to followers and the weekly
 * report. What the page says is compared with what arrived, in the stored rows for the broadcast
 * and in the mails for the report. Drafts are the delicate part: text must survive closing the
 * form or a slow save, and yet be gone once it was sent or given up.
 */
import type { Route } from "playwright-core";
import { expect, it } from "vitest";
import { sampleSession } from "../scripts/sample-session";
import { testAddresses } from "./addresses";
import { ask } from "./new-account";
import { said } from "./steps";
import { mailsTo } from "./tell-backend";
import { useBrowser, visit } from "./visit";

useBrowser();

/**
 * Signs in as the provider apart from the browser and reads the table with that token. The newest
 * row comes first, so index 0 is the one just written.
 */
async function storedRows(table: string): Promise<Record<string, unknown>[]> {
  const { access_token } = JSON.parse(await sampleSession(testAddresses.backend, "provider"));
  return ask(`/rest/v1/${table}?order=created_at.desc`, undefined, access_token);
}

it("shows how the provider is doing, and leads to what waits", async () => {
  const page = await visit("/dashboard", { as: "provider" });
  await page.getByRole("heading", { name: "Northline FX" }).waitFor();
  await page
    .getByText(/^[+-]\d+\.\d%$/)
    .first()
    .waitFor();
  await page.getByRole("img", { name: "Total Return trend" }).waitFor();
  const closed = page.getByRole("table", { name: "Recent closed signals" }).getByRole("row");
  // Row 0 is the header, so this waits for the first signal. `count()` below doesn't wait by
  // itself.
  await closed.nth(1).waitFor();
  // Ten signals and the header make eleven rows.
  expect(await closed.count()).toBe(11);
  await page
    .getByRole("region", { name: "Needs your attention" })
    .getByRole("link", { name: /near entry/ })
    .click();
  await page.getByRole("heading", { name: "My Signals" }).waitFor();
});

it("keeps a broadcast until it is sent, and sends it without the blanks around it", async () => {
  const page = await visit("/dashboard", { as: "provider" });
  const open = page.getByRole("button", { name: "Broadcast to followers" });
  const title = page.getByLabel("Title", { exact: true });
  const send = page.getByRole("button", { name: "Send to All" });
  await open.click();
  await title.fill("  Stops before the rates decision ");
  await page.getByRole("radio", { name: "Alert" }).click();
  // A title alone isn't enough: the message is still empty.
  expect(await send.isDisabled()).toBe(true);
  await page.getByRole("button", { name: "Cancel" }).click();

  await open.click();
  // "Cancel" merely closed the form, and the choice made before is still there. The title is kept
  // too, as the stored row shows later.
  expect(await page.getByRole("radio", { name: "Alert" }).isChecked()).toBe(true);
  await page.getByLabel("Message", { exact: true }).fill("Everything is closed by 17:00.\n");
  await send.click();
  await said(page, "Broadcast sent to all subscribers!");
  expect((await storedRows("provider_broadcasts"))[0]).toMatchObject({
    title: "Stops before the rates decision",
    content: "Everything is closed by 17:00.",
    broadcast_type: "alert",
    signal_id: null,
  });

  await open.click();
  // After sending, the form starts afresh, with an empty title and the type it has by default.
  expect(await title.inputValue()).toBe("");
  expect(await page.getByRole("radio", { name: "Trade Update" }).isChecked()).toBe(true);
});

it("mails the weekly report once, with the commentary as it stands on the screen", async () => {
  const page = await visit("/dashboard", { as: "provider" });
  const other = await visit("/dashboard", { as: "provider" });
  const offered = other.getByRole("button", { name: "Approve & Send" });
  // The second page must have loaded the unsent report before the first one sends it; that makes
  // its button outdated later.
  await offered.waitFor();
  const commentary = page.getByLabel("Market commentary");
  const edit = page.getByRole("button", { name: "Edit", exact: true });
  await edit.click();
  await commentary.fill("Not to be kept");
  await page.getByRole("button", { name: "Cancel" }).click();
  await said(page, "Calm week. The losers are in the list like everything else.");
  await edit.click();
  await commentary.fill("A quiet week.");
  // Holds the request of the save back until more has been typed, so the answer surely arrives
  // while the field is ahead of what was saved.
  const keepWriting = async (route: Route) => {
    await commentary.pressSequentially(" So far.");
    await route.continue();
  };
  // `times: 1` confines the delay to the first matching request; later ones pass unhindered.
  await page.route(/weekly_email_drafts\?id=/, keepWriting, { times: 1 });
  await page.getByRole("button", { name: "Save" }).click();
  await said(page, "Commentary saved");
  // Saved was "A quiet week.", but the answer must not overwrite the words typed since.
  expect(await commentary.inputValue()).toBe("A quiet week. So far.");
  // Cancelling now goes back to the saved text, so " So far." is dropped.
  await page.getByRole("button", { name: "Cancel" }).click();
  await said(page, "A quiet week.");

  await edit.click();
  // This text isn't saved on its own. Approving has to take it along, which the mail proves at the
  // end.
  await commentary.fill("A quiet week, with one loss.");
  await page.getByRole("button", { name: "Approve & Send" }).click();
  await said(page, "Weekly report sent to subscribers!");
  await page.getByText(/^Sent on /).waitFor();
  expect(await edit.count()).toBe(0);

  // Another tab still offers the report that was just sent.
  await offered.click();
  await said(other, "Failed to send report");
  await other.getByText(/^Sent on /).waitFor();
  const reports = await mailsTo("trader", "weekly-performance");
  // Two pages pressed "Approve & Send", and still one mail went out.
  expect(reports).toHaveLength(1);
  expect(reports[0]?.payload.html).toContain("A quiet week, with one loss.");
});
