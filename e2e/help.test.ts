/*
 * Covers the help page with its live chat, contact form and feedback, and the pages for appeals
 * and public contact. Small helpers work the chat as its user would, while rowsAs acts for staff:
 * it reads what was stored and writes their answers. Difficult conditions are made by
 * interception: a local server streams a long reply at a set pace, the realtime connection is cut,
 * and single requests are refused. The tests then compare what the page shows with what the
 * backend holds.
 */
import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { setTimeout as pause } from "node:timers/promises";
import type { Page, WebSocketRoute } from "playwright-core";
import { expect, it } from "vitest";
import { sampleIds } from "../backend/seed/sample-ids";
import { rowsAs } from "./tell-backend";
import { expectComplaint, useBrowser, visit } from "./visit";

useBrowser();

const field = (page: Page) => page.getByLabel("Chat message", { exact: true });
const log = (page: Page) => page.getByRole("log", { name: "Chat messages" });
const toast = (page: Page, text: string) => page.locator("[data-sonner-toast]").getByText(text);

/**
 * `before` is passed on to the visit for routes that have to exist from the start. The chat counts
 * as open once its message field is there.
 */
async function openChat(width = 1440, before?: (page: Page) => Promise<unknown>): Promise<Page> {
  const page = await visit("/help", { as: "pro", width, before });
  await page.getByRole("button", { name: "Open live chat" }).click();
  await field(page).waitFor();
  return page;
}

async function ask(page: Page, question: string): Promise<void> {
  await field(page).fill(question);
  await field(page).press("Enter");
}

async function askForHuman(page: Page): Promise<void> {
  await page.getByRole("button", { name: "More options" }).click();
  await page.getByRole("menuitem", { name: "Talk to a human" }).click();
}

/** The newest request of the page's user to talk to staff, as staff see it. */
const transferOf = async (userId: string) =>
  (await rowsAs<{ id: string }>("admin", `support_transfer_requests?user_id=eq.${userId}&order=created_at.desc`))[0]
    ?.id;

/**
 * Staff answer by adding a row and not through a page of their own, so the chat has to learn of it
 * from the backend.
 */
const answerAsStaff = async (transfer_id: string | undefined, content: string) =>
  rowsAs("admin", "live_chat_messages", "POST", {
    transfer_id,
    sender_id: sampleIds.users.admin,
    sender_type: "admin",
    content,
  });

it("lets a thousand words grow without moving who reads, and hands them to screen readers once", async () => {
  // Every fiftieth word ends a paragraph, as word50 and word100 do, which makes 20 paragraphs.
  const words = Array.from({ length: 1000 }, (_, at) => `word${at + 1}${at % 50 === 49 ? "\n\n" : " "}`);
  // The page may read the reply although it comes from another origin. A preflight request gets
  // these headers and an empty body.
  const headers = { "access-control-allow-origin": "*", "access-control-allow-headers": "*" };
  let goOn = () => {};
  const hasScrolled = new Promise<void>((resolve) => {
    goOn = resolve;
  });
  const assistant = createServer(async (request, reply) => {
    reply.writeHead(200, headers);
    if (request.method !== "OPTIONS") {
      for (const [at, text] of words.entries()) {
        // Index 600 is word601, so word600 is the last one sent until the test has scrolled.
        if (at === 600) await hasScrolled;
        // Each word is a server-sent event of its own: a "data:" line closed by an empty line.
        reply.write(
          `data: ${JSON.stringify({ type: "content_block_delta", delta: { type: "text_delta", text } })}\n\n`,
        );
        await pause(2);
      }
    }
    reply.end();
  });
  // Port 0 lets the system pick a free one, which can be read only after the server has begun to
  // listen.
  await new Promise<void>((ready) => assistant.listen(0, "127.0.0.1", ready));
  const { port } = assistant.address() as AddressInfo;

  const page = await openChat(1440, (blank) =>
    blank.route("**/functions/v1/live-chat", (route) => route.continue({ url: `http://127.0.0.1:${port}/` })),
  );
  await ask(page, "Tell me everything");
  // While the reply grows, it stands in an area that screen readers don't announce.
  const quiet = log(page).locator("[aria-live=off]");
  await quiet.getByText("word600").waitFor();
  // The log has to follow the growing text at first. Otherwise, staying put later would prove
  // nothing about the reader's scrolling.
  await expect.poll(() => distanceFromEnd(page)).toBeLessThan(5);
  await log(page).hover();
  await page.mouse.wheel(0, -400);
  // Wheel events take effect with a delay, so the position is noted only after the 400 pixels have
  // been covered, with 5 to spare.
  await expect.poll(() => distanceFromEnd(page)).toBeGreaterThan(395);
  const before = await log(page).evaluate((area) => area.scrollTop);
  goOn();

  await log(page).getByText("word1000").waitFor();
  // Another 400 words have been added below, yet the distance from the top must be exactly what it
  // was.
  expect(await log(page).evaluate((area) => area.scrollTop)).toBe(before);
  await quiet.waitFor({ state: "detached" });
  // After the quiet area has gone, the text must exist once and not also in a second copy.
  expect(await log(page).getByText("word1000").count()).toBe(1);
  await expect.poll(() => field(page).isEnabled()).toBe(true);
  assistant.close();
});

