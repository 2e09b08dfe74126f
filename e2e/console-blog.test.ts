/*
 * Follows posts and announcements from the console's forms to their readers, with an eye on text
 * that could get lost on the way. Drafts are kept in the browser's localStorage, so the tests
 * reload, switch posts and open a second tab, and compare the fields with what was typed.
 * Conflicts are made by changing or deleting the row through the backend while a form is open.
 * Handlers for browser questions are registered before the step that raises them, as their answers
 * decide how the page goes on.
 */
import type { Page } from "playwright-core";
import { expect, it } from "vitest";
import { testAddresses } from "./addresses";
import { choose, loseAnswers, openTab, press, said } from "./steps";
import { tablesAsBackend } from "./tables-as";
import { rowsAs } from "./tell-backend";
import { expectComplaint, useBrowser, visit, visitRecord } from "./visit";

useBrowser();

/** Too long to be stored. It has spaces, since the browser would need many seconds to lay out such a long word. */
const pastedPicture = `data:image/png;base64,${"AAAA ".repeat(40_000)}`;

/**
 * The bytes are no image, so tests that use it can check that the file is accepted and its address
 * stored, but not that a browser could draw it.
 */
const picture = { name: "chart.png", mimeType: "image/png", buffer: Buffer.from("not really a picture") };

/**
 * A string has to match the whole label, whereas a pattern such as /^Content/ also finds a label
 * that goes on after the word. Playwright ignores exact for patterns.
 */
const field = (page: Page, name: string | RegExp) => page.getByRole("textbox", { name, exact: true });

const addPost = async (title: string, more: object = {}) => {
  // The slug comes from the title: "Soon gone" becomes soon-gone. What is passed in more comes
  // last and so replaces any of these values.
  const post = { title, slug: title.toLowerCase().replaceAll(" ", "-"), content: "<p>Short.</p>", ...more };
  return (await rowsAs<{ id: string }>("admin", "blog_posts", "POST", post))[0]?.id as string;
};

it("brings an article from the first word to the public blog, and takes it back", async () => {
  // The browser reports that it runs no scripts in the preview. The journey's own scripts find no storage there,
  // either.
  expectComplaint(/Blocked script execution|sandboxed and lacks/);
  const page = await visit("/admin/blog-engine", { as: "admin" });
  await press(page, "New Post");
  await field(page, "Title").fill("Why we wait: 2 rules!");
  await field(page, /^Content/).fill(
    "<h2>The first</h2><p>Do nothing.</p><script>parent.document.title = 'taken'</script>",
  );
  await press(page, "Preview");
  const preview = page.frameLocator("iframe[title='Post preview']");
  await preview.getByRole("heading", { name: "The first" }).waitFor();
  await page.getByLabel("Upload featured image").setInputFiles(picture);
  await said(page, "Image uploaded");
  // Empty entries and spaces around words must fall away: this text has four commas' worth of
  // pieces, of which patience and rules are stored.
  await field(page, /^Target Keywords/).fill("patience, , rules ,");
  await press(page, "Create Post");
  await said(page, "Post created");
  // The article's script tried to set the title of the surrounding page to "taken". The check
  // comes after the preview has been drawn, so a script that ran there would have left its mark.
  expect(await page.title()).toBe("Blog Engine | Vornacle Admin");
  const stored = async () => (await rowsAs("admin", "blog_posts?slug=eq.why-we-wait-2-rules"))[0];
  // The slug was never typed. It comes from the title, where "Why we wait: 2 rules!" loses its
  // colon and exclamation mark, and the uploaded picture's file name starts with it.
  expect(await stored()).toMatchObject({
    status: "draft",
    published_at: null,
    target_keywords: ["patience", "rules"],
    featured_image_url: expect.stringMatching(/\/blog-images\/blog\/why-we-wait-2-rules-\d+\.png$/),
  });

  await press(page, "Publish Why we wait: 2 rules!");
  await said(page, "Post published");
  const reader = await visit("/blog/");
  await reader.getByRole("link", { name: /Why we wait: 2 rules!/ }).click();
  await reader.getByRole("heading", { name: "Why we wait: 2 rules!" }).waitFor();
  await reader.getByText("Do nothing.").waitFor();
  // The first reader came through the list of articles; this visit opens the article's own
  // address, which has to work without the list before it.
  const other = await visitRecord("/blog/why-we-wait-2-rules");
  await other.getByText("Do nothing.").waitFor();

  await press(page, "Unpublish Why we wait: 2 rules!");
  await said(page, "Post draft");
  // Taking a post back changes its status but keeps the time of its publication, so published_at
  // alone doesn't tell whether readers can see it.
  expect(await stored()).toMatchObject({ status: "draft", published_at: expect.any(String) });
  await reader.goto(`${testAddresses.site}/blog/why-we-wait-2-rules`);
  await reader.getByRole("heading", { name: "This article doesn't exist" }).waitFor();
});

