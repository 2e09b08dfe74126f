/*
 * Walks through registration, confirmation by mail, sign-in, password reset and sign-out as
 * visitors meet them. The helpers at the top fill in the visible form and read toasts, and
 * mailedLink fetches from the backend's outbox what a person would find in their mail. A page from
 * visit stands for another device, while a new page in the same context is another tab of the same
 * browser. Several tests prepare accounts directly at the backend, and those with refusals name
 * the expected browser complaints first. Addresses at journey.test are used for one account each,
 * so the tests don't meet each other's mails.
 */
import type { Page } from "playwright-core";
import { expect, it } from "vitest";
import { sampleIds } from "../backend/seed/sample-ids";
import { usualDemoPassword as demoPassword } from "../backend/server/sample-accounts";
import { testAddresses } from "./addresses";
import { ask, newAccount, ownRow, type Session } from "./new-account";
import { beforeScripts, openTab, press } from "./steps";
import { expectComplaint, useBrowser, visit, visitRecord } from "./visit";

useBrowser();

/**
 * For accounts that the tests register themselves; the sample accounts have demoPassword.
 */
const password = "Sturdy-pass-77";

/** The built page also has a hidden form, beside the one that is shown. */
const field = (page: Page, label: string) => page.getByLabel(label, { exact: true }).filter({ visible: true });
const fill = (page: Page, label: string, text: string) => field(page, label).fill(text);
/**
 * Reads the value as it is at this moment and doesn't wait for it to change, so wait for the page
 * to settle first.
 */
const typed = (page: Page, label: string) => field(page, label).inputValue();
/**
 * Wants the whole text of a message in a list item. It waits for the message to appear, so it also
 * serves to hold a test until an answer has arrived.
 */
const hears = (page: Page, text: string) => page.getByRole("listitem").getByText(text, { exact: true }).waitFor();

/**
 * Enter sends the form because fill leaves the focus in the password field. Nothing is awaited
 * afterwards: the caller waits for the page or the message it expects.
 */
async function signIn(page: Page, email: string, secret: string) {
  await fill(page, "Email", email);
  await fill(page, "Password", secret);
  await page.keyboard.press("Enter");
}

/**
 * Expects the registration form to be open already. It returns only when the page says that a mail
 * was sent, so mailedLink can be called right after it.
 */
async function register(page: Page, name: string, email: string) {
  await fill(page, "Full Name", name);
  await fill(page, "Email", email);
  await fill(page, "Password", password);
  await fill(page, "Confirm Password", password);
  await page.getByRole("checkbox").click();
  await press(page, "Create Account");
  await page.getByRole("heading", { name: "Check Your Email" }).waitFor();
}

/**
 * Takes the first mail with a token in its link and returns the link without the site's address,
 * as visit and openMailed expect it. It doesn't wait for a mail, so the sending must be over. The
 * recipient goes into the query as it is: a plus sign has to be passed as %2B.
 */
async function mailedLink(to: string): Promise<string> {
  const mails = await ask<{ link: string | null }[]>(`/_dev/outbox?to=${to}`);
  const link = mails.find((mail) => mail.link?.includes("token_hash"))?.link;
  return (link ?? "").replace(testAddresses.site, "");
}

/** Opens a mailed link and presses the button on its page, without which nothing happens. */
async function openMailed(page: Page, link: string, answer = "Confirm my address"): Promise<void> {
  await page.goto(testAddresses.site + link);
  await press(page, answer);
}

/** Waits until the field has the focus and the reason is shown below it. */
async function isAskedFor(page: Page, label: string, reason: string): Promise<void> {
  await field(page, label).and(page.locator(":focus")).waitFor();
  // Looks for the accessible description, so the reason must be tied to the field for screen
  // readers and not merely stand near it.
  const described = page.getByRole("textbox", { description: reason });
  await field(page, label).and(described).waitFor();
}

