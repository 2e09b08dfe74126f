/*
 * Plays out conversations between signed-in people, in direct messages, groups and the forum, and
 * checks what each side sees. The helpers find a message by its exact text, send it until it is
 * stored and reach its actions by keyboard. Several tests put themselves between page and backend
 * with `page.route`, to hold, drop or refuse requests while somebody goes on writing. The sample
 * accounts and their threads are shared between tests, so new messages are looked for by their own
 * texts or at the end of the list.
 */
import type { Page } from "playwright-core";
import { expect, it } from "vitest";
import { sampleIds } from "../backend/seed/sample-ids";
import { failUntilRetry, openTab, press, said } from "./steps";
import { tablesAsBackend } from "./tables-as";
import { rowsAs } from "./tell-backend";
import { type Account, expectComplaint, useBrowser, visit, visitRecord } from "./visit";

useBrowser();

const { users } = sampleIds;
/**
 * Without `exact`, a label matches by any part of it and in any case, so "Edit message" would be
 * found as well.
 */
const field = (page: Page) => page.getByLabel("Message", { exact: true });
/**
 * The exact match keeps "Elite 1" apart from "Elite 10" and "Elite 100".
 */
const message = (page: Page, text: string) =>
  page.locator("[data-message]").filter({ has: page.getByText(text, { exact: true }) });

/** Lets some messages get lost on their way to the backend, and some answers on their way back. */
async function breakLine(page: Page): Promise<void> {
  // Counts the page's POSTs, repeated ones included. The 11th and 22nd never reach the backend.
  // The 7th and 14th are carried out by `route.fetch`, but the page is told that they failed, so
  // sending them again must not store them twice. The 77th falls under both rules and is dropped,
  // as the check for 11 comes first.
  let sent = 0;
  await page.route(/\/rest\/v1\/direct_messages/, async (route) => {
    // Reading, editing and deleting use other methods and pass untouched.
    if (route.request().method() !== "POST") return route.continue();
    sent += 1;
    if (sent % 11 === 0) return route.abort();
    if (sent % 7 !== 0) return route.continue();
    await route.fetch();
    return route.abort();
  });
}

const openThread = (as: Account, other: string) =>
  visitRecord(`/community/dm/${other}`, { as, width: 420, before: breakLine });

/** Sends a message, and presses Enter again whenever the text comes back. */
async function say(page: Page, text: string): Promise<void> {
  await field(page).fill(text);
  // A message that still carries the "Sending" label doesn't count as stored. The text must be new
  // to the thread: if the same one already stood there, the loop would end before Enter was
  // pressed at all.
  const stored = message(page, text).filter({ hasNot: page.getByLabel("Sending", { exact: true }) });
  while ((await stored.count()) === 0) {
    // The first round sends the text. Later rounds press Enter only if a failure has put the text
    // back into the field, and otherwise just wait for the message to settle.
    if ((await field(page).inputValue()) !== "") await field(page).press("Enter");
    await page.waitForTimeout(20);
  }
}

/** Uses the keyboard, since the list moves under a mouse while the other side writes. */
async function pressOn(page: Page, text: string, button: string): Promise<void> {
  await message(page, text).focus();
  await message(page, text).getByRole("button", { name: button }).press("Enter");
}

async function choose(page: Page, text: string, action: string): Promise<void> {
  await pressOn(page, text, "More actions");
  await page.getByRole("menuitem", { name: action }).press("Enter");
}

/** The texts of the messages, without their time and the writer's name for screen readers. */
const lines = (page: Page) =>
  page.locator("[data-message]").evaluateAll((rows) =>
    rows.map((row) => {
      // The writer's name is cut out first, then everything from the first time of day onwards:
      // "Elite 112:05" becomes "Elite 1". A message that holds a time itself would be cut short
      // there, so the tests' texts have none.
      const writer = row.querySelector(".sr-only")?.textContent ?? "";
      return row.textContent?.replace(writer, "").replace(/\d\d:\d\d.*$/, "");
    }),
  );

