/*
 * Checks the content for the built pages against one test backend that the tests share: what is
 * read, what the figures count, when `lastingContent` changes, and what remains if no backend
 * answers. The first test changes rows and doesn't put them back, so the later ones take their
 * expectations from the backend's present state.
 */
import { afterAll, beforeAll, expect, it, vi } from "vitest";
import { type TestBackend, testBackend } from "../../backend/testing/test-backend";
import { lastingContent, readSiteContent } from "./site-content";

let backend: TestBackend;

beforeAll(async () => {
  backend = await testBackend();
});
afterAll(() => backend.stop());

it("reads what a visitor may see, and reports an article whose address would lie outside the blog", async () => {
  const said = vi.spyOn(console, "warn").mockReturnValue();
  const before = await readSiteContent(backend.url);
  expect(before.articles.map(({ slug }) => slug)).toEqual(expect.arrayContaining(["half-a-percent"]));
  expect(before.articles.map(({ slug }) => slug)).not.toContain("what-the-journal-knows");
  expect(before.reviews.length).toBeGreaterThan(0);
  expect(said).not.toHaveBeenCalled();

  const post = { title: "Up", content: "<p>Up</p>", status: "published", published_at: new Date().toISOString() };
  await backend.service.from("blog_posts").insert({ ...post, slug: "../x" });
  await backend.service.from("blog_posts").insert({ ...post, slug: "undated", published_at: null });
  await backend.service.from("testimonials").update({ is_approved: false }).eq("id", before.reviews[0]?.id);
  const after = await readSiteContent(backend.url);
  // The undated article comes last, because the query sorts missing dates to the end.
  expect(after.articles).toEqual([...before.articles, expect.objectContaining({ slug: "undated" })]);
  // Only the first review has lost its approval, and the order is fixed by date and then id, so
  // the others move up unchanged.
  expect(after.reviews).toEqual(before.reviews.slice(1));
  // Exactly one warning is expected: a missing date is no reason for one.
  expect(said.mock.calls).toEqual([[expect.stringContaining('"../x"')]]);
});

it("counts people, signals and the countries of approved identity checks", async () => {
  // Asks for the exact number alone, without fetching rows.
  const count = async (table: string) =>
    (await backend.service.from(table).select("*", { count: "exact", head: true })).count ?? 0;
  const { data: checks } = await backend.service.from("kyc_submissions").select("country").eq("status", "approved");
  // The leaderboard leaves out providers in early access, and so do the figures.
  const open = `early_access_until.is.null,early_access_until.lte.${new Date().toISOString()}`;
  // The inner join makes the condition on providers leave out their signals, too. With a plain
  // one, the signals would still be counted.
  const { count: signals } = await backend.service
    .from("signals")
    .select("providers!inner(id)", { count: "exact", head: true })
    .or(open, { referencedTable: "providers" });
  const { figures } = await readSiteContent(backend.url);
  // The set counts a country once, however many approved checks name it.
  expect(figures).toMatchObject({
    traders: await count("profiles"),
    signals,
    countries: new Set(checks?.map(({ country }) => country)).size,
  });
  expect(figures.win_rate).toBeGreaterThan(0);
});

it("asks for a new site when an article or a figure changes, and for none when time goes by", async () => {
  const content = await readSiteContent(backend.url);
  const [first, ...others] = content.articles;
  if (!first) throw new Error("There is no article");
  const withFirst = (change: object) => ({ ...content, articles: [{ ...first, ...change }, ...others] });
  expect(lastingContent(withFirst({ published_at: "2027-02-01T00:00:00Z" }))).toBe(lastingContent(content));
  // Counts enter the text as they are, so one more trader is enough. Only the win rate is rounded:
  // 61.2 and 61.4 both give 61.
  const grown = { ...content.figures, traders: content.figures.traders + 1 };
  expect(lastingContent({ ...content, figures: grown })).not.toBe(lastingContent(content));
  expect(lastingContent(withFirst({ title: "Another" }))).not.toBe(lastingContent(content));
});

it("builds the site without a backend that doesn't answer, and says so", async () => {
  const said = vi.spyOn(console, "warn").mockReturnValue();
  // The three parts are awaited together, so a failure leaves none of them: the lists are empty
  // and the figures zero.
  expect(await readSiteContent("http://localhost:1")).toMatchObject({ articles: [], figures: { traders: 0 } });
  expect(said).toHaveBeenCalledWith(expect.stringContaining("without articles"));
});
