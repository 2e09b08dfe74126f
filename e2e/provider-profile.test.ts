/*
 * Drives a real browser through a provider's page as a signed-in follower: following and
 * unfollowing, reporting, and addresses that lead to nobody. Where the page alone can't set up a
 * case, rows are written straight into the tables, and the subscription made that way is deleted
 * again at the end of its test. The first test leaves the provider unfollowed, which is the state
 * the second one starts from when it inserts its own follow.
 */
import { expect, it } from "vitest";
import { idOf, sampleIds } from "../backend/seed/sample-ids";
import { testAddresses } from "./addresses";
import { tablesAsBackend } from "./tables-as";
import { expectComplaint, useBrowser, visit } from "./visit";

useBrowser();

/** A provider whom follower@ doesn't follow yet. */
const havlik = `/provider/_/?__realId=${idOf("provider/havlik")}`;

it("keeps a follow in step between the profile and the list of one's providers", async () => {
  const page = await visit(havlik, { as: "follower" });
  // Without exact, Playwright matches parts of a name in any case, so "Follow" would also find
  // "Following" and "Unfollow".
  const follow = page.getByRole("button", { name: "Follow", exact: true });
  await follow.click();
  await page.getByText("Following provider").waitFor();
  await page.getByRole("button", { name: "Following", exact: true }).waitFor();

  await page.getByRole("link", { name: "My Providers" }).click();
  const card = page.getByRole("listitem").filter({ hasText: "Havlík Metals" });
  await card.getByRole("button", { name: "Unfollow" }).click();
  const question = page.getByRole("alertdialog", { name: "Unfollow Havlík Metals?" });
  // The card is a link, but a press inside the question doesn't follow it.
  await question.getByText("You can follow them again anytime").click();
  await question.getByRole("button", { name: "Confirm Unfollow" }).click();
  await page.getByText("Unfollowed provider").waitFor();
  await card.waitFor({ state: "detached" });

  await page.goBack();
  await page.getByRole("heading", { name: "Havlík Metals" }).waitFor();
  // A locator is resolved anew at each use, so this waits for a button that reads "Follow" again.
  // The profile one returns to mustn't still show the follow that was ended in the list.
  await follow.waitFor();
});

it("lets whoever has cancelled a subscription unfollow its provider, and says until when it runs", async () => {
  const tables = tablesAsBackend();
  const pair = { user_id: sampleIds.users.follower, provider_id: idOf("provider/havlik") };
  // The paid time has to lie ahead for the card to stay. Noon UTC is still January 1 from UTC-12
  // up to UTC+11, so the text expected below doesn't hang on the time zone there.
  const cancelled = { ...pair, status: "cancelled", expires_at: "2100-01-01T12:00:00Z" };
  await tables.from("provider_followers").insert(pair).throwOnError();
  await tables.from("provider_subscriptions").insert(cancelled).throwOnError();
  const page = await visit("/my-providers", { as: "follower" });
  const card = page.getByRole("listitem").filter({ hasText: "Cancelled, runs until Jan 1, 2100" });
  const unfollow = card.getByRole("button", { name: "Unfollow" });
  await unfollow.click();
  await page.getByRole("button", { name: "Confirm Unfollow" }).click();
  await unfollow.waitFor({ state: "detached" });
  // The button is looked up inside the card and would also be gone if the whole card were. This
  // second wait shows that the card outlives the follow as long as the subscription runs.
  await card.waitFor();
  await tables.from("provider_subscriptions").delete().match(pair).throwOnError();
});

it("takes a report, and keeps one that was not sent", async () => {
  const page = await visit(havlik, { as: "follower" });
  const open = page.getByRole("button", { name: "Report provider" });
  await open.click();
  const dialog = page.getByRole("dialog", { name: "Report Havlík Metals" });
  await dialog.getByRole("combobox", { name: "Reason" }).click();
  await page.getByRole("option", { name: "Impersonation" }).click();
  await dialog.getByLabel("Details").fill("Uses somebody else's charts");
  await dialog.getByRole("button", { name: "Cancel" }).click();
  await open.click();
  // Waiting for the kept reason comes first, because the value of the details is read just once.
  await dialog.getByRole("combobox", { name: "Reason" }).filter({ hasText: "Impersonation" }).waitFor();
  expect(await dialog.getByLabel("Details").inputValue()).toBe("Uses somebody else's charts");
  await dialog.getByRole("button", { name: "Submit report" }).click();
  await page.getByText("Thanks — our moderation team will review.").waitFor();
  await dialog.waitFor({ state: "detached" });
});

it("says that an address which can't be anybody's is nobody's", async () => {
  expectComplaint(/status of 404/);
  const page = await visit("/provider/nobody", { as: "follower" });
  await page.getByText("Provider not found").waitFor();
  expect(page.url()).toContain(testAddresses.site);
  // An id that exists, but belongs to a user and not to a provider, has to end the same way as a
  // made-up word.
  await page.goto(`${testAddresses.site}/provider/${sampleIds.users.follower}`);
  await page.getByText("Provider not found").waitFor();
});