it("leads from a referral link over registration, mail and sign-in to the dashboard", async () => {
  expectComplaint(/status of 400/); // signing in before the address is confirmed
  const credentials = { email: "provider@vornacle.test", password: demoPassword };
  // The referrer signs in at the backend without a page; this session gives the referral code now
  // and reads the referral at the end.
  const referrer = await ask<Session>("/auth/v1/token?grant_type=password", credentials);
  const { referral_code } = await ownRow(referrer, "profiles");
  const friend = "friend@journey.test";

  const page = await visit(`/join-referral?ref=${referral_code}`, { width: 390 });
  await page.getByText(`Referral: ${referral_code}`).waitFor();
  // The address no longer holds the code here, so the page has to remember it until the account is
  // made.
  await page.waitForURL("**/auth");
  await register(page, "Amara Friend", friend);

  // The mail is opened on another device. What is done there doesn't change the page here.
  const other = await visit(await mailedLink(friend));
  // The link is open but its button not yet pressed. The sign-in that follows on the first page
  // must still be refused, which shows that opening the link alone confirms nothing.
  await other.getByRole("heading", { name: "Confirm your email" }).waitFor();
  await press(page, "Back to Login");
  await signIn(page, friend, password);
  await hears(page, "Please verify your email before signing in. Check your inbox.");
  await press(other, "Confirm my address");
  await other.getByRole("heading", { name: "Email verified" }).waitFor();
  await other.waitForURL("**/onboarding");

  await press(page, "Back to Login");
  await signIn(page, friend, password);
  await hears(page, "Welcome back!");
  await page.waitForURL("**/onboarding");
  await page.getByRole("dialog", { name: "Pick your username" }).getByRole("textbox").fill("amara_friend");
  await press(page, "Save handle");
  await press(page, "Get started");
  await page.getByRole("radio", { name: "Signal Trader" }).click();
  await press(page, "Continue");
  await page.getByRole("checkbox", { name: "Forex" }).click();
  await press(page, "Continue");
  await page.getByRole("radio", { name: "Moderate" }).click();
  await press(page, "Continue");
  await press(page, "Skip for now");
  await page.waitForURL("**/dashboard");

  // Asks for the newest referral of the referrer, with the referrer's own token. It has to be
  // completed by now, as the friend has been through the wizard.
  const rows = `/rest/v1/referrals?referrer_id=eq.${referrer.user.id}&order=created_at.desc&limit=1`;
  expect(await ask(rows, undefined, referrer.access_token)).toMatchObject([{ status: "completed" }]);
});

it("gives somebody whose link no longer works another one, which can be opened twice", async () => {
  expectComplaint(/status of 40[03]/);
  const email = "late-reader@journey.test";
  // This sign-up names no page to go on to. The one in the link further down can only come from
  // the address of the dead link opened next.
  await ask("/auth/v1/signup", { email, password });
  const page = await visit("/auth/verify?token_hash=gone&type=signup&next=%2Fcommunity%2Fexplore");
  await press(page, "Confirm my address");
  await page.getByRole("heading", { name: "This link was used or has expired" }).waitFor();
  await page.getByRole("link", { name: "Sign in" }).click();
  await signIn(page, email, password);
  await page.getByRole("heading", { name: "Confirm Your Email" }).waitFor();
  await page.getByText(email).waitFor();
  await press(page, "Resend Email");
  await page.getByRole("heading", { name: "Check Your Email" }).waitFor();

  const link = await mailedLink(email);
  // The wanted page has survived the dead link, the refused sign-in and the new mail.
  expect(link).toContain("next=%2Fcommunity%2Fexplore");
  await openMailed(page, link);
  // A new account goes through the first steps before it gets to the page named in the link.
  await page.waitForURL("**/onboarding");
  // The same browser is signed in by now, so the used link is answered kindly. The page opened
  // below has no session and is only told that the address may be confirmed already.
  await openMailed(page, link);
  await page.getByRole("heading", { name: "You're signed in" }).waitFor();
  await page.waitForURL("**/onboarding");
  const elsewhere = await visit(link);
  await press(elsewhere, "Confirm my address");
  await elsewhere.getByText("Your email may be confirmed already").waitFor();
});

it("opens the form for a new account where a visitor gets started", async () => {
  const page = await visit("/marketplace");
  await page.getByRole("link", { name: "Get Started" }).click();
  await page.getByRole("heading", { name: "Create Account" }).waitFor();
  // The form for a new account is shown although the address doesn't ask for it with
  // mode=register.
  expect(page.url()).toBe(`${testAddresses.site}/auth`);
});