/**
 * Zero at the very end. With a height of 2000, scrolled by 1100 in a window of 500, 400 pixels
 * remain.
 */
const distanceFromEnd = (page: Page) =>
  log(page).evaluate((area) => area.scrollHeight - area.scrollTop - area.clientHeight);

it("shows what staff wrote while the line was down, once and in order", async () => {
  expectComplaint(/WebSocket/);
  let isDown = false;
  const lines = new Set<WebSocketRoute>();
  const page = await openChat(360, (blank) =>
    blank.routeWebSocket(/realtime/, (line) => {
      // While the line is down, attempts to connect again are closed at once. Otherwise the
      // connection goes through to the real server and is remembered, so that the test can cut it
      // later.
      if (isDown) return void line.close();
      line.connectToServer();
      lines.add(line);
    }),
  );
  await askForHuman(page);
  await log(page).getByText("Transferred to live support").waitFor();
  await toast(page, "Connected to a live representative").waitFor();
  const transfer = await transferOf(sampleIds.users.pro);
  // The page may not be listening yet, but the message arrives all the same.
  await answerAsStaff(transfer, "Hello, this is **Mara**");
  await log(page).getByText("Hello, this is Mara").waitFor();

  // Set before the lines are closed, because the page could otherwise reconnect between the two
  // steps.
  isDown = true;
  for (const line of lines) await line.close();
  await answerAsStaff(transfer, "Are you still there?\nI can wait.");
  // Only addresses with "realtime" are cut. The message travels by an ordinary request and can
  // still be stored.
  await ask(page, "My line was down");
  isDown = false;
  const missed = log(page).getByText("Are you still there?");
  await missed.waitFor();
  // innerText follows the rendering, so this also shows that the line break is visible.
  expect(await missed.innerText()).toBe("Are you still there?\nI can wait.");
  await answerAsStaff(transfer, "Good");
  await log(page).getByText("Good", { exact: true }).waitFor();
  const texts = await log(page).locator("[data-message]").allTextContents();
  // Three messages from staff and one from the user. A message shown both live and after catching
  // up would make five.
  expect(texts.filter((text) => /Mara|still there|Good|line was down/.test(text))).toHaveLength(4);
  const told = await rowsAs("admin", `live_chat_messages?transfer_id=eq.${transfer}&sender_type=eq.user`);
  expect(told).toMatchObject([{ content: "My line was down" }]);
  // Answers that were seen on the page aren't mailed.
  const unseen = () =>
    rowsAs("admin", `live_chat_messages?transfer_id=eq.${transfer}&sender_type=eq.admin&reached_at=is.null`);
  // Polled because the page reports what it has shown only after showing it. An empty list means
  // that each answer from staff has its reached_at.
  await expect.poll(unseen).toEqual([]);
});

