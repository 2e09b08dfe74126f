/*
 * Follows new accounts from the choice of a handle through the wizard to their dashboard or
 * provider pages, and checks profile editing. A test creates its account over HTTP, and `open`
 * puts that session into the browser. The steps then go through the page, while `ownRow` reads
 * from the backend what they really stored. The steps of one test build on each other, so their
 * order matters. The last test uses a ready-made provider instead and lets the profile request
 * fail.
 */
import type { Page } from "playwright-core";
import { expect, it } from "vitest";
import { addOwnRow, newAccount, ownRow, type Session } from "./new-account";
import { failUntilRetry, press, said, takenName } from "./steps";
import { expectComplaint, useBrowser, visit } from "./visit";

useBrowser();

/**
 * The session has to be in the storage before the page's own scripts look for it, hence an init
 * script. It runs again at every load and writes the same text, so changes that the page made to
 * the stored session are lost on a reload.
 */
const open = (address: string, session: Session) =>
  visit(address, {
    before: (page) =>
      page.addInitScript((text) => localStorage.setItem("sb-localhost-auth-token", text), JSON.stringify(session)),
  });

/**
 * Serves as an assertion as well: if no such heading of level 1 appears, the wait times out and
 * the test fails.
 */
const heading = (page: Page, name: string) => page.getByRole("heading", { name, level: 1 }).waitFor();

/**
 * Returns only when the dialog is gone, so that the next step acts on the page behind it.
 */
async function pickHandle(page: Page, handle: string) {
  const dialog = page.getByRole("dialog", { name: "Pick your username" });
  await dialog.getByRole("textbox").fill(handle);
  await press(page, "Save handle");
  await dialog.waitFor({ state: "hidden" });
}

it("leads a new follower from the handle to the dashboard by keyboard", async () => {
  const session = await newAccount("ines@journey.test");
  const page = await open("/onboarding", session);
  await page.getByRole("dialog", { name: "Pick your username" }).waitFor();
  // Pressed while the handle dialog is open. The count after `pickHandle` shows that this shortcut
  // didn't open the search as well.
  await page.keyboard.press("Control+k");
  await pickHandle(page, "ines_okoro");
  expect(await page.getByRole("dialog", { name: "Search" }).count()).toBe(0);

  await heading(page, "Welcome to Vornacle");
  await page.keyboard.press("Enter");
  await heading(page, "How will you use Vornacle?");
  // Nothing is chosen yet, so Enter doesn't lead on.
  await page.keyboard.press("Enter");
  // Space chooses the focused option without leading on, which leaves the test free to try Enter
  // on another button.
  await page.getByRole("radio", { name: "Signal Trader" }).focus();
  await page.keyboard.press("Space");
  // On a button, Enter presses that button.
  await page.getByRole("button", { name: "Back", exact: true }).focus();
  await page.keyboard.press("Enter");
  await heading(page, "Welcome to Vornacle");
  await press(page, "Get started");
  // Nothing is chosen anew after going back, so reaching the markets proves that the wizard kept
  // the first choice.
  await press(page, "Continue");

  await heading(page, "What markets do you trade?");
  await page.getByRole("checkbox", { name: "Crypto" }).click();
  await page.getByRole("checkbox", { name: "Forex" }).click();
  await press(page, "Continue");
  await page.getByRole("radio", { name: "Moderate" }).click();
  await press(page, "Continue");
  await page.getByText("Auto-copy to your broker").waitFor();
  await press(page, "Skip for now");
  await page.waitForURL("**/dashboard");

  // The wizard's answers arrive in the table under other words: "Signal Trader" is stored as
  // "follow". The array has to match in length and order.
  expect(await ownRow(session, "user_preferences")).toMatchObject({
    primary_goal: "follow",
    interests: ["crypto", "forex"],
    risk_tolerance: "moderate",
    onboarding_completed: true,
  });
  expect(await ownRow(session, "user_roles")).toMatchObject({ role: "follower" });
  // Once onboarding is completed, its address leads to the dashboard instead of starting over.
  await page.goto(new URL("/onboarding", page.url()).href);
  await page.waitForURL("**/dashboard");
});