it("brings a newcomer from the mailed link over the wizard to the page they came for", async () => {
  const email = "came-for@journey.test";
  const page = await visit("/community/explore/?from=friend");
  await page.waitForURL("**/auth");
  await press(page, "Sign up now");
  await register(page, "Ayo Explorer", email);

  // This device has never seen the page that was asked for, so the mail has to carry it, including
  // the query: /community/explore/?from=friend ends as /community/explore?from=friend.
  const other = await visit(await mailedLink(email));
  await press(other, "Confirm my address");
  await other.waitForURL("**/onboarding");
  await other.getByRole("dialog", { name: "Pick your username" }).getByRole("textbox").fill("ayo_explorer");
  await press(other, "Save handle");
  await press(other, "Get started");
  await other.getByRole("radio", { name: "Signal Trader" }).click();
  await press(other, "Continue");
  await press(other, "Skip for now");
  await other.waitForURL("**/community/explore?from=friend");
});

it("brings somebody back to the page they came for, but nobody to where another has signed out", async () => {
  const page = await visitRecord(`/signals/${sampleIds.openSignal}`);
  await page.waitForURL("**/auth");
  await signIn(page, "trader@vornacle.test", demoPassword);
  // The record opens under a shared path, with its id in the parameter __realId.
  await page.waitForURL(`**/signals/_?__realId=${sampleIds.openSignal}`);
  await page.getByText("EUR/USD").first().waitFor();
  // Signing out refuses reads that are still being answered.
  expectComplaint(/status of 401/);
  await page.getByRole("button", { name: "User menu" }).click();
  await page.getByRole("menuitem", { name: "Sign out" }).click();
  await page.waitForURL("**/auth");
  // Somebody else signs in on the same page. They must land on their dashboard and not on the
  // signal that the trader had open.
  await signIn(page, "provider@vornacle.test", demoPassword);
  await page.waitForURL("**/dashboard");
});

