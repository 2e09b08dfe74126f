/**
 * Styles article HTML from outside, because its elements come as a string and can't carry classes
 * of their own. `ArticleText` joins the five groups of selectors on one wrapper and inserts the
 * HTML there. Tailwind finds class names by scanning the source, so each must be written out
 * whole.
 */
const blocks =
  "[&>*+*]:mt-4 [&_blockquote]:border-l-2 [&_blockquote]:border-primary/60 [&_blockquote]:pl-4 [&_figcaption]:mt-2 [&_figcaption]:text-xs [&_hr]:my-8 [&_img]:h-auto [&_img]:max-w-full [&_img]:rounded-lg [&_pre]:overflow-x-auto [&_pre]:rounded-lg [&_pre]:bg-muted [&_pre]:p-4 [&_pre]:font-mono [&_pre]:text-xs";
/**
 * Top margins go to direct children only, and their more specific selectors win over the general
 * `mt-4` above.
 */
const headings =
  "[&_:is(h1,h2,h3,h4,h5,h6)]:font-bold [&_:is(h1,h2,h3,h4,h5,h6)]:text-foreground [&_:is(h1,h2,h3,h4,h5,h6)]:text-balance [&_:is(h1,h2)]:text-xl [&_:is(h1,h2)]:tracking-tight [&>:is(h1,h2)]:mt-9 [&_h3]:text-lg [&>h3]:mt-7";
const lists = "[&_li]:ml-5 [&_li]:pl-1 [&_li+li]:mt-2 [&_ol]:list-decimal [&_ul]:list-disc";
/**
 * As a block, a wide table scrolls within itself instead of widening the page.
 */
const tables =
  "[&_table]:block [&_table]:overflow-x-auto [&_table]:text-sm [&_:is(td,th)]:border [&_:is(td,th)]:px-3 [&_:is(td,th)]:py-2 [&_th]:bg-muted [&_th]:text-left [&_th]:font-semibold [&_th]:text-foreground";
/**
 * `:not(pre)>code` spares code blocks, which `blocks` styles through their `pre`.
 */
const words =
  "[&_a]:font-medium [&_a]:text-accent [&_a]:underline [&_a]:underline-offset-3 [&_strong]:font-semibold [&_strong]:text-foreground [&_:not(pre)>code]:rounded-sm [&_:not(pre)>code]:bg-muted [&_:not(pre)>code]:px-1 [&_:not(pre)>code]:font-mono [&_:not(pre)>code]:text-sm";

/** A part of an article, as `readBody` has made it harmless. */
export const ArticleText = ({ html }: { html: string }) => (
  <div
    className={`text-base leading-relaxed wrap-anywhere text-foreground/85 ${blocks} ${headings} ${lists} ${tables} ${words}`}
    // biome-ignore lint/security/noDangerouslySetInnerHtml: `readBody` leaves only what can't run anything
    dangerouslySetInnerHTML={{ __html: html }}
  />
);