it("asks a provider for no risk, in either direction, and goes on after a reload", async () => {
  const session = await newAccount("tomas@journey.test");
  const page = await open("/onboarding", session);
  await pickHandle(page, "tomas_hale");

  await press(page, "Get started");
  await page.getByRole("radio", { name: "Signal Provider" }).click();
  await press(page, "Continue");
  // The frame around the wizard already shows the provider view, but nobody is listed as a provider before they apply.
  await page.getByText("Provider view", { exact: true }).waitFor();
  // An empty object means that the table has no row for this user.
  expect(await ownRow(session, "providers")).toEqual({});
  await page.getByRole("checkbox", { name: "Indices" }).click();
  await press(page, "Continue");
  await heading(page, "What you'll ship with");
  // Forward, the markets led straight to this step. Back has to skip the question of risk in the
  // same way.
  await press(page, "Back");
  await heading(page, "What markets do you trade?");
  // The second time, the backend reports a conflict, since the user has the role already.
  expectComplaint(/409/);
  await press(page, "Back");
  await heading(page, "How will you use Vornacle?");
  await press(page, "Continue");
  await heading(page, "What markets do you trade?");
  await press(page, "Continue");
  await heading(page, "What you'll ship with");

  // The wizard has to come back at the step that was reached, and still as a provider's: the
  // follower's step about copying to a broker must not show up.
  await page.reload();
  await heading(page, "What you'll ship with");
  expect(await page.getByText("Auto-copy to your broker").count()).toBe(0);
  await press(page, "Continue");
  await heading(page, "Turn on alerts");
  await press(page, "Continue");
  await press(page, "Set up provider profile");
  await page.waitForURL("**/become-a-provider");
  await heading(page, "Build your signal business on verified performance.");
  expect(await ownRow(session, "user_preferences")).toMatchObject({ primary_goal: "provide", interests: ["indices"] });

  await page.goto(new URL("/dashboard", page.url()).href);
  // Changes the view to the trader's and back through the account menu. The view alone doesn't
  // make a provider, so the profile still has to be set up.
  await press(page, "Switch to Trader");
  await press(page, "Account menu");
  await page.getByRole("menuitem", { name: "Switch to Provider view" }).click();
  await heading(page, "Set Up Your Provider Profile");
  await page.goto(new URL("/provider/signals", page.url()).href);
  await heading(page, "Provider Account Required");
  // Asked again after the whole wizard and several provider pages, since any of them could have
  // created the row.
  expect(await ownRow(session, "providers")).toEqual({});

  // Somebody who has applied is led to the state of their application.
  await page.getByRole("link", { name: "Become a Provider" }).waitFor();
  const answers = { applicant_name: "Tomas", email: "tomas@journey.test", experience: "Years", strategy: "Trend" };
  // Stored directly in the backend, past the page. The addresses in the loop are loaded anew and
  // so have to fetch the application.
  await addOwnRow(session, "provider_applications", answers);
  for (const address of ["/provider/signals", "/dashboard"]) {
    await page.goto(new URL(address, page.url()).href);
    await page.getByText("Your application: Pending Review").waitFor();
    await page.getByRole("link", { name: "View My Application" }).waitFor();
    expect(await page.getByRole("link", { name: "Become a Provider" }).count()).toBe(0);
  }
  // The loop ended on the dashboard. The dialog opened from there has to show the same state
  // instead of a form.
  await press(page, "New Signal");
  const dialog = page.getByRole("dialog", { name: "Post New Signal" });
  await dialog.getByText("Your application: Pending Review").waitFor();
  await dialog.getByRole("link", { name: "View My Application" }).click();
  // The link leads to another page, but the dialog has to close too, or it would stay on top of
  // it.
  await dialog.waitFor({ state: "hidden" });
  // The greeting uses the name from the sign-up in `newAccount`, not the "Tomas" of the
  // application.
  await heading(page, "Hello, Ines Okoro");
});

