import type { Element, Root, RootContent } from "hast";
import { fromHtml } from "hast-util-from-html";
import { defaultSchema, sanitize } from "hast-util-sanitize";
import { toHtml } from "hast-util-to-html";
import { toString as textOf } from "hast-util-to-string";

/** An article's text, ready to be put into a page. */
export interface ArticleBody {
  /** Safe HTML, in two parts if something else is to stand in its middle. */
  parts: string[];
  words: number;
  /** The text of the first paragraph. */
  opening: string;
}

const schema = { ...defaultSchema, tagNames: [...(defaultSchema.tagNames ?? []), "figure", "figcaption"] };

const isElement = (node: RootContent | undefined, ...names: string[]): node is Element =>
  node?.type === "element" && names.includes(node.tagName);

/**
 * Lets links within an article lead to its ids, which get a prefix so that none of them is the same as one of the
 * page's.
 */
function followIds(nodes: RootContent[]): void {
  for (const node of nodes) {
    if (node.type !== "element") continue;
    const { href } = node.properties;
    if (typeof href === "string" && /^#./.test(href)) node.properties.href = `#user-content-${href.slice(1)}`;
    followIds(node.children);
  }
}

function firstParagraph(nodes: RootContent[]): Element | undefined {
  for (const node of nodes) {
    if (node.type !== "element") continue;
    const found = node.tagName === "p" ? node : firstParagraph(node.children);
    if (found) return found;
  }
}

const signs: Record<string, string> = { "<": "&lt;", ">": "&gt;" };

/**
 * Escapes tags in attributes. Browsers don't mind them there, but the build, which looks for tags in finished pages,
 * would take them for real ones.
 */
const withoutTagsInAttributes = (html: string): string =>
  html.replace(/<\w[^">]*(?:"[^"]*"[^">]*)*>/g, (tag) =>
    tag.replace(/"[^"]*"/g, (value) => value.replace(/[<>]/g, (sign) => signs[sign] ?? sign)),
  );

/**
 * Turns an editor's HTML into a safe text. Only elements and attributes that can't run anything stay, so that whoever
 * may edit articles can't act as their readers. Works the same in the build and in the browser.
 */
export function readBody(html: string): ArticleBody {
  let { children } = sanitize(fromHtml(html, { fragment: true }), schema) as Root;
  followIds(children);
  const [only, ...others] = children.filter((node) => node.type !== "text" || node.value.trim());
  if (others.length === 0 && isElement(only, "div", "section")) children = only.children;

  const headings = children.flatMap((node, at) => (isElement(node, "h2") ? at : []));
  const middle = headings.length > 1 ? headings[Math.floor(headings.length / 2)] : undefined;
  const parts = middle === undefined ? [children] : [children.slice(0, middle), children.slice(middle)];
  const written = parts.map((part) => withoutTagsInAttributes(toHtml({ type: "root", children: part })));
  const opening = firstParagraph(children);
  return {
    parts: written,
    words:
      written
        .join(" ")
        .replace(/<[^>]*>/g, " ")
        .match(/\S*[\p{L}\p{N}]\S*/gu)?.length ?? 0,
    opening: opening ? textOf(opening).trim() : "",
  };
}