it("shows readers what has changed since the site was built", async () => {
  const [post] = await rowsAs("admin", "blog_posts?slug=eq.read-a-track-record");
  const change = (row: object) => rowsAs("admin", `blog_posts?id=eq.${post?.id}`, "PATCH", row);
  await change({ content: "<p>Corrected.</p>" });
  const page = await visit("/blog/read-a-track-record/");
  await page.getByText("Corrected.").waitFor();
  await change({ status: "draft" });
  await page.reload();
  await page.getByRole("heading", { name: "This article doesn't exist" }).waitFor();
  // Puts back the content read at the start, before the first change. The post belongs to the
  // sample data and not to this test.
  await change({ content: post?.content, status: "published" });
});

it("loses no text: not on leaving, not to a taken slug, and not with a post that is gone", async () => {
  expectComplaint(/status of 409|ERR_FAILED/);
  const elsewhere = { pillar: "news", post_type: "interview" }; // which no list here has
  const id = await addPost("Soon gone", elsewhere);
  const page = await visit("/admin/blog-engine", { as: "admin" });
  const questions: string[] = [];
  // Playwright leaves a dialog open once a listener exists, and the page stands still until it is
  // answered. So the handler has to accept as well as take notes.
  page.on("dialog", (dialog) => {
    questions.push(dialog.message());
    void dialog.accept();
  });
  await press(page, "Edit Soon gone");
  await field(page, /^Target Keywords/).fill("patience, rules");
  await loseAnswers(page, "**/blog_posts?*");
  await press(page, "Save Changes");
  await said(page, "Post updated");
  // Ends the loss of answers, as the steps that follow depend on real ones, among them the
  // refusals for a taken slug and a deleted post.
  await page.unroute("**/blog_posts?*");
  const saved = { ...elsewhere, target_keywords: ["patience", "rules"] };
  // The form has no choice for this pillar and post type, yet saving must leave both as they were
  // instead of replacing them with a value from its lists.
  expect(await rowsAs("admin", `blog_posts?id=eq.${id}`)).toMatchObject([saved]);

  await press(page, "Edit Soon gone");
  await field(page, /^Content/).fill("<p>An hour of work.</p>");
  // Reloading before this message could come too early for the draft, and the test would then
  // depend on timing.
  await page.getByText(/^Draft saved \d\d:\d\d$/).waitFor();
  await page.reload();
  await press(page, "Edit Soon gone");
  // Exactly one question: the post was opened twice before without a draft of it, and nothing was
  // asked then.
  expect(questions).toEqual(["We found an unsaved draft for this post. Restore it?"]);
  expect(await field(page, /^Content/).inputValue()).toBe("<p>An hour of work.</p>");

  await field(page, "Slug").fill("half-a-percent");
  await press(page, "Save Changes");
  await said(page, "Another post has this slug already. Choose a different one.");
  await field(page, "Slug").fill("soon-gone");
  // Deletes the post behind the open form, so that the save finds no row. The typed text and its
  // draft must both survive that.
  await tablesAsBackend().from("blog_posts").delete().eq("id", id);
  await press(page, "Save Changes");
  await said(page, "Somebody else has already deleted this.");
  expect(await field(page, /^Content/).inputValue()).toBe("<p>An hour of work.</p>");
  const kept = () => page.evaluate((key) => localStorage.getItem(key), `blog-engine-draft:${id}`);
  expect(await kept()).toContain("An hour of work.");
  // Cancelling is what gives up the draft. Until then it was kept through two failed saves.
  await press(page, "Cancel");
  expect(await kept()).toBeNull();
});

