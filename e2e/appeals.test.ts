/*
 * Follows two appeals from the person concerned to the moderator and back, each side in a browser
 * page of its own. In the first test a forum message is taken down and restored, in the second a
 * banned user is let in again. The message or the appeal's own words serve to find the right entry
 * on each page, so they must be unique there. Ban and group name go through the tables directly,
 * everything else through the pages.
 */
import type { Page } from "playwright-core";
import { expect, it } from "vitest";
import { sampleIds } from "../backend/seed/sample-ids";
import { usualDemoPassword } from "../backend/server/sample-accounts";
import { press, said } from "./steps";
import { tablesAsBackend } from "./tables-as";
import { expectComplaint, useBrowser, visit, visitRecord } from "./visit";

useBrowser();

const cardWith = (page: Page, text: string) => page.getByRole("listitem").filter({ hasText: text });

it("takes down a message of a public group, and brings it back when its author appeals", async () => {
  const words = "All providers here are thieves.";
  const author = await visitRecord(`/forum/${sampleIds.forumTopic}`, { as: "elite" });
  await author.getByLabel("Compose message").fill(words);
  await author.getByLabel("Compose message").press("Enter");
  const message = author.getByRole("article").filter({ hasText: words });
  // The message must have arrived at the backend before the staff page lists the messages of the
  // group.
  await message.getByRole("img", { name: "Sent" }).waitFor();

  const staff = await visit("/admin/forum", { as: "admin" });
  // The console lists groups by name, while the test knows only the id of the topic, so the name
  // is looked up.
  const { data: topic } = await tablesAsBackend()
    .from("forum_topics")
    .select("forum_categories(name)")
    .eq("id", sampleIds.forumTopic)
    .single()
    .throwOnError();
  const group = staff.getByRole("row").filter({ hasText: topic.forum_categories?.name ?? "" });
  await group.getByRole("button", { name: "Show messages" }).click();
  await cardWith(staff, words).getByRole("button", { name: "Take Down" }).click();
  await said(staff, "Message taken down");
  // The author's page isn't reloaded: the removal has to reach it while it is open.
  await message.waitFor({ state: "detached" });
  await author.getByText("[Message deleted]").first().waitFor();

  await author.goto(new URL("/en/notifications", author.url()).href);
  await author.getByText(`Taken down by our moderators: ${words}`).click();
  await author.getByLabel("Why should this be shown again?").fill("It is the title of a film.");
  await press(author, "Submit Appeal");
  await said(author, "It is the title of a film.");
  // Once the appeal is in, it can't be sent a second time from here.
  await author.getByRole("button", { name: "Submit Appeal" }).waitFor({ state: "detached" });

  await staff.goto(new URL("/admin/content-appeals", staff.url()).href);
  await cardWith(staff, "It is the title of a film.").getByRole("button", { name: "Approve" }).click();
  await press(staff, "Approve Appeal");
  await said(staff, "Appeal approved");
  // A third account looks, so the message is back for others and not just for its author.
  const room = await visitRecord(`/forum/${sampleIds.forumTopic}`, { as: "trader" });
  await room.getByRole("article").filter({ hasText: words }).waitFor();
});

it("takes the appeal of somebody who is banned where they are refused", async () => {
  expectComplaint(/status of 40[39]/);
  // The Z makes the end of the ban 14:30 in UTC, which is the time the heading below has to show.
  await tablesAsBackend()
    .from("user_bans")
    .insert({ user_id: sampleIds.users.pro, reason: "Spam", expires_at: "2099-01-05T14:30Z" })
    .throwOnError();
  const page = await visit("/auth");
  await page.getByLabel("Email", { exact: true }).filter({ visible: true }).fill("pro@vornacle.test");
  await page.getByLabel("Password", { exact: true }).filter({ visible: true }).fill(usualDemoPassword);
  await page.keyboard.press("Enter");
  await page.getByRole("heading", { name: "Your account is suspended until January 5, 2099 at 14:30 UTC" }).waitFor();
  // The appeal is written where the sign-in was refused, without a session.
  await page.getByLabel("Your appeal").fill("Somebody else used my account.");
  await press(page, "Send Appeal");
  await page.getByRole("heading", { name: "Appeal Sent" }).waitFor();

  const staff = await visit("/admin/appeals", { as: "admin" });
  await cardWith(staff, "Somebody else used my account.").getByRole("button", { name: "Approve & Unban" }).click();
  await staff.getByRole("alertdialog").getByRole("button", { name: "Approve & Unban" }).click();
  await said(staff, "Appeal approved and user unbanned");
  await press(page, "Back to Login");
  // The address typed before the refusal is still in the form after the whole detour.
  expect(await page.getByLabel("Email", { exact: true }).filter({ visible: true }).inputValue()).toBe(
    "pro@vornacle.test",
  );
});
