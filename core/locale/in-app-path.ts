// biome-ignore lint/suspicious/noControlCharactersInRegex: browsers drop or rewrite exactly these characters
const misleading = /[\\\u0000-\u001f\u007f]/;

const anyOrigin = "https://vornacle.invalid";

/**
 * The text when it leads to a page of this site, else null. Everything that returns, redirects or opens a link asks
 * here: browsers read "/\example.com" and a path with a tab as the address of another site.
 */
export function inAppPath(text: string | null | undefined): string | null {
  if (!text?.startsWith("/") || text.startsWith("//")) return null;
  if (misleading.test(text.split("?", 1)[0] ?? "")) return null;
  if (!URL.canParse(text, anyOrigin)) return null;
  const { origin, pathname } = new URL(text, anyOrigin);
  return origin === anyOrigin && !pathname.startsWith("//") ? text : null;
}
