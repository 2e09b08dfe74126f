/*
 * Opens the blog in a browser, as a guest or signed in, and compares what its pages show with the
 * posts, views and subscribers that are stored. Rows are added, counted and removed straight in
 * the tables through `tablesAsBackend`, while the pages are driven by the labels and headings that
 * a reader meets. The tests share those tables, so fixed counts such as six posts in all hold only
 * while a test that inserts posts deletes them again at its end.
 */
import type { Page } from "playwright-core";
import { expect, it } from "vitest";
import { testAddresses } from "./addresses";
import { tablesAsBackend } from "./tables-as";
import { expectComplaint, useBrowser, visit, visitRecord } from "./visit";

useBrowser();

it("finds posts by topic and by what is typed, letter by letter", async () => {
  const page = await visit("/blog/");
  const cards = page.getByRole("region", { name: "Blog posts" }).getByRole("listitem");
  expect(await cards.count()).toBe(6);
  await page.getByRole("button", { name: "Execution & Orders" }).click();
  await page.getByText("2 posts found in Execution & Orders").waitFor();
  await page.getByRole("button", { name: "Search blog posts" }).click();
  await page.getByLabel("Search blog posts").fill("proof");
  await page.getByText('1 post found in Execution & Orders matching "proof"').waitFor();
  // These characters mean something in a LIKE pattern or a filter string: `%` stands for any text,
  // `_` for any one character, and quotes, commas and brackets end a value. Taken literally they
  // match nothing, while a working `%` would find both posts of the topic.
  for (const text of ["%", "_", 'proof",title.ilike."%', "a,b)"]) {
    await page.getByLabel("Search blog posts").fill(text);
    // The typed text is part of the awaited line, so the answer to the search before can't pass
    // for this one.
    await page.getByText(`0 posts found in Execution & Orders matching "${text}"`).waitFor();
  }
  await page.getByRole("button", { name: "Clear filters" }).click();
  await expect.poll(() => cards.count()).toBe(6);
  // Here the topic comes from the address instead of a click, so the page has to read its filter
  // when it loads.
  await page.goto(`${testAddresses.site}/blog/?pillar=market-analysis`);
  await page.getByText("1 post found in Market Analysis").waitFor();
});

it("leads through pages of twelve posts", async () => {
  // Seven posts on top of the six that are there make 13, which gives one full page of twelve and
  // a second page with one.
  const more = Array.from({ length: 7 }, (_, at) => ({
    title: `Note ${at}`,
    slug: `note-${at}`,
    content: "<p>Short.</p>",
    pillar: "market-analysis",
    status: "published",
    published_at: new Date(Date.UTC(2020, 0, 1 + at)).toISOString(),
  }));
  await tablesAsBackend().from("blog_posts").insert(more);
  const page = await visit("/pricing/");
  await page.getByRole("contentinfo").getByRole("link", { name: "Blog" }).click();
  const cards = page.getByRole("region", { name: "Blog posts" }).getByRole("listitem");
  await expect.poll(() => cards.count()).toBe(12);
  await page.getByRole("button", { name: "Next" }).click();
  await page.getByText("Page 2 of 2").waitFor();
  await expect.poll(() => cards.count()).toBe(1);
  // Chosen while page 2 is open: the eight matches, seven new and one from before, fit on one
  // page, so the list has to go back to its first page to show them.
  await page.getByRole("button", { name: "Market Analysis" }).click();
  await page.getByText("8 posts found in Market Analysis").waitFor();
  await expect.poll(() => cards.count()).toBe(8);
  await tablesAsBackend().from("blog_posts").delete().like("slug", "note-%");
});

