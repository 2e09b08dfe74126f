/*
 * Drives the public pages as visitors and members meet them, from the newsletter to the list of
 * releases. Each test opens its pages through visit() and acts on them, and some then read what
 * was stored, as an admin or from localStorage. Refused requests leave errors in the console, so a
 * test that provokes them announces them with expectComplaint() or fails at its end.
 */
import type { Page } from "playwright-core";
import { expect, it } from "vitest";
import { holdUp, press } from "./steps";
import { rowsAs } from "./tell-backend";
import { expectComplaint, useBrowser, visit } from "./visit";

useBrowser();

const toast = (page: Page, text: string) => page.locator("[data-sonner-toast]").getByText(text);

async function subscribe(page: Page, address: string): Promise<void> {
  await page.getByLabel("Email address").fill(address);
  await page.getByRole("button", { name: "Subscribe" }).click();
}

it("puts an address on the newsletter's list once, and says when it is there already", async () => {
  const page = await visit("/en/");
  await subscribe(page, "nobody");
  await page.getByRole("alert").getByText("Please enter a valid email").waitFor();
  // 60 + 1 + 200 + 7 makes 268 characters. The part before the @ and each label stay short, so the
  // total length is what gets refused.
  await subscribe(page, `${"a".repeat(60)}@${"b.".repeat(100)}example`);
  await page.getByRole("alert").getByText("Email is too long").waitFor();

  // The spaces around the address must not be stored: the row read at the end has none, and the
  // second try without them counts as the same address.
  await subscribe(page, "  reader@vornacle.test ");
  await page.getByRole("status").getByText("Welcome! You're now on the list.").waitFor();
  await page.reload();
  expectComplaint(/status of 409/);
  await subscribe(page, "reader@vornacle.test");
  await page.getByRole("status").getByText("You're already subscribed!").waitFor();
  const rows = await rowsAs("admin", "email_subscribers?email=eq.reader@vornacle.test&select=email,source");
  expect(rows).toEqual([{ email: "reader@vornacle.test", source: "landing_page" }]);
});

it("does what was asked for before the script came: opens an answer, signs up", async () => {
  // visit() runs `before` ahead of opening the address, so the script is held up from its first
  // request on. The function that releases it comes out through this variable.
  let letThrough = () => {};
  const page = await visit("/en/", {
    before: async (blank) => {
      letThrough = await holdUp(blank, "**/below-the-hero*.js");
    },
  });
  // Both actions come while the script is still held up. Their effects are awaited after
  // letThrough(), so neither may get lost in between.
  await page.getByRole("button", { name: "How are signal providers verified?" }).click();
  await subscribe(page, "early@vornacle.test");
  letThrough();
  await page.getByRole("status").getByText("Welcome! You're now on the list.").waitFor();
  await page.locator("#faq").getByRole("region").getByText("read-only").waitFor();
});

it("asks which cookies may be set, and leaves the page where it is meanwhile", async () => {
  const page = await visit("/en/", {
    width: 390,
    hasTouch: true,
    // visit() stores an answer to the cookie question in advance. This takes it away again, or the
    // card wouldn't ask.
    before: (blank) => blank.addInitScript(() => localStorage.removeItem("vn_cookie_consent")),
  });
  // Sends the event itself, since a normal click would first scroll to the card's place in the page, far below.
  await page.getByRole("button", { name: "Customize" }).dispatchEvent("click");
  const marketing = page.getByRole("checkbox", { name: "Marketing Cookies" });
  await marketing.waitFor();
  expect(await page.evaluate(() => scrollY)).toBe(0);
  await marketing.click();
  await press(page, "Save Preferences");
  const kept = () => page.evaluate(() => JSON.parse(localStorage.getItem("vn_cookie_prefs") ?? "null"));
  // Only the marketing box was clicked, so analytics must have been ticked from the start.
  await expect.poll(kept).toEqual({ analytics: true, marketing: true });
});

it("opens one answer at a time", async () => {
  const page = await visit("/en/");
  const [what, how] = ["What is Vornacle?", "How are signal providers verified?"].map((name) =>
    page.getByRole("button", { name }),
  );
  const open = page.locator("#faq").getByRole("region");
  // The first answer is open without a press, so the press on the other question has something to
  // close.
  await open.getByText("A platform that helps you decide.").waitFor();
  await how?.click();
  await open.getByText("read-only").waitFor();
  expect(await open.count()).toBe(1);
  expect(await what?.getAttribute("aria-expanded")).toBe("false");
  await how?.click();
  await expect.poll(() => open.count()).toBe(0);
});

it.each([
  ["/en/", "Frequently Asked Questions"],
  ["/download/", "Add to Home Screen"],
  ["/testimonials/", "Latest reviews"],
])("shows %s whole without any script", async (address, words) => {
  expectComplaint(/ERR_FAILED/);
  const page = await visit(address, { withoutScripts: true });
  await page.getByText(words).first().waitFor();
});