// Each side sends 100 messages while the other does the same, and edits its 29th and deletes its
// 59th on the way. With all the repeated attempts this gets a limit of 15 minutes.
it("keeps a hundred messages each way whole on a line that breaks", async () => {
  // `route.abort` shows up in the browser as ERR_FAILED. 409 is the status for a conflict, which a
  // message can meet when it is sent again after its answer was lost.
  expectComplaint(/ERR_FAILED|status of 409/);
  const [elite, follower] = await Promise.all([
    openThread("elite", users.follower),
    openThread("follower", users.elite),
  ]);
  const talk = async (page: Page, name: string) => {
    for (let at = 1; at <= 100; at++) {
      await say(page, `${name} ${at}`);
      if (at === 30) {
        await choose(page, `${name} 29`, "Edit");
        await page.getByLabel("Edit message").fill(`${name} 29, better said`);
        await page.getByRole("button", { name: "Save edit" }).press("Enter");
      }
      if (at === 60) {
        await choose(page, `${name} 59`, "Delete");
        await page.getByRole("alertdialog").getByRole("button", { name: "Delete" }).press("Enter");
      }
    }
  };
  await Promise.all([talk(elite, "Elite"), talk(follower, "Follower")]);
  await pressOn(follower, "Elite 100", "Add reaction");
  await follower.getByRole("button", { name: "React with 🔥" }).press("Enter");

  await message(elite, "Elite 100").getByRole("button", { name: "🔥 1" }).waitFor();
  // A deleted message keeps its line, so 100 from each side stay 200. A lost message would make it
  // fewer, a doubled one more.
  await expect.poll(() => lines(elite)).toHaveLength(200);
  // Both lists are read anew on each try, since either side may still be catching up. Joined into
  // one text, they must agree in order as well as in content.
  await expect.poll(async () => (await lines(follower)).join("\n")).toBe((await lines(elite)).join("\n"));
  const all = await lines(elite);
  for (const name of ["Elite", "Follower"]) {
    const own = all.filter((text) => text?.startsWith(name));
    // `at` starts at 0, so 28 is message 29 and 58 is message 59. "edited" is the mark behind the
    // text, which `textContent` joins on without a space. The deleted message no longer begins
    // with its writer's name, so it is missing from `own` and is left out here, too.
    const wanted = Array.from({ length: 100 }, (_, at) => `${name} ${at + 1}${at === 28 ? ", better saidedited" : ""}`);
    expect(own).toEqual(wanted.filter((_, at) => at !== 58));
  }
  expect(all.filter((text) => text === "This message was deleted")).toHaveLength(2);
}, 900_000);

it("sends each line by itself and in order, however fast it is written, and keeps those apart that fail", async () => {
  expectComplaint(/ERR_FAILED|ERR_INTERNET_DISCONNECTED/);
  const trader = await visitRecord(`/community/dm/${users.pro}`, { as: "trader" });
  // Only a placeholder until `holdLine` puts the resolver of its promise here. A promise's
  // callback runs at once, so `answer` is ready as soon as `holdLine` has been called.
  let answer = (_isBroken: boolean) => {};
  const holdLine = () => {
    const broken = new Promise<boolean>((resolve) => {
      answer = resolve;
    });
    return trader.route(/\/rest\/v1\/direct_messages/, async (route) => {
      // The method is checked first, so only sending waits for the answer. After that, later
      // messages share the same fate without waiting, until the route is removed.
      if (route.request().method() === "POST" && (await broken)) return route.abort();
      return route.continue();
    });
  };
  const type = async (...texts: string[]) => {
    for (const text of texts) {
      // Types key by key and presses Enter without waiting for the backend, so the next text
      // begins while the one before is still held up.
      await field(trader).pressSequentially(text);
      await field(trader).press("Enter");
    }
  };
  await holdLine();
  await type("Gold is up.", "Silver, too.", "Copper isn't.");
  answer(false);
  const pro = await visitRecord(`/community/dm/${users.trader}`, { as: "pro" });
  await message(pro, "Copper isn't.").waitFor();
  expect((await lines(pro)).slice(-3)).toEqual(["Gold is up.", "Silver, too.", "Copper isn't."]);

  await trader.unrouteAll();
  // A promise settles only once, so the second round needs a new hold with its own `answer`.
  await holdLine();
  await type("First,", "second,");
  // Left in the field without Enter while the two before it fail. What comes back must not run
  // together with it.
  await field(trader).pressSequentially("third.");
  answer(true);
  await trader.getByRole("list", { name: "Not sent yet" }).getByText("second,").waitFor();
  await trader.unrouteAll();
  // One Enter has to send the two that failed and the one in the field, as three messages in the
  // order they were written.
  await field(trader).press("Enter");
  await message(pro, "third.").waitFor();
  expect((await lines(pro)).slice(-3)).toEqual(["First,", "second,", "third."]);

  // The clock stands still: a text that is typed behind one that came back is taken as a new message only for two
  // seconds, and a busy machine may need longer.
  await trader.clock.setFixedTime(new Date());
  // Being offline fails with ERR_INTERNET_DISCONNECTED, the second error expected above. The fixed
  // clock stops only the date: timers go on, so the page can still try and give up.
  await trader.context().setOffline(true);
  await type("Hello?", "Anybody?");
  await trader.getByRole("list", { name: "Not sent yet" }).waitFor();
  await trader.context().setOffline(false);
  await field(trader).press("Enter");
  await message(pro, "Anybody?").waitFor();
  expect((await lines(pro)).slice(-2)).toEqual(["Hello?", "Anybody?"]);
});

