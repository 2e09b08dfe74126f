// @vitest-environment jsdom
import { expect, it } from "vitest";
import { readBody } from "./read-body";

/**
 * Joins the parts and lets the DOM parse them again, so the checks see what a browser makes of the
 * output and not just its characters.
 */
const drawn = (html: string) => {
  const page = document.createElement("div");
  page.innerHTML = readBody(html).parts.join("");
  return page;
};

// Besides plain scripts and handlers, the cases cover a script address broken up by an encoded
// newline, and nested markup that a parser may read differently once it has been written out and
// parsed again.
it.each([
  "<script>alert(1)</script>",
  '<img src="x" onerror="alert(1)">',
  '<a href="javascript:alert(1)">a</a>',
  '<a href=" java&#10;script:alert(1)">a</a>',
  '<iframe src="https://elsewhere.test"></iframe>',
  '<form action="https://elsewhere.test"><input name="password"><button>Sign in</button></form>',
  "<svg><script>alert(1)</script><a xlink:href='javascript:alert(1)'><text>a</text></a></svg>",
  '<math><mtext><table><mglyph><style><!--</style><img title="--&gt;&lt;img src=1 onerror=alert(1)&gt;">',
  '<noscript><p title="</noscript><img src=x onerror=alert(1)>"></noscript>',
  '<p style="position:fixed;inset:0">over everything</p>',
  '<base href="https://elsewhere.test"><meta http-equiv="refresh" content="0;url=https://elsewhere.test">',
])("lets nothing through that could act for a reader: %s", (html) => {
  const page = drawn(`<p>Before</p>${html}`);
  expect(page.querySelector("script, iframe, form, svg, math, style, base, meta, button, noscript")).toBeNull();
  const attributes = [...page.querySelectorAll("*")].flatMap((element) => [...element.attributes]);
  expect(attributes.filter(({ name, value }) => /^(on|style)/.test(name) || /script:/.test(value))).toEqual([]);
  // Guards against passing by dropping everything: harmless text ahead of the bad markup must
  // survive.
  expect(page.textContent).toContain("Before");
});

// The input is the expected HTML without the id's prefix. The heading's id and the link to it have
// to gain the same prefix, or the link would lead nowhere.
it("keeps what articles are made of, and links to their own headings", () => {
  const kept =
    '<h2 id="user-content-risk">Risk</h2><p><strong>Half</strong> a <a href="/tools/">percent</a></p>' +
    '<table><tbody><tr><td>0.5%</td></tr></tbody></table><figure><img src="https://x.test/a.png" alt="A"><figcaption>A</figcaption></figure>';
  expect(drawn(`${kept.replace("user-content-", "")}<a href="#risk">up</a>`).innerHTML).toBe(
    `${kept}<a href="#user-content-risk">up</a>`,
  );
});

it("keeps tags out of attributes, where the build would take them for the page's own", () => {
  const text = "</body><script>alert(1)</script>";
  const [html = ""] = readBody(
    `<p>"1 &lt; 2"</p><img alt="${text}" title='a "b" > c'><p>"<b title="</head>">x</b>"</p>`,
  ).parts;
  // The pattern finds whatever looks like a tag in the raw string. A tag left unescaped in alt or
  // title would show up as an extra entry.
  expect(html.match(/<[^<]*?>/g)).toEqual([
    "<p>",
    "</p>",
    expect.stringMatching(/^<img /),
    "<p>",
    expect.stringMatching(/^<b /),
    "</b>",
    "</p>",
  ]);
  // Parsed again, the attributes must hold their original characters, so the escaping changes the
  // source but not the meaning.
  const page = drawn(html);
  expect(page.querySelector("img")?.alt).toBe(text);
  expect(page.querySelector("img")?.title).toBe('a "b" > c');
  expect(page.textContent).toBe('"1 < 2""x"');
});

const headings = (count: number) => Array.from({ length: count }, (_, at) => `<h2>${at + 1}</h2><p>Text</p>`).join("");

// The second part starts at index Math.floor(count / 2): 7 headings give 3, the fourth heading,
// and 9 give 4, the fifth. Below two headings there is no second part.
it.each([
  [0, undefined],
  [1, undefined],
  [2, "2"],
  [7, "4"],
  [9, "5"],
])("divides an article with %i headings before %s", (count, before) => {
  // The same headings within a single div must divide alike, since readBody unwraps a lone
  // container first.
  for (const html of [headings(count), `<div>\n${headings(count)}</div>`]) {
    expect(readBody(`${html}`).parts[1]?.match(/^<h2>(\d)/)?.[1]).toBe(before);
  }
});

// The first paragraph lies inside a blockquote, so the search has to go down into elements before
// it moves on to "Five".
it("counts words across elements and finds the first paragraph", () => {
  expect(
    readBody("<h2>One two</h2><blockquote><p>Three &amp; <em>four</em>.</p></blockquote><p>Five</p>"),
  ).toMatchObject({
    words: 6,
    opening: "Three & four.",
  });
});