it("keeps the last words of whoever goes to another post at once", async () => {
  await addPost("Left in a hurry");
  const page = await visit("/admin/blog-engine", { as: "admin" });
  const questions: string[] = [];
  page.on("dialog", (dialog) => {
    questions.push(dialog.message());
    void dialog.accept();
  });
  await press(page, "New Post");
  await field(page, "Title").fill("An idea");
  // Goes on without waiting for "Draft saved", so the title must be kept at the moment of leaving.
  // The last step of the test, a new post, finds it again.
  await press(page, "Edit Left in a hurry");
  expect(await field(page, "Title").inputValue()).toBe("Left in a hurry");
  await field(page, /^Meta Description/).fill("The last words.");
  await press(page, "Edit Left in a hurry");
  expect(await field(page, /^Meta Description/).inputValue()).toBe("The last words.");
  await press(page, "Cancel");
  // Cancelling removes the draft but offers a way back, which returns the text. After the second
  // Cancel nobody takes that way, and the field is empty when the post is opened again.
  await press(page, "Open again");
  expect(await field(page, /^Meta Description/).inputValue()).toBe("The last words.");
  await press(page, "Cancel");
  await press(page, "Edit Left in a hurry");
  expect(await field(page, /^Meta Description/).inputValue()).toBe("");
  await press(page, "New Post");
  expect(await field(page, "Title").inputValue()).toBe("An idea");
  // Two drafts were found again, that of the post opened twice in a row and that of the new post,
  // which accounts for two questions.
  expect(questions).toHaveLength(2);
});

it("keeps the draft of the first of two tabs, and says what makes an article too long", async () => {
  const page = await visit("/admin/blog-engine", { as: "admin" });
  await press(page, "New Post");
  await field(page, "Title").fill("Begun in the first tab");
  await page.getByText(/^Draft saved/).waitFor();
  const kept = () => page.evaluate(() => localStorage.getItem("blog-engine-draft:new"));
  // A page of the same context shares localStorage with the first one, so both tabs work with the
  // same key for a new post.
  const other = await page.context().newPage();
  other.on("dialog", (question) => void question.dismiss());
  await other.goto(page.url());
  await press(other, "New Post");
  await field(other, "Title").fill("Something else");
  await other.waitForTimeout(3000); // long enough for a draft to be saved
  // Cancelling here may not remove the draft under the shared key, as it is the other tab's. The
  // first tab's own Cancel at the end does remove it.
  await press(other, "Cancel");
  expect(await kept()).toContain("Begun in the first tab");

  // The text holds more than 200,000 characters, from 40,000 times five. The message names the
  // pasted picture as the cause, which helps more than a bare limit.
  await field(page, /^Content/).fill(`<img src="${pastedPicture}">`);
  await press(page, "Create Post");
  await page.getByText("A picture was pasted into the text").waitFor();
  await press(page, "Cancel");
  expect(await kept()).toBeNull();
});

