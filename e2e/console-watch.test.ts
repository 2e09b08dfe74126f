/*
 * Plays through the pages on which staff watch over the platform: live chat, reports, alerts,
 * streams, fraud, enforcement and the forum. The recurring question is what happens when two
 * people decide the same thing, when a list is out of date, or when an answer gets lost on its way
 * back. For this the tests open both pages before the first decision, hold up or drop chosen
 * requests, and then compare the message on the page with the stored rows. Steps within a test
 * depend on each other and can't be reordered.
 */
import type { Page } from "playwright-core";
import { expect, it } from "vitest";
import { sampleIds } from "../backend/seed/sample-ids";
import { alreadyDecided, holdUp, loseAnswers, openTab, press, said } from "./steps";
import { tablesAs } from "./tables-as";
import { rowsAs } from "./tell-backend";
import { type Account, expectComplaint, useBrowser, visit } from "./visit";

useBrowser();

/**
 * Finds rows by a part of their text, and anew at each use, so the same locator follows a row
 * while its status changes.
 */
const rowOf = (page: Page, text: string) => page.getByRole("row").filter({ hasText: text });

/** Confirms a question of the browser, and returns its text. */
async function confirmed(page: Page, ask: () => Promise<void>): Promise<string> {
  // The dialog is awaited before ask() runs and accepted from within then(). A click doesn't
  // return while the browser's question is open, so waiting for the click first would never end.
  const question = page.waitForEvent("dialog").then(async (dialog) => {
    await dialog.accept();
    return dialog.message();
  });
  await ask();
  return question;
}

it("lets one of two colleagues take over a chat, who then talks with the user", async () => {
  const user = await visit("/help", { as: "elite" });
  await press(user, "Open live chat");
  const send = async (text: string) => {
    await user.getByLabel("Chat message", { exact: true }).fill(text);
    await user.getByLabel("Chat message", { exact: true }).press("Enter");
  };
  await send("How do I follow a provider?");
  // The first question gets an answer from the assistant, and this one asks for a person. Both
  // must exist before staff look in, as open() checks that the earlier talk is visible to them.
  await send("I want to talk to a human");
  await said(user, "Transferred to live support");

  const profile = (await rowsAs("elite", `profiles?user_id=eq.${sampleIds.users.elite}`))[0];
  // A missing profile would turn into the text "undefined", and the search below would then find
  // nobody.
  const name = String(profile?.full_name);
  const open = async (as: Account) => {
    const page = await visit("/admin/live-chat", { as });
    await page.getByRole("textbox", { name: "Search users" }).fill(name.toUpperCase());
    await page.getByRole("button", { name }).click();
    await page.getByRole("log").getByText("I want to talk to a human").waitFor();
    const answer = page.locator("[data-message]", { hasText: "Open Providers in the menu" });
    // textContent joins neighbouring elements without a space, hence "AIAssistant:". The negative
    // lookahead refuses the answer if the doubt about its origin stands anywhere after that, and
    // the s flag lets it look across line breaks.
    expect(await answer.textContent()).toMatch(/^AIAssistant:(?!.*may never have said it)/s);
    return page;
  };
  // One page is opened after the other, but both before anybody claims, so both colleagues see a
  // chat that is still free.
  const staff = [await open("admin"), await open("senior-admin")];
  await Promise.all(staff.map((page) => press(page, "Claim Chat")));
  // Each page may end with either message, so the pattern accepts both, and the answers stay in
  // the order of staff.
  const answers = await Promise.all(
    staff.map((page) => page.getByText(/^(Chat claimed successfully|Failed to claim request)$/).textContent()),
  );
  // Who wins is left open, so the answers are compared sorted. toSorted() returns a copy: sorting
  // in place would break the link between answers and staff that the next line relies on.
  expect(answers.toSorted()).toEqual(["Chat claimed successfully", "Failed to claim request"]);
  const taken = staff[answers.indexOf("Chat claimed successfully")] as Page;
  const refused = staff.find((page) => page !== taken) as Page;
  await said(refused, alreadyDecided);
  // The one who came too late can't write at all, so the user never hears from two people.
  expect(await refused.getByPlaceholder("Type your message...").count()).toBe(0);

  const reply = taken.getByPlaceholder("Type your message...");
  await reply.fill("  Hello, what can I do?  ");
  await reply.press("Enter");
  await user.getByRole("log").getByText("Hello, what can I do?", { exact: true }).waitFor();
  await taken.getByRole("log").getByText("Hello, what can I do?", { exact: true }).waitFor();
  await send("My plan is missing");
  await taken.getByRole("log").getByText("My plan is missing").waitFor();

  // A text that is typed for one user never gets to another one, and a late answer isn't shown under another name.
  await reply.fill("Only for you");
  // The hold is set before the switch, so the other user's messages are still on their way when
  // the first chat is opened again. Releasing them then is the moment at which a late answer could
  // land under the wrong name.
  const goOn = await holdUp(taken, "**/live_chat_messages?*");
  await taken.getByRole("textbox", { name: "Search users" }).fill("trader@");
  await taken.getByRole("button", { name: /trader@/ }).click();
  await taken.getByRole("status", { name: "Loading messages" }).waitFor();
  // While the other chat loads, the log must be empty and must not go on showing the messages of
  // the former one.
  expect(await taken.getByRole("log").textContent()).toBe("");
  expect(await reply.inputValue()).toBe("");
  await taken.getByRole("textbox", { name: "Search users" }).fill(name);
  await taken.getByRole("button", { name }).click();
  goOn();
  await taken.getByRole("log").getByText("My plan is missing").waitFor();
  // A count doesn't wait, so the line before makes sure that the right messages have arrived. This
  // text belongs to the other user's chat.
  expect(await taken.getByRole("log").getByText("Nothing hangs on the address").count()).toBe(0);
  // The draft was neither sent nor lost: it was hidden with its chat and returns with it.
  expect(await reply.inputValue()).toBe("Only for you");

  await press(taken, "Mark Resolved");
  await said(taken, "Select a chat to start responding");
  await said(taken, "No active chats");
  await openTab(taken, "Resolved");
  await taken.getByRole("button", { name }).getByText("resolved").waitFor();
  // The user doesn't know that the talk is over, and writes on.
  await send("One more question");
  await openTab(taken, "Pending");
  await taken.getByRole("button", { name }).getByText("pending").waitFor();
});