it("keeps a profile with its picture", async () => {
  const session = await newAccount("lena@journey.test");
  const page = await open("/profile-setup", session);
  await pickHandle(page, "lena_first");

  // The form was open before the handle was chosen. It must not remove it again.
  await expect.poll(() => page.getByLabel("Username").inputValue()).toBe("lena_first");
  // The field turns what is typed into a handle: "Lena Voss" becomes "lenavoss", in lower case and
  // without the space.
  await page.getByLabel("Username").fill("Lena Voss");
  await page.getByText("@lenavoss is available!").waitFor();
  await page.getByLabel("Bio").fill("Gold, mostly.");
  await page.getByLabel("Choose avatar image").setInputFiles("public/icon-192.png");
  await press(page, "Save Changes");
  await page.waitForURL("**/dashboard");
  // Read before the second picture is uploaded, so that the two addresses can be compared at the
  // end.
  const stored = await ownRow(session, "profiles");
  expect(stored).toMatchObject({ username: "lenavoss", bio: "Gold, mostly.", website_url: null });

  await page.goto(new URL("/profile", page.url()).href);
  await page.getByText("Gold, mostly.").waitFor();
  await press(page, "Edit profile");
  expectComplaint(/Failed to load resource/);
  // Differs from the sample provider's name "Northline FX" in case and a hyphen only, and still
  // counts as taken.
  await page.getByLabel("Full Name").fill("northline-fx");
  await press(page, "Save Changes");
  await said(page, takenName);
  await page.getByLabel("Full Name").fill("Lena Voss");
  const upload = page.getByLabel("Upload avatar");
  // Name and type both claim a PNG, but the content is plain text. The refusal therefore has to
  // come from looking at the content.
  await upload.setInputFiles({ name: "notes.png", mimeType: "image/png", buffer: Buffer.from("Buy gold") });
  await page.getByText("Please select an image file").waitFor();
  await upload.setInputFiles("public/icon-512.png");
  await page.getByText("Avatar updated").waitFor();
  await press(page, "Save Changes");
  await page.getByText("Profile updated", { exact: true }).waitFor();
  // The name beside the page has to change without a reload.
  await page.getByRole("complementary").getByText("Lena Voss").waitFor();
  // The test puts the first session back at each page load. It still has the old name, as on another device.
  await page.reload();
  await heading(page, "Lena Voss");
  await page.getByRole("complementary").getByText("Lena Voss").waitFor();

  const { full_name, bio, avatar_url } = await ownRow(session, "profiles");
  expect([full_name, bio]).toEqual(["Lena Voss", "Gold, mostly."]);
  expect(avatar_url).not.toBe(stored.avatar_url);
  // Fetched without a token, so the picture must be readable by somebody who isn't signed in.
  expect((await fetch(String(avatar_url))).headers.get("content-type")).toBe("image/png");
});

it("shows no form without the stored profile", async () => {
  expectComplaint(/Failed to load resource/);
  expectComplaint(/^Error fetching profile:/);
  const page = await visit("/dashboard", { as: "provider" });
  await heading(page, "Northline FX");
  // Set up after the dashboard has loaded, so that the failure hits the profile page and not the
  // visit before it.
  await failUntilRetry(page, "**/rest/v1/profiles?*");
  await page.goto(new URL("/profile-setup", page.url()).href);
  await page.getByText("Couldn't load your profile").waitFor();
  // A form without the stored values could be saved over them, so none may be offered until the
  // profile is there.
  expect(await page.getByLabel("Bio").count()).toBe(0);
  await press(page, "Try again");
  await expect.poll(() => page.getByLabel("Bio").inputValue()).not.toBe("");
});