it("calls a message read once somebody looks at it, not while its page lies behind another", async () => {
  const [elite, pro] = await Promise.all([
    visitRecord(`/community/dm/${users.pro}`, { as: "elite" }),
    visitRecord(`/community/dm/${users.elite}`, { as: "pro" }),
  ]);
  await field(elite).waitFor();
  const hide = (isHidden: boolean) =>
    elite.evaluate((hidden) => {
      // A property on the document itself hides the browser's own `hidden`. It must be
      // configurable, or the second call, which sets it back, would throw. The browser doesn't
      // know of the change, so the event has to be sent by hand.
      Object.defineProperty(document, "hidden", { value: hidden, configurable: true });
      document.dispatchEvent(new Event("visibilitychange"));
    }, isHidden);
  await hide(true);
  for (const text of ["Are you there?", "Hello?"]) {
    await say(pro, text);
    // Waits until the message is on the hidden page. A missing receipt then means that it wasn't
    // looked at, not that it hadn't arrived.
    await message(elite, text).waitFor();
  }
  const receipt = message(pro, "Are you there?").getByLabel("Read", { exact: true });
  expect(await receipt.count()).toBe(0);
  await hide(false);
  await receipt.waitFor();
});

it("gives back a message that fails after its writer has left, and what wasn't sent before a reload", async () => {
  expectComplaint(/ERR_FAILED/);
  const pro = await visitRecord(`/community/dm/${users.trader}`, { as: "pro", width: 420 });
  let breakDown = () => {};
  const broken = new Promise<void>((resolve) => {
    breakDown = resolve;
  });
  await pro.route(/\/rest\/v1\/direct_messages/, async (route) => {
    if (route.request().method() !== "POST") return route.continue();
    // Holds the message until `breakDown` is called, which happens only after the writer is back
    // in the inbox. The failure thus comes when the chat is no longer open.
    await broken;
    return route.abort();
  });
  await field(pro).fill("Half of it, really?");
  await field(pro).press("Enter");
  await pro.getByRole("link", { name: "Back to inbox" }).click();
  await pro.getByLabel("Search conversations").waitFor();
  breakDown();
  await pro.getByText(/^Send failed/).waitFor();
  // The line must work again before the retry, or the text would come back once more.
  await pro.unrouteAll();
  await pro.locator(`a[href$="${users.trader}"]`).click();
  await expect.poll(() => field(pro).inputValue()).toBe("Half of it, really?");
  await field(pro).press("Enter");
  await expect.poll(() => field(pro).inputValue()).toBe("");
  await expect.poll(() => message(pro, "Half of it, really?").count()).toBe(1);

  // Never sent, so it has to outlast the reload as a draft.
  await field(pro).fill("And the other half?");
  await pro.reload();
  await expect.poll(() => field(pro).inputValue()).toBe("And the other half?");
});

it("calls a chat read from the moment it was seen, though the backend hasn't heard of it yet", async () => {
  expectComplaint(/ERR_FAILED/);
  const page = await visit("/community/dm/", { as: "provider", width: 420 });
  const row = page.locator(`a[href$="${users.elite}"]`);
  await expect.poll(() => row.textContent()).toContain("unread");
  // Set up after the list has shown the chat as unread and before it is opened. Every PATCH fails
  // from here on, so the backend can't record the reading, and "unread" can only go away by what
  // the page itself remembers.
  await page.route(/\/rest\/v1\/direct_messages/, (route) =>
    route.request().method() === "PATCH" ? route.abort() : route.continue(),
  );
  await row.click();
  await message(page, "You may. Leave the coffee in.").waitFor();
  await page.getByRole("link", { name: "Back to inbox" }).click();
  await row.waitFor();
  await expect.poll(() => row.textContent()).not.toContain("unread");
});