it("leads those who come by keyboard past the menu", async () => {
  const page = await visit("/about/");
  // The first Tab reaches the link that skips the menu, Enter follows it, and the next Tab must
  // land on a link inside main.
  for (const key of ["Tab", "Enter", "Tab"]) await page.keyboard.press(key);
  await page.locator("main a:focus").getByText("Explore Signals").waitFor();
});

it("leads members from the landing page to their dashboard", async () => {
  const page = await visit("/en/", { as: "follower" });
  await page.waitForURL("**/dashboard");
});

const png = Buffer.from(
  "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mP8z8BQDwAEhQGAhKmMIQAAAABJRU5ErkJggg==",
  "base64",
);

async function fillReview(page: Page): Promise<void> {
  await page.getByLabel("Your Name").fill("Sam P.");
  await page.getByRole("radio", { name: "4 stars" }).check();
  await page.getByLabel("Your Testimonial").fill("  The journal shows me what I would rather forget.  ");
}

it("takes one review with a photo from each member, also from two tabs", async () => {
  const page = await visit("/testimonials/", { as: "pro" });
  const other = await visit("/testimonials/", { as: "pro" });
  // The second tab must have its form before the first one submits. Loaded later, it could show
  // the pending notice in place of the form, and the 409 below would never come.
  await other.getByLabel("Your Name").waitFor();

  await page.getByRole("button", { name: "Submit Testimonial" }).click();
  await page.getByText("Please select a rating").waitFor();
  await fillReview(page);
  const chooser = page.locator("input[type=file]");
  // 5,242,881 bytes, one more than 5 MiB.
  await chooser.setInputFiles({ name: "me.png", mimeType: "image/png", buffer: Buffer.alloc(5 * 1024 * 1024 + 1) });
  await toast(page, "Photo must be less than 5MB").waitFor();
  await chooser.setInputFiles({ name: "me.png", mimeType: "image/png", buffer: png });
  await page.getByRole("button", { name: "Remove photo" }).waitFor();
  await page.getByRole("button", { name: "Submit Testimonial" }).click();
  await toast(page, "Testimonial submitted! It will appear after approval.").waitFor();
  await page.getByText("Your testimonial is pending approval.").waitFor();

  const [review] = await rowsAs<{ photo_url: string }>("admin", "testimonials?display_name=eq.Sam P.");
  expect(review).toMatchObject({
    content: "The journal shows me what I would rather forget.",
    rating: 4,
    user_type: "follower",
    is_approved: false,
  });
  // Fetched without a session, so the stored photo must be readable by those who aren't signed in.
  expect((await fetch(review?.photo_url ?? "")).headers.get("content-type")).toBe("image/png");

  expectComplaint(/status of 409/);
  await fillReview(other);
  await other.getByRole("button", { name: "Submit Testimonial" }).click();
  await toast(other, "You've already submitted a testimonial.").waitFor();
  await other.getByText("Your testimonial is pending approval.").waitFor();
});

/** Sends the event by which a browser offers to install the site. */
const offerInstall = (page: Page, outcome: "accepted" | "dismissed") =>
  page.evaluate((answer) => {
    const event = new Event("beforeinstallprompt", { cancelable: true });
    // A plain Event has neither prompt() nor userChoice, so both are added. userChoice is settled
    // beforehand, which gives the user's answer without a dialog.
    dispatchEvent(Object.assign(event, { prompt: async () => {}, userChoice: Promise.resolve({ outcome: answer }) }));
  }, outcome);

it("keeps the browser's install prompt from the first page on, for whoever asks for the app", async () => {
  const page = await visit("/en/");
  await page.getByRole("button", { name: "Subscribe" }).waitFor();
  await offerInstall(page, "dismissed");
  // Goes by the link, since opening the address anew would lose the event that the first page
  // received.
  await page.getByRole("contentinfo").getByRole("link", { name: "Download" }).click();
  const install = page.getByRole("button", { name: "Install Vornacle" });
  await install.click();
  // An offer serves once. The button must be enabled again after the dismissal, and the second
  // press then finds no offer left.
  await expect.poll(() => install.isEnabled()).toBe(true);
  await install.click();
  await page.getByRole("alert").getByText("Install prompt is not available right now.").waitFor();

  await offerInstall(page, "accepted");
  await page.getByRole("button", { name: "Install app" }).click();
  await toast(page, "Vornacle installed — launch it from your desktop.").waitFor();
  await page.getByText("Vornacle is already installed on this browser.").waitFor();
});

it("lists the releases, and says what is left when the list can't be had", async () => {
  const page = await visit("/releases/");
  await page.getByRole("link", { name: "Install v0.1.0" }).waitFor();
  const address = await page.getByRole("link", { name: "Install v0.1.0" }).getAttribute("href");
  expect((await fetch(address ?? "")).headers.get("content-type")).toBe("application/vnd.android.package-archive");

  expectComplaint(/status of 404/);
  // The route is added only now, so that the first load gets the real list and the reload meets
  // the 404.
  await page.route("**/releases.json", (route) => route.fulfill({ status: 404 }));
  await page.reload();
  await page.getByText("Couldn't load release history").waitFor();
  await page.getByText("(HTTP 404)").waitFor();
});