it("settles a report about a provider once, with one trace of it", async () => {
  const reason = "Copied signals";
  const reports = (await tablesAs("follower")).from("reports");
  const reporter_id = sampleIds.users.follower;
  // The database client reports errors in its result by default. With throwOnError() a refused
  // insert stops the test here and not at a puzzling later step.
  await reports.insert({ reporter_id, target_type: "provider", target_id: sampleIds.provider, reason }).throwOnError();
  const open = async (as: Account, action: string) => {
    const page = await visit("/admin/reports", { as });
    await page.getByRole("textbox", { name: "Search reports" }).fill("copied");
    await press(page, action);
    return page;
  };
  // The entries are evaluated in turn, so both forms are open before the first decision. The
  // second colleague then decides on a report that is already settled.
  const [first, second] = [await open("admin", "Mark Resolved"), await open("senior-admin", "Dismiss")];
  await first.getByLabel("Admin Notes").fill("Warned");
  await press(first, "Mark Resolved");
  await said(first, "Report marked as resolved");
  await press(second, "Dismiss Report");
  await said(second, "Failed to process report");
  await said(second, alreadyDecided);
  await press(second, "Cancel");
  // Once the form is closed, the report is gone from the open ones, so the failed attempt also
  // brought the list up to date.
  await said(second, "No reports found");
  await press(second, "Resolved");
  await second.getByText("Warned").waitFor();

  const [report] = await rowsAs("admin", `provider_reports?reason=eq.${reason}`);
  expect(report).toMatchObject({ status: "resolved", admin_notes: "Warned", reviewed_by: sampleIds.users.admin });
  // A function, since the poll has to ask again each time: the trace may be written a little after
  // the report. The array must match in length too, so two entries would not pass for one. The
  // category "other" was not given with the report.
  const trace = () => rowsAs("admin", `audit_log?target_id=eq.${report?.id}`);
  await expect.poll(trace).toMatchObject([
    {
      admin_id: sampleIds.users.admin,
      action_type: "report_review",
      target_name: "Northline FX",
      metadata: { status: "resolved", notes: "Warned", category: "other", reason },
    },
  ]);
});

it("shows what colleagues do with the platform's alerts, and keeps the notes of whoever hesitates", async () => {
  const page = await visit("/admin/system-alerts", { as: "admin" });
  const alert = rowOf(page, "Backup took longer than usual");
  await alert.getByRole("button", { name: "Acknowledge" }).waitFor();
  // The star is the wildcard of the data interface. The change is made beside the page, which must
  // show it without a reload.
  await rowsAs("senior-admin", "system_alerts?title=like.Backup*", "PATCH", { status: "acknowledged" });
  await alert.getByText("Acknowledged").waitFor();

  const notes = page.getByLabel("Resolution Notes");
  await alert.getByRole("button", { name: "Resolve" }).click();
  await notes.fill("Moved to the night");
  await press(page, "Cancel");
  await alert.getByRole("button", { name: "Resolve" }).click();
  // Cancel closes the form but keeps what was typed for this alert, so nobody has to write it
  // twice.
  expect(await notes.inputValue()).toBe("Moved to the night");
  await press(page, "Mark as Resolved");
  await said(page, "Alert resolved");
  await page.getByRole("table", { name: "Resolved alerts" }).getByText('"Moved to the night"').waitFor();
});