it("says that nobody could be reached, that a message wasn't sent, and begins anew", async () => {
  expectComplaint(/status of (403|500)|Failed to notify admins|Chat error|Error sending message/);
  const page = await openChat();
  const lost = "We couldn't reach a live representative. Please ask for one again.";
  await page.route("**/functions/v1/support-transfer", (route) => route.fulfill({ status: 500, body: "{}" }));
  await askForHuman(page);
  await log(page).getByText(lost).waitFor();
  expect(await toast(page, "Connected to a live representative").count()).toBe(0);

  // The same open chat must be able to ask again once the service works, without a reload.
  await page.unroute("**/functions/v1/support-transfer");
  await askForHuman(page);
  await log(page).getByText("Transferred to live support").waitFor();
  // From here on, every request for chat messages is refused, so the message has to stay visible
  // with a note beside it.
  await page.route("**/rest/v1/live_chat_messages*", (route) =>
    route.fulfill({ status: 403, json: { code: "42501", message: "refused" } }),
  );
  await ask(page, "Can you read this?");
  await log(page).getByText("Not sent").waitFor();

  await page.getByRole("button", { name: "More options" }).click();
  await page.getByRole("menuitem", { name: "Clear chat" }).click();
  // After clearing, the chat answers by itself again, so the handover to staff has ended along
  // with the old messages.
  await page.getByRole("button", { name: "My subscription", exact: true }).click();
  await log(page)
    .getByText(/You're on the Pro plan/)
    .waitFor();
  expect(await log(page).getByText(lost).count()).toBe(0);
});

it("keeps a chat while its panel is closed, and gives the focus back", async () => {
  const page = await visit("/help", { as: "pro" });
  const start = page.getByRole("button", { name: "Start Live Chat" });
  await start.press("Enter");
  await expect.poll(() => field(page).evaluate((area) => area === document.activeElement)).toBe(true);
  await page.keyboard.press("Tab"); // nothing can be sent yet
  await expect
    .poll(() => page.getByRole("button", { name: "More options" }).evaluate((one) => one === document.activeElement))
    .toBe(true);
  await ask(page, "How do I follow a signal provider?");
  // The panel closes without waiting for the answer, which must be there all the same when it is
  // opened again.
  await page.keyboard.press("Escape");
  await page.getByRole("dialog").waitFor({ state: "detached" });
  // Focus goes back to the button that opened the panel, so keyboard users continue where they
  // were.
  await expect.poll(() => start.evaluate((button) => button === document.activeElement)).toBe(true);
  await start.press("Enter");
  await log(page).getByText("Press Follow on the profile.").waitFor();
});

it("answers questions, takes messages and feedback, and keeps what couldn't be sent", async () => {
  expectComplaint(/status of (400|413|500)/);
  const page = await visit("/help#contact", { as: "follower" });
  const contact = page.getByRole("region", { name: "Contact support" });
  // The address ends in #contact, so the card has to end up near the top of the window, within 90
  // pixels.
  await expect.poll(() => contact.evaluate((card) => Math.round(card.getBoundingClientRect().top))).toBeLessThan(90);
  const question = page.getByRole("button", { name: "What is the Trade Journal and how do I use it?" });
  await page.getByLabel("Search help content").fill("journal");
  await question.click();
  await page.getByRole("button", { name: "For Providers" }).click();
  // The search text stays in force when the category changes, and no question for providers
  // matches it.
  await page.getByText('No FAQs found for "journal"').waitFor();
  await page.getByRole("button", { name: "All", exact: true }).click();
  // The question was filtered out in between and must still be open when it returns.
  expect(await question.getAttribute("aria-expanded")).toBe("true");

  const message = page.getByLabel("Message *");
  // Blanks alone count as an empty message.
  await message.fill("  ");
  await page.getByRole("button", { name: "Send Message" }).click();
  await toast(page, "Please fill in all required fields").waitFor();
  // Two separate limits with their own answers: the first text is one character over the 20,000
  // allowed, the second makes the whole request too big.
  for (const [length, answer] of [
    [20_001, "The message is too long: up to 20,000 characters fit."],
    [1_100_000, "The request is too large"],
  ] as const) {
    await message.fill("x".repeat(length));
    await page.getByRole("button", { name: "Send Message" }).click();
    await toast(page, answer).waitFor();
  }
  await message.fill(" Where is my invoice? ");
  await page.getByRole("button", { name: "Send Message" }).click();
  await toast(page, "Message sent!").waitFor();
  await expect.poll(() => message.inputValue()).toBe("");
  const [ticket] = await rowsAs("admin", `support_tickets?user_id=eq.${sampleIds.users.follower}`);
  // The blanks around the message are gone, and the subject that was never filled in is stored as
  // null, not as an empty text.
  expect(ticket).toMatchObject({ email: "follower@vornacle.test", subject: null, message: "Where is my invoice?" });

  const comment = page.getByLabel("Comments & Suggestions");
  // The first attempt fails, and the form must keep what was entered.
  await page.route("**/rest/v1/feedback_submissions*", (route) => route.fulfill({ status: 500, json: {} }));
  await page.getByRole("button", { name: "Neutral" }).click();
  await comment.fill("More pictures");
  await page.getByRole("button", { name: "Submit Feedback" }).click();
  await toast(page, "Failed to submit feedback").waitFor();
  expect(await comment.inputValue()).toBe("More pictures");
  await page.unroute("**/rest/v1/feedback_submissions*");
  // Nothing is entered again. The stored rating of 3 below therefore shows that the choice of
  // "Neutral" survived the failure as well as the comment.
  await page.getByRole("button", { name: "Submit Feedback" }).click();
  await toast(page, "Thank you for your feedback!").waitFor();
  const feedback = await rowsAs("admin", `feedback_submissions?user_id=eq.${sampleIds.users.follower}`);
  // Matching against a list with one entry also demands that there is just one row, so the failed
  // attempt left nothing behind.
  expect(feedback).toMatchObject([{ rating: 3, comment: "More pictures" }]);
});

it("tells what became of an appeal", async () => {
  const page = await visit("/appeals", { as: "follower" });
  const appeal = page.getByRole("region", { name: "Your content appeals" }).getByRole("listitem");
  await appeal.getByText("APPROVED").waitFor();
  // One pattern over the whole entry checks the order too: what was appealed, the heading, then
  // the reply.
  expect(await appeal.textContent()).toMatch(/comment.*Admin Response.*the comment is back/);
});

it("takes messages on the public contact page without an account, and ties them to none", async () => {
  // The second round is signed in, but its ticket mustn't be tied to the account either.
  for (const as of [undefined, "pro"] as const) {
    const page = await visit("/contact", { as });
    const message = page.getByLabel("Message *");
    await message.fill("Do you have an office?");
    await page.getByLabel("Name *").fill(" Vera ");
    await page.getByLabel("Email *").fill("vera@example.com");
    await page.getByLabel("Subject").fill("  ");
    await page.getByRole("button", { name: "Send Message" }).click();
    await toast(page, "Message sent!").waitFor();
    await expect.poll(() => message.inputValue()).toBe("");
    // Only the message is emptied after sending. The name stays as typed, blanks included,
    // although it is stored without them.
    expect(await page.getByLabel("Name *").inputValue()).toBe(" Vera ");
  }
  const tickets = await rowsAs("admin", "support_tickets?email=eq.vera@example.com");
  // Gives two equal expected rows, one for each visit. The blank subject must have become null.
  expect(tickets).toMatchObject([1, 2].map(() => ({ user_id: null, name: "Vera", subject: null })));
});