it("keeps the work of two who edit the same article, and asks before one replaces the other's", async () => {
  const id = await addPost("Written by two");
  const stored = async () => (await rowsAs("admin", `blog_posts?id=eq.${id}`))[0];
  const page = await visit("/admin/blog-engine", { as: "admin" });
  // Used up one by one: the first question is declined, the second accepted. Any further one would
  // find the list empty and be declined, too.
  const answers = [false, true];
  const questions: string[] = [];
  page.on("dialog", (dialog) => {
    questions.push(dialog.message());
    void (answers.shift() ? dialog.accept() : dialog.dismiss());
  });
  const theyChange = (post: object) => rowsAs("senior-admin", `blog_posts?id=eq.${id}`, "PATCH", post);
  // Waits for the list before the excerpt changes, so that the list holds the old row. The form
  // must then fetch the newer one by itself.
  await page.getByRole("button", { name: "Edit Written by two" }).waitFor();
  await theyChange({ excerpt: "Newer than the list" });
  await press(page, "Edit Written by two");
  await expect.poll(() => field(page, "Excerpt").inputValue()).toBe("Newer than the list");
  await field(page, /^Content/).fill("<p>Mine.</p>");
  // The other person changes other fields than this form did. Both sets of changes have to end up
  // in the row, without a question.
  await theyChange({ excerpt: "Theirs", status: "published" });
  await press(page, "Save Changes");
  await said(page, "Post updated");
  expect(await stored()).toMatchObject({ excerpt: "Theirs", status: "published", content: "<p>Mine.</p>" });

  await press(page, "Edit Written by two");
  await field(page, /^Content/).fill("<p>Mine again.</p>");
  await theyChange({ content: "<p>Theirs.</p>" });
  await press(page, "Save Changes");
  await said(page, "Not saved: somebody else has changed the same. What you typed is still here.");
  expect(questions).toEqual(["Somebody else has changed this meanwhile, too: content. Replace it with yours?"]);
  expect(await stored()).toMatchObject({ content: "<p>Theirs.</p>" });
  // Nothing was typed again: the text declined before is still in the form. This save asks a
  // second time, gets the yes, and replaces the other's content.
  await press(page, "Save Changes");
  await expect.poll(stored).toMatchObject({ content: "<p>Mine again.</p>" });
});

it("plans an article by the clock of whoever writes it", async () => {
  const page = await visit("/admin/blog-engine", { as: "admin", zone: "America/New_York" });
  await press(page, "New Post");
  await field(page, "Title").fill("Later");
  await field(page, /^Content/).fill("<p>Later.</p>");
  await page.getByLabel("Scheduled Publish At").fill("2030-07-01T09:30");
  await press(page, "Create Post");
  await said(page, "Post created");
  const [post] = await rowsAs<{ scheduled_publish_at: string }>("admin", "blog_posts?slug=eq.later");
  // New York is four hours behind UTC in July, so 09:30 there is 13:30 UTC. Date.UTC counts months
  // from 0, which makes 6 July. The form must turn it back into 09:30.
  expect(Date.parse(post?.scheduled_publish_at ?? "")).toBe(Date.UTC(2030, 6, 1, 13, 30));
  await press(page, "Edit Later");
  expect(await page.getByLabel("Scheduled Publish At").inputValue()).toBe("2030-07-01T09:30");
});

it("publishes what is selected on several pages, and goes to the last page that is left", async () => {
  const titles = Array.from({ length: 21 }, (_, at) => `Batch ${String.fromCharCode(65 + at)}`);
  // Makes Batch A to Batch U, dated from January 30 back to January 10, 2020. With the newest
  // first, A opens the list and U is alone on the second page, as 20 fit on one.
  await tablesAsBackend()
    .from("blog_posts")
    .insert(
      titles.map((title, at) => ({
        title,
        slug: title.replace(" ", "-"),
        content: "<p>Short.</p>",
        created_at: new Date(Date.UTC(2020, 0, 30 - at)).toISOString(),
      })),
    );
  const page = await visit("/admin/blog-engine", { as: "admin" });
  page.on("dialog", (dialog) => void dialog.accept());
  await field(page, "Search posts").fill("batch");
  await page.getByRole("region", { name: "Blog Posts (21)" }).waitFor();
  await page.getByRole("checkbox", { name: "Select Batch A" }).click();
  await press(page, "Next");
  await page.getByRole("checkbox", { name: "Select Batch U" }).click();
  await said(page, "2 selected");
  await press(page, "Publish");
  await said(page, "2 posts → published");
  const published = await rowsAs("admin", "blog_posts?title=like.Batch*&status=eq.published&order=title");
  expect(published).toMatchObject([{ title: "Batch A" }, { title: "Batch U" }]);

  // Empties the second page. The console has to go back to the first one, where Batch T is the
  // last row, instead of showing a page without posts.
  await press(page, "Delete Batch U");
  await said(page, "Post deleted");
  await page.getByRole("region", { name: "Blog Posts (20)" }).waitFor();
  await page.getByRole("row", { name: /Batch T/ }).waitFor();
  await page.getByRole("checkbox", { name: "Select all posts on this page" }).click();
  await press(page, "Delete");
  await said(page, "20 posts deleted");
  await said(page, "No posts match your search");
});