it("leaves nothing unread in a chat that was opened, however much had come", async () => {
  const text = { sender_id: users.moderator, recipient_id: users.trader };
  for (const first of [0, 100, 200]) {
    const lines = Array.from({ length: 100 }, (_, at) => ({ ...text, content: `Line ${first + at}` }));
    await rowsAs("moderator", "direct_messages", "POST", lines);
  }
  const page = await visit("/community/dm/", { as: "trader", width: 420 });
  const row = page.locator(`a[href$="${users.moderator}"]`);
  await row.getByText("99+").waitFor();
  await row.click();
  await message(page, "Line 299").waitFor();
  // Asks the backend for this chat's messages that have no reading time. The page shows the newest
  // ones, but older ones that were never on screen must be marked as read, too.
  const unread = `direct_messages?sender_id=eq.${users.moderator}&recipient_id=eq.${users.trader}&read_at=is.null`;
  await expect.poll(() => rowsAs("trader", unread)).toEqual([]);
});

it("leads by keyboard to what can be done with a message", async () => {
  const follower = await visitRecord(`/community/dm/${users.trader}`, { as: "follower" });
  const newest = message(follower, 'Especially for those. I wrote "lucky" eleven times last month.');
  // `press` focuses the newest message before it sends the key, so the way by keyboard starts from
  // there.
  await newest.press("ArrowUp");
  // Three stops lead to the button that opens the menu. Another button that takes focus before it
  // would change this number.
  for (let stop = 0; stop < 3; stop++) await follower.keyboard.press("Tab");
  await follower.keyboard.press("Enter");
  await follower.getByRole("menuitem", { name: "Edit" }).press("Enter");
  await follower.getByLabel("Edit message").fill("Even for your winners?");
  await follower.keyboard.press("Enter");
  await message(follower, "Even for your winners?").getByText("edited").waitFor();
});

it("leads from a new group through its invite link into the same conversation", async () => {
  const tables = tablesAsBackend();
  const { data: shy } = await tables.from("profiles").select("user_id").eq("full_name", "Piotr Kowalski").single();
  // Somebody who takes no direct messages can't simply be added, which is why the group starts
  // without him and shows "2 members": its maker and Lena Brandt. The upsert works whether or not
  // he already has a row of preferences.
  await tables.from("feed_preferences").upsert({ user_id: shy?.user_id ?? "", allow_direct_messages: false });
  const trader = await visit("/community/groups/", { as: "trader" });
  await trader.getByRole("button", { name: "Create group" }).click();
  const name = trader.getByLabel("Group name");
  await name.click();
  // `insertText` enters all 81 characters at once, as a paste would, one more than the limit.
  await trader.keyboard.insertText("x".repeat(81));
  await said(trader, "Only 80 characters fit here. The rest was left out.");
  await name.fill("Gold watchers");
  for (const name of ["Lena Brandt", "Piotr Kowalski"]) {
    await trader.getByLabel("Search users to add").fill(name);
    await trader
      .getByRole("dialog")
      .getByRole("listitem")
      .getByRole("button", { name: `${name} @` })
      .click();
  }
  await trader.getByRole("dialog").getByRole("button", { name: "Create group" }).click();
  await trader.getByText("Not in the group yet: Piotr Kowalski").waitFor();
  await trader.getByRole("button", { name: "Create invite link" }).click();
  await trader.getByLabel("Group invite link").first().waitFor();
  await trader.keyboard.press("Escape");
  await trader.getByText("2 members").waitFor();
  await trader.getByRole("button", { name: "Group actions" }).click();
  await trader.getByRole("menuitem", { name: "Share invite link" }).click();
  const link = new URL(await trader.getByLabel("Group invite link").first().inputValue());

  // Keeps only the link's path and query, so that `visit` opens it on the site under test. The
  // path ends in exactly one slash either way: "/a" and "/a/" both become "/a/".
  const pro = await visit(link.pathname.replace(/\/?$/, "/") + link.search, { as: "pro" });
  await pro.getByRole("button", { name: "Join Group" }).click();
  await say(pro, "Who holds gold?");
  await trader.keyboard.press("Escape");
  await message(trader, "Who holds gold?").waitFor();

  await pro.getByRole("button", { name: "Group actions" }).click();
  await pro.getByRole("menuitem", { name: "Leave group" }).click();
  await pro.getByRole("alertdialog").getByRole("button", { name: "Leave group" }).click();
  await pro.getByText("Only members can read this").waitFor();
  // Goes back to the invite link, which has to let somebody in again who has left.
  await pro.goBack();
  await pro.getByRole("button", { name: "Join Group" }).click();
  await say(pro, "Back again.");
  await message(trader, "Back again.").waitFor();

  const { data: group } = await tables.from("chat_groups").select("id").eq("name", "Gold watchers").single();
  // Removes the member behind the page's back. The open conversation has to notice by itself,
  // since nothing is clicked before the next check.
  await tables.from("chat_group_members").delete().match({ group_id: group?.id, user_id: sampleIds.users.pro });
  await pro.getByText("Only members can read this").waitFor();
});

