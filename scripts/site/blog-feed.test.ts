// @vitest-environment jsdom
import { expect, it } from "vitest";
import type { Article } from "../../site/built/articles";
import { blogFeed } from "./blog-feed";

it("stays readable whatever an article is called", () => {
  const title = 'Risk & reward: <b>"1 < 2"</b> ]]>';
  const article = { title: `${title}\u0000\u000b`, slug: "a", excerpt: null, published_at: "2027-01-01T10:00:00Z" };
  const feed = new DOMParser().parseFromString(blogFeed([article as Article, article as Article]), "text/xml");
  expect(feed.querySelector("parsererror")).toBeNull();
  expect([...feed.querySelectorAll("item > title")].map(({ textContent }) => textContent)).toEqual([title, title]);
  expect(feed.querySelector("item > pubDate")?.textContent).toBe("Fri, 01 Jan 2027 10:00:00 GMT");
});