it("ends a stream, and another one together with its provider's stay, also when that answer gets lost", async () => {
  expectComplaint(/ERR_FAILED/);
  const page = await visit("/admin/live-streams", { as: "admin" });
  await rowOf(page, "London open, live").getByRole("button", { name: "End" }).click();
  expect(await rowOf(page, "Questions before the jobs report").getByRole("button").count()).toBe(0); // only announced
  await said(page, "Stream ended");
  await rowOf(page, "London open, live").getByText("ended").waitFor();
  const other = rowOf(page, "DE40: the first fifteen minutes");
  // Only the answer is dropped. The ban itself takes effect, as the row read at the end shows, and
  // the page must find that out instead of reporting a failure.
  await loseAnswers(page, "**/rpc/ban_streamer");
  expect(await confirmed(page, () => other.getByRole("button", { name: "Ban" }).click())).toBe(
    "Ban Kessler Index Desk? This will also end the stream. The ban holds until somebody lifts it.",
  );
  await said(page, "Streamer banned and stream ended");
  await other.getByText("banned").waitFor();
  // Exactly one row matches, so the lost answer didn't lead to a second ban. The empty expires_at
  // agrees with the question, by which the ban holds until somebody lifts it.
  expect(await rowsAs("admin", "user_bans?reason=eq.Banned from live streaming")).toMatchObject([
    { banned_by: sampleIds.users.admin, is_active: true, expires_at: null },
  ]);
});

it("marks alerts and violations, and locks and deletes topics", async () => {
  const page = await visit("/admin/fraud", { as: "admin" });
  await rowOf(page, "Self Referral").waitFor();
  // The list is held up: the next decision must start from the last one, not from what the list still shows.
  let goOn = () => {};
  // The executor runs at once, so goOn is the real release before the route is set up. Its empty
  // first value only satisfies the type checker.
  const patience = new Promise<void>((resolve) => {
    goOn = resolve;
  });
  await page.route("**/fraud_alerts?*", async (route) => {
    // Only reading waits, while the decisions themselves go through. The list thus keeps showing
    // the old status between the two clicks, and the second click must still build on
    // "investigating".
    if (route.request().method() === "GET") await patience;
    await route.fallback();
  });
  await rowOf(page, "Self Referral").getByRole("button", { name: "Investigate" }).click();
  await said(page, "Alert marked as investigating");
  await rowOf(page, "Self Referral").getByRole("button", { name: "False Positive" }).click();
  await said(page, "Alert marked as false_positive");
  goOn();
  const [alert] = await rowsAs("admin", "fraud_alerts?alert_type=eq.self_referral");
  // A false positive counts as a decision but not as a resolution, so it leaves no time of
  // resolving.
  expect(alert).toMatchObject({ status: "false_positive", resolved_at: null });

  await page.getByRole("link", { name: "Enforcement" }).click();
  const violation = rowOf(page, "Late Cancellation");
  await violation.getByRole("button", { name: "Escalate" }).click();
  await said(page, "Violation escalated");
  // An escalated violation offers no further buttons. Waiting for the first one to vanish covers
  // them all.
  await violation.getByRole("button").first().waitFor({ state: "detached" });

  await page.getByRole("button", { name: "Community" }).click();
  await page.getByRole("link", { name: "Forum" }).click();
  const topic = rowOf(page, "Crypto on Weekends");
  await topic.getByRole("button", { name: "Lock topic" }).click();
  await said(page, "Topic locked");
  await topic.getByText("Locked").waitFor();
  const cheap = rowOf(page, "Cheap copy of a paid course");
  expectComplaint(/ERR_FAILED/);
  // Deleting works as with the ban above: the topic goes, the answer doesn't arrive, and the page
  // must still report success and drop the row.
  await loseAnswers(page, "**/forum_topics?*");
  expect(await confirmed(page, () => cheap.getByRole("button", { name: "Delete topic" }).click())).toBe(
    'Delete "Cheap copy of a paid course, write to me."? This cannot be undone and will remove all replies.',
  );
  await said(page, "Topic deleted");
  await cheap.waitFor({ state: "detached" });
});