// Neither status says that the user isn't a member: one means that the service is unavailable, the
// other that the request wasn't authorised. The page must therefore offer another try and not
// claim that only members can read this.
it.each([503, 401])(
  "says when a %i leaves open whether a group is the user's, and shows it once it can",
  async (status) => {
    expectComplaint(/status of (503|401)/);
    const page = await visitRecord(`/community/groups/${sampleIds.group}`, {
      as: "trader",
      before: (page) =>
        failUntilRetry(page, /\/rest\/v1\/chat_group_members/, (route) =>
          route.fulfill({ status, json: { message: "Busy" } }),
        ),
    });
    await page.getByText("Couldn't load this group").waitFor();
    await press(page, "Try again");
    await field(page).waitFor();
  },
);

it("brings two people who open a new group at once into one conversation", async () => {
  expectComplaint(/status of 40[09]/);
  const pro = await visit("/forum/", { as: "pro", width: 420 });
  await pro.getByRole("button", { name: "New group", exact: true }).click();
  await pro.getByLabel("Group name").fill("Northline FX");
  await pro.getByRole("button", { name: "Create", exact: true }).click();
  await said(pro, "A verified provider has this name. Add something that tells you apart.");
  await pro.getByLabel("Group name").fill("Silver only");
  await pro.getByRole("button", { name: "Create", exact: true }).click();
  const made = pro.getByRole("link", { name: /Silver only/ });
  await made.waitFor();
  const elite = await visit("/community/explore/", { as: "elite" });
  const found = elite.getByRole("button", { name: "Open Silver only" });
  await found.waitFor();
  // Both clicks go out together, so the two pages race to open the same new group. Elite's message
  // reaches pro only if both end up in one conversation.
  await Promise.all([made.click(), found.click()]);
  await elite.getByLabel("Compose message").fill("Anybody here?");
  await elite.getByLabel("Compose message").press("Enter");
  await message(pro, "Anybody here?").waitFor();
});

it("keeps the order in a forum group, too, when a line fails", async () => {
  expectComplaint(/ERR_FAILED/);
  const elite = await visitRecord(`/forum/${sampleIds.forumTopic}`, { as: "elite" });
  const compose = elite.getByLabel("Compose message");
  await compose.waitFor();
  let fail = () => {};
  const failed = new Promise<void>((resolve) => {
    fail = resolve;
  });
  await elite.route(/\/rest\/v1\/forum_posts/, async (route) => {
    if (route.request().method() !== "POST") return route.continue();
    // Holds back every new post until all three texts are typed, then lets them fail together, so
    // that their order has to survive the failure.
    await failed;
    return route.abort();
  });
  for (const text of ["One.", "Two.", "Three."]) {
    await compose.pressSequentially(text);
    await compose.press("Enter");
  }
  fail();
  await elite.getByRole("list", { name: "Not sent yet" }).getByText("Three.").waitFor();
  await elite.unrouteAll();
  await compose.press("Enter");
  await message(elite, "Three.").waitFor();
  // The pattern asks only for the order and leaves room between the texts, since a line may hold
  // more than the message itself.
  expect((await lines(elite)).slice(-3).join()).toMatch(/One\..*Two\..*Three\./);
});

it("shows a forum group's new message to others, and in their list until they have read it", async () => {
  const elite = await visitRecord(`/forum/${sampleIds.forumTopic}`, { as: "elite" });
  await elite.getByLabel("Compose message").fill("Is there a session on Friday?");
  await elite.getByLabel("Compose message").press("Enter");
  await message(elite, "Is there a session on Friday?").getByText("You:").waitFor();

  const trader = await visit("/forum/", { as: "trader" });
  // The row is found by the text of its newest message, so it also shows that the list has taken
  // up what elite wrote.
  const row = trader.getByRole("link").filter({ hasText: "Is there a session on Friday?" });
  await row.getByText("unread").waitFor();
  await row.click();
  const asked = message(trader, "Is there a session on Friday?");
  await asked.hover();
  await asked.getByRole("button", { name: "Save" }).click();
  await trader.getByRole("link", { name: "Back to forum" }).click();
  await row.waitFor();
  // The row itself stays in the list. Only its "unread" has to go, which may take a moment after
  // the return.
  await expect.poll(() => row.getByText("unread").count()).toBe(0);
  await trader.getByRole("link", { name: /Saved Messages/ }).click();
  await openTab(trader, /Messages/);
  await trader.getByText("Is there a session on Friday?").waitFor();
});
