/*
 * Checks which page an outside link or a push opens, and that null comes back where there is none.
 */
import { expect, it } from "vitest";
import { siteOrigin } from "~/core/settings";
import { pushDataToPath, resolveDeepLink } from "./deep-links";

const bareOrigin = siteOrigin.replace("www.", "");

it.each([
  ["  /signals/abc ", "/signals/abc"],
  ["//h/x", "/h/x"],
  ["/x?to=a//b", "/x?to=a/b"],
  ["vornacle://signals/abc?x=1#top", "/signals/abc?x=1#top"],
  ["vornacle:///dashboard", "/dashboard"],
  [siteOrigin, "/"],
  [`${bareOrigin}/p/abc`, "/p/abc"],
  ["https://elsewhere.example/p/abc", null],
  ["mailto:someone@vornacle.example", null],
  ["signals/abc", null],
  ["/\\evil.example", null],
  ["/\t/evil.example", null],
  ["  ", null],
  [undefined, null],
])("opens %j at %j", (link, path) => expect(resolveDeepLink(link)).toBe(path));

// A link that resolves wins over type and id; the one to a foreign host gives null, so the dm
// falls back to "/community/dm/1". "constructor" finds nothing because only the table's own keys
// count, and half a surrogate pair would make encodeURIComponent throw.
it.each([
  [{ type: "signal", id: "a b" }, "/signals/a%20b"],
  [{ type: "signal" }, null],
  [{ type: "signal", id: "1", deepLink: "vornacle://journal" }, "/journal"],
  [{ type: "dm", id: "1", deepLink: "https://elsewhere.example" }, "/community/dm/1"],
  [{ type: "notifications", id: "1" }, "/notifications"],
  [{ type: "constructor", id: "1" }, null],
  [{ type: "signal", id: "\ud800" }, null],
  [null, null],
])("routes the push %j to %j", (data, path) => expect(pushDataToPath(data)).toBe(path));
