/*
 * Reads the built HTML files from disk, without a browser, and checks what search engines and
 * people without scripts get. `readPage` turns one file into its head fields, structured data and
 * visible text, and the tests compare these. The folder of the built site comes from vitest's
 * `inject`, so the site has to be built first.
 */
import { existsSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { expect, inject, it } from "vitest";
import { builtPath, pagesOf } from "../app/pages";
import { siteOrigin } from "../core/settings";

const entities: Record<string, string> = { "&amp;": "&", "&quot;": '"', "&#x27;": "'", "&lt;": "<", "&gt;": ">" };
/**
 * Replaces everything in one pass, so "&amp;lt;" becomes "&lt;" and isn't decoded a second time to
 * "<".
 */
const plain = (html: string) => html.replace(/&(amp|quot|#x27|lt|gt);/g, (sign) => entities[sign] ?? sign);

interface Block {
  "@type"?: string;
  mainEntity?: { name: string; acceptedAnswer: { text: string } }[];
}

/** Reads a built page as people without scripts get it, and search engines. */
function readPage(path: string) {
  // "/" stands for the landing page in "en", while "." reads the index file of the root itself.
  const html = readFileSync(join(inject("site"), path === "/" ? "en" : path, "index.html"), "utf8");
  const first = (pattern: RegExp) => plain(html.match(pattern)?.[1] ?? "");
  const data = [...html.matchAll(/<script type="application\/ld\+json">(.*?)<\/script>/gs)];
  // Scripts are cut out, or the questions in the structured data would count as visible text.
  const body = html.slice(html.indexOf("<body")).replace(/<script.*?<\/script>/gs, "");
  return {
    path,
    title: first(/<title>(.*?)<\/title>/),
    description: first(/<meta name="description" content="(.*?)"/),
    robots: first(/<meta name="robots" content="(.*?)"/),
    address: first(/<link rel="canonical" href="(.*?)"/),
    picture: first(/<meta property="og:image" content="(.*?)"/),
    data: data.map(([, text = ""]): Block => JSON.parse(text)),
    heading: /<h1[ >]/.test(body),
    text: plain(body.replace(/<!--.*?-->/g, "").replace(/<[^>]+>/g, " ")).replace(/\s+/g, " "),
  };
}

it("says at the site's root what the landing page says of itself, and leads there without a script", () => {
  // Path, data and text are set aside because they may differ. Title, description, robots,
  // address, picture and heading have to agree.
  const { data, text, path, ...landing } = readPage("/");
  expect(readPage(".")).toMatchObject(landing);
  const root = readFileSync(join(inject("site"), "index.html"), "utf8");
  expect(root).toContain('<noscript><a href="/en/index.html">');
});

it.each([
  ["icon", 32],
  ["apple-icon", 180],
])("has /%s in the size by which others ask for it", (name, size) => {
  const picture = readFileSync(join(inject("site"), name));
  // A PNG file holds its width at byte 16 and its height at byte 20, both big-endian.
  expect([picture.readUInt32BE(16), picture.readUInt32BE(20)]).toEqual([size, size]);
});

/**
 * A path with a colon is a pattern for many addresses, not one page to read.
 */
const visitorsPages = [...pagesOf("public"), ...pagesOf("none")]
  .filter(({ path }) => !path.includes(":"))
  .map(builtPath);

it("gives every page that can be found a head of its own, and all its text without a script", () => {
  const found = visitorsPages.map(readPage).filter(({ robots }) => robots === "index, follow");
  // Keeps the loops below from passing on an empty or short list.
  expect(found.length).toBeGreaterThan(30);
  for (const { path, address, picture, heading, title } of found) {
    const own = `${siteOrigin}${path === "/" ? "" : path}/`;
    expect({ path, address, heading }).toEqual({ path, address: own, heading: true });
    expect(picture).toMatch(siteOrigin);
    expect(existsSync(join(inject("site"), new URL(picture).pathname)), `${path}: ${picture}`).toBe(true);
    // "Prices | Vornacle" passes, "Prices | Vornacle | Vornacle" doesn't.
    expect(title).not.toMatch(/\| Vornacle\b.*\| Vornacle\b/);
  }
  for (const name of ["title", "description"] as const) {
    // Lists later occurrences only: of the titles A, B, A, the third page is reported.
    const repeated = found.filter((page, at) => found.findIndex((other) => other[name] === page[name]) !== at);
    expect(repeated.map(({ path }) => `${path}: ${name}`)).toEqual([]);
  }
  for (const { path, data, text } of found) {
    // Each question and answer offered to search engines must also stand in the page's own text.
    const questions = data.flatMap((block) => (block["@type"] === "FAQPage" ? (block.mainEntity ?? []) : []));
    const unanswered = questions.filter(
      ({ name, acceptedAnswer }) => ![name, acceptedAnswer.text].every((part) => text.includes(part)),
    );
    expect(unanswered.map(({ name }) => `${path}: ${name}`)).toEqual([]);
  }
});