it("says why nobody gets in, and keeps what was typed", async () => {
  expectComplaint(/status of 400|ERR_FAILED|isn't answering/);
  await ask("/auth/v1/signup", { email: "unconfirmed@journey.test", password });
  const page = await visit("/auth");
  await signIn(page, "trader@vornacle.test", "wrong");
  await hears(page, "Invalid email or password. Please try again.");
  await signIn(page, "unconfirmed@journey.test", password);
  await hears(page, "Please verify your email before signing in. Check your inbox.");
  await page.getByRole("heading", { name: "Confirm Your Email" }).waitFor();
  await press(page, "Back to Login");

  // From here on every request to the backend fails in the browser, as if the connection were
  // gone. Email and password aren't typed again: they must still be there from the refused sign-in
  // before.
  await page.route(`${testAddresses.backend}/**`, (route) => route.abort());
  await press(page, "Sign In");
  await hears(page, "Vornacle isn't answering right now. Check your connection and try again.");
  expect([await typed(page, "Email"), await typed(page, "Password")]).toEqual(["unconfirmed@journey.test", password]);
  await press(page, "Forgot password?");
  expectComplaint(/Password reset error/);
  await press(page, "Send Reset Link");
  await hears(page, "Failed to send reset email. Please try again.");
  // The address has moved from the sign-in form to the reset form and stays there after the
  // failure.
  expect(await typed(page, "Email")).toBe("unconfirmed@journey.test");
  await page.unrouteAll();
});

it("signs in whoever is faster than the page's scripts, and keeps what was typed until then", async () => {
  // Typing and Enter happen before the page's scripts run, so the form has to keep the sign-in
  // until they can carry it out.
  const login = await visit("/auth", {
    before: beforeScripts((page) => signIn(page, "trader@vornacle.test", demoPassword)),
  });
  await login.waitForURL("**/dashboard");

  const newcomer = await visit("/auth?mode=register", {
    before: beforeScripts((page) => fill(page, "Full Name", "Early Bird")),
  });
  await fill(newcomer, "Email", "early@journey.test");
  // Choosing the tab that is already open mustn't empty the form, nor may the start of the
  // scripts.
  await openTab(newcomer, "REGISTER");
  expect(await typed(newcomer, "Full Name")).toBe("Early Bird");
});

it("sends whoever is signed in on without waiting for the page's scripts", async () => {
  // On the sign-in page the route handler neither continues nor aborts a script request, so it
  // stays pending for good. Elsewhere requests go on, which lets the journal load its own scripts.
  const page = await visit("/auth?returnTo=%2Fjournal%3Ftab%3Dnotes", {
    as: "trader",
    // The scripts of the sign-in page never arrive.
    before: (page) => page.route("**/assets/*.js", (route) => void (page.url().includes("/auth") || route.continue())),
  });
  await page.waitForURL("**/journal/?tab=notes");
});

it("says at the field why a password is refused, and leads a known address to its sign-in", async () => {
  expectComplaint(/status of 422/);
  const page = await visit("/auth?mode=register");
  await fill(page, "Full Name", "Trader Twice");
  await fill(page, "Email", "trader@vornacle.test");
  // Two mistakes at once: the password is too short and the repetition differs. Only the first is
  // to be told, and its message is awaited before the other one is counted, as a count doesn't
  // wait.
  await fill(page, "Password", "abc");
  await fill(page, "Confirm Password", "abcd");
  await page.getByRole("checkbox").click();
  await press(page, "Create Account");
  await hears(page, "Password must be at least 8 characters");
  expect(await page.getByRole("listitem").getByText("Passwords do not match").count()).toBe(0);
  expect(await typed(page, "Full Name")).toBe("Trader Twice");
  await isAskedFor(page, "Password", "Password must be at least 8 characters");

  await fill(page, "Password", password);
  await fill(page, "Confirm Password", password);
  const known = "Password is known to be weak and easy to guess, please choose a different one.";
  // Answers one sign-up in place of the backend. The next press gets through to the real one,
  // which then refuses the address because it has an account.
  await page.route("**/auth/v1/signup*", (route) => route.fulfill({ status: 422, json: { msg: known } }), { times: 1 });
  await press(page, "Create Account");
  await isAskedFor(page, "Password", known);

  await press(page, "Create Account");
  await hears(page, "An account with this email already exists. Please sign in instead.");
  await page.getByRole("heading", { name: "Welcome Back" }).waitFor();
  // The password was marked as wrong a moment ago. That mark mustn't follow to the sign-in form,
  // and neither may the password, while the address does.
  expect(await page.locator("[aria-invalid=true]").count()).toBe(0);
  expect([await typed(page, "Email"), await typed(page, "Password")]).toEqual(["trader@vornacle.test", ""]);
});

it("lets somebody who forgot the password choose a new one, once per link", async () => {
  const email = "forgetful@journey.test";
  await newAccount(email);
  const page = await visit("/auth");
  await press(page, "Forgot password?");
  await fill(page, "Email", email);
  await page.keyboard.press("Enter");
  await page.getByText("We sent a password reset link to your email address.").waitFor();

  const link = await mailedLink(email);
  await openMailed(page, link, "Continue");
  await page.waitForURL("**/reset-password");
  await fill(page, "New Password", "Brand-new-88");
  // One character short of the new password, so the complaint belongs to the second field.
  await fill(page, "Confirm New Password", "Brand-new-8");
  await press(page, "Update Password");
  await isAskedFor(page, "Confirm New Password", "Passwords do not match");
  await fill(page, "Confirm New Password", "Brand-new-88");
  await press(page, "Update Password");
  await page.getByRole("heading", { name: "Password Updated!" }).waitFor();
  await page.waitForURL("**/onboarding");
  // Asks the backend for a session with the new password, independently of the one that the page
  // holds.
  await ask("/auth/v1/token?grant_type=password", { email, password: "Brand-new-88" });

  expectComplaint(/status of 403/);
  // The link has done its work once, so a second use on another device has to end at the offer of
  // a new one.
  const again = await visit(link);
  await press(again, "Continue");
  await again.getByRole("heading", { name: "Can't verify this link" }).waitFor();
  await again.getByText("Email link is invalid or has expired").waitFor();
  // Leads straight to the form that sends a reset link, from which the tab below must lead back to
  // the sign-in.
  await again.getByRole("link", { name: "Request a new link" }).click();
  await again.getByRole("button", { name: "Send Reset Link" }).waitFor();
  await openTab(again, "LOGIN");
  await again.getByRole("button", { name: "Sign In" }).waitFor();
});

it("has whoever reads the mails choose a password when somebody else has signed up with the address, too", async () => {
  const email = "rivalled@journey.test";
  // Two people sign up with one address and different passwords. Whoever opens the mail can't be
  // taken for either of them, so the confirmation leads to a new password instead of the first
  // steps.
  await ask("/auth/v1/signup", { email, password: "Somebody-else-1" });
  await ask("/auth/v1/signup", { email, password });
  const page = await visit(await mailedLink(email));
  await press(page, "Confirm my address");
  await page.waitForURL("**/reset-password");
  await fill(page, "New Password", "Brand-new-88");
  await fill(page, "Confirm New Password", "Brand-new-88");
  await press(page, "Update Password");
  await page.waitForURL("**/onboarding");
  await ask("/auth/v1/token?grant_type=password", { email, password: "Brand-new-88" });
});

it("signs in with a link sent to a phone, and shows a newcomer the first steps", async () => {
  const page = await visit("/auth");
  await openTab(page, "PHONE");
  // Spaces, brackets, hyphen and dot are dropped: the number becomes +12345678900, which is what
  // the outbox is asked for below.
  await fill(page, "Phone Number", "+1 (234) 567-89.00");
  await press(page, "Send SMS Link");
  await page.getByRole("heading", { name: "SMS Link Sent" }).waitFor();
  await openMailed(page, await mailedLink("%2B12345678900"), "Sign in");
  await page.waitForURL("**/onboarding");
});

it("leaves people where they went while an answer was on its way", async () => {
  const page = await visit("/auth");
  // The promise's function runs at once and replaces this empty one, so calling answer later lets
  // the held request go.
  let answer = () => {};
  const isWanted = new Promise<void>((resolve) => {
    answer = resolve;
  });
  await page.route("**/send-password-reset", async (route) => {
    await isWanted;
    await route.continue();
  });
  await press(page, "Forgot password?");
  await fill(page, "Email", "follower@vornacle.test");
  await page.keyboard.press("Enter");
  // The visitor leaves the reset form while its request is still held, and starts on the password
  // before it is let go.
  await press(page, "Back to login");
  await fill(page, "Password", "half of my pass");
  answer();
  // Only after this message has the late answer reached the page. Without the wait, the check
  // below would pass before anything could have gone wrong.
  await hears(page, "Reset email sent!");
  expect(await typed(page, "Password")).toBe("half of my pass");
});

it("ends a sign-in that isn't remembered with its tab, and leaves other tabs alone", async () => {
  const page = await visit("/auth");
  // A tab of the same browser: it shares cookies and local storage with the first one, but has a
  // session storage of its own.
  const other = await page.context().newPage();
  await other.goto(`${testAddresses.site}/auth`);
  await fill(other, "Email", "somebody@else.test");
  // The box is ticked at first, so one click turns remembering off.
  await page.getByRole("checkbox", { name: "Remember me" }).click();
  await signIn(page, "pro@vornacle.test", demoPassword);
  await page.waitForURL("**/dashboard");
  // The sign-in has to survive a reload of its own tab, though no other tab may have it.
  await page.reload();
  await page.getByRole("heading").first().waitFor();
  expect(page.url()).toContain("/dashboard");
  expect(await typed(other, "Email")).toBe("somebody@else.test");
  await other.goto(`${testAddresses.site}/dashboard`);
  await other.waitForURL("**/auth");

  // A sign-in there counts for the whole device from then on, but not for this tab.
  const third = await page.context().newPage();
  // This tab waits at the sign-in form and has to move on by itself when the second tab signs in.
  await third.goto(`${testAddresses.site}/auth`);
  await signIn(other, "provider@vornacle.test", demoPassword);
  await third.waitForURL("**/dashboard");
  await third.getByRole("complementary").getByText("Nadia Rehn").waitFor();
  // The first tab still belongs to its earlier account, which the name in the sidebar shows: the
  // sign-in of the device hasn't replaced its own.
  await page.goto(testAddresses.site);
  await page.waitForURL("**/dashboard/index.html");
  await page.getByRole("complementary").getByText("Priya Raman").waitFor();
});

// The first address is a page of the site and is kept with its query. Browsers drop a tab inside
// an address and read a backslash as a slash, so the other three all mean //evil.test, another
// host. For them the dashboard takes its place.
it.each([
  ["/signals-explorer?tab=closed", "/signals-explorer?tab=closed"],
  ["/\t/evil.test", "/dashboard"],
  ["/\\evil.test", "/dashboard"],
  ["//evil.test", "/dashboard"],
])("returns after the sign-in to %j at %s", async (wanted, reached) => {
  const page = await visit(`/auth?returnTo=${encodeURIComponent(wanted)}`);
  await signIn(page, "provider@vornacle.test", demoPassword);
  // The site's own address stands in front, so the same path on another host wouldn't match.
  await page.waitForURL(testAddresses.site + reached);
});