it("shows topics and articles without a script, and counts readers with one", async () => {
  expectComplaint(/ERR_FAILED/);
  const plain = await visit("/blog/pillar/signal-based-trading/", { withoutScripts: true });
  await plain.getByRole("heading", { name: "Your first week with signals, day by day" }).waitFor();
  expect(await plain.getByRole("main").getByRole("listitem").count()).toBe(2);
  await plain.getByRole("link", { name: /How to read a track record/ }).click();
  await plain.getByRole("heading", { name: "How to read a track record in five minutes" }).waitFor();
  expect(await plain.title()).toBe("How to read a track record in five minutes | Vornacle");
  await plain.getByText("Below thirty closed signals").waitFor();
  const order = await plain.getByRole("article").innerText();
  // `indexOf` gives -1 for a text that is missing. Without the invitation the first comparison
  // fails, and without the third heading the second one does, so the two together prove that it
  // stands between the second and third sections.
  expect(order.indexOf("Get Structured Trading Insights")).toBeGreaterThan(order.indexOf("2. What does a loss cost?"));
  expect(order.indexOf("Get Structured Trading Insights")).toBeLessThan(order.indexOf("3. What happened"));

  const { data: post } = await tablesAsBackend().from("blog_posts").select("id").eq("slug", "half-a-percent").single();
  const views = async () => {
    const { data } = await tablesAsBackend()
      .from("blog_post_views")
      .select("viewer_id")
      .eq("post_id", post?.id ?? "");
    return data?.length ?? 0;
  };
  // Taken before the two visits, so that the check doesn't depend on views stored earlier.
  const before = await views();
  // An init script runs before the page's own scripts, so the consent is already stored when they
  // first look for it.
  const agree = (page: Page) => page.addInitScript(() => localStorage.setItem("vn_cookie_consent", "accepted"));
  // The trader comes without stored consent, the follower with it, and the two visits together may
  // add one view. Waiting for a quiet network lets the trader's page finish its requests first.
  const uncounted = await visit("/blog/half-a-percent/", { as: "trader" });
  await uncounted.waitForLoadState("networkidle");
  const page = await visit("/blog/half-a-percent/", { as: "follower", before: agree });
  await expect.poll(views).toBe(before + 1);
  await page
    .getByRole("link", { name: /What your journal|← Previous/ })
    .first()
    .click();
  await page.getByRole("heading", { name: "Gold and real yields: what still holds" }).waitFor();
  await expect.poll(() => page.title()).toBe("Gold and real yields: what still holds | Vornacle");
  await page.goBack();
  await page.getByRole("heading", { name: "Why half a percent is enough" }).waitFor();
});

it("draws what was published after the build, harmless, and says so when there is nothing", async () => {
  // The slug has letters outside ASCII, a space and an ampersand, so it reaches the page only if
  // it is encoded in the address and decoded again. The missing image's `onerror` and the script
  // would each set the title to "taken", which makes the title show whether either of them ran.
  await tablesAsBackend().from("blog_posts").insert({
    title: "Fresh from today",
    slug: "größe & mehr",
    content:
      "<p>News.</p><img src='/none.png' onerror='document.title=\"taken\"'><script>document.title='taken'</script>",
    status: "published",
    published_at: new Date().toISOString(),
  });
  const page = await visitRecord(`/blog/${encodeURIComponent("größe & mehr")}`);
  await page.getByRole("heading", { name: "Fresh from today" }).waitFor();
  await page.getByText("News.").waitFor();
  await expect.poll(() => page.title()).toBe("Fresh from today | Vornacle");
  await page.goto(`${testAddresses.site}/blog/never-written`);
  await page.getByRole("heading", { name: "This article doesn't exist" }).waitFor();
  await tablesAsBackend().from("blog_posts").delete().eq("slug", "größe & mehr");
});

it("takes an address for the newsletter, the same one twice, and goes on to the start", async () => {
  const stored = async () => {
    const { data } = await tablesAsBackend().from("email_subscribers").select("*").eq("email", "reader@example.test");
    return data ?? [];
  };
  // The address is already stored, as verified and from another source, so the form meets an
  // existing row.
  await tablesAsBackend()
    .from("email_subscribers")
    .insert({ email: "reader@example.test", source: "landing_page", is_verified: true });
  const page = await visit("/blog/half-a-percent/");
  const form = page.getByRole("article").locator("form").last();
  await form.getByLabel("Email address").fill("reader@");
  await form.getByRole("button").click();
  await page.getByText("Please enter a valid email").waitFor();
  // The spaces around the address have to be trimmed, since `stored` looks for the exact address.
  await form.getByLabel("Email address").fill(" reader@example.test ");
  await form.getByRole("button").click();
  await page.getByText("You're in!").waitFor();
  // An array must match in length, too: there is still one row, now with the article as its source
  // and no longer verified.
  expect(await stored()).toMatchObject([{ source: "blog:half-a-percent", is_verified: false }]);
  await page.waitForURL("**/get-started");
});