it("tells followers something in a category of its own, and keeps a trace of it", async () => {
  const page = await visit("/admin/announcements", { as: "admin" });
  await press(page, "Categories");
  await field(page, "Name").fill("Trading Hours");
  await field(page, "Slug").fill("Trading  Hours");
  await press(page, "Add Category");
  await press(page, "Move Trading Hours down");
  expectComplaint(/status of 409/);
  await field(page, "Name").fill("Hours");
  await field(page, "Slug").fill("trading-hours");
  await press(page, "Add Category");
  await said(page, "Another category has this slug already. Choose a different one.");
  // The slug typed with a capital and two spaces is stored as trading-hours. It appears once among
  // the six, so the refused category has left nothing behind.
  await expect
    .poll(async () => (await rowsAs("admin", "announcement_categories?order=sort_order")).map(({ slug }) => slug))
    .toEqual(["new-features", "maintenance", "trading-hours", "policy-updates", "promotions", "general"]);
  await press(page, "Close");

  await press(page, "New Announcement");
  await press(page, "Create");
  await said(page, "Title and content are required");
  await field(page, "Title").fill("Closed on Monday");
  await choose(page, "Category", "Trading Hours");
  await field(page, /^Content/).fill(`![](${pastedPicture})`);
  await press(page, "Create");
  await page.getByText("A picture was pasted into the text").waitFor();
  await field(page, /^Content/).fill("No trades");
  await page.keyboard.press("ControlOrMeta+A");
  await press(page, "Bold");
  // Escape closes the form with the text in it, and "Open again" must bring it back. The bold
  // words in the preview further down come from that restored text.
  await page.keyboard.press("Escape");
  await press(page, "Open again");
  await page.locator("input[type=file]").setInputFiles(picture);
  await page.getByRole("img", { name: "Announcement preview" }).waitFor();
  await openTab(page, "Preview");
  await page.getByRole("strong").getByText("No trades").waitFor();
  await openTab(page, "Edit");
  await page.getByRole("switch", { name: "Publish immediately" }).click();
  await press(page, "Create");
  await said(page, "Announcement created!");
  await press(page, "Pin announcement: Closed on Monday");
  await said(page, "Announcement pinned!");

  const reader = await visit("/my-feed", { as: "follower" });
  await reader.getByRole("button", { name: /^Closed on Monday/ }).click();
  await reader.getByRole("dialog").getByText("No trades").waitFor();

  await press(page, "Unpublish announcement: Closed on Monday");
  await said(page, "Announcement unpublished");
  await press(page, "Delete announcement: Closed on Monday");
  await press(page, "Delete");
  await said(page, "Announcement deleted!");
  // Waits until the entries for creating, unpublishing and deleting have been written. Pinning
  // leaves none under this name, or there would be four.
  await expect
    .poll(async () => (await rowsAs("admin", "audit_log?target_name=eq.Closed on Monday&order=created_at")).length)
    .toBe(3);
  // Looks the entries up by the announcement's title, as the announcement itself is gone by now.
  // The order of creation lets them be compared one by one.
  expect(await rowsAs("admin", "audit_log?target_name=eq.Closed on Monday&order=created_at")).toMatchObject([
    { action_type: "announcement", metadata: { category: "trading-hours", is_published: true } },
    { action_type: "announcement_unpublish", metadata: { is_published: false } },
    { action_type: "announcement_delete", description: "Deleted announcement: Closed on Monday" },
  ]);
});
