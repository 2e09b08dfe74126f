import { memo } from "react";
import Markdown, { type Components } from "react-markdown";
import remarkGfm from "remark-gfm";
import { markdownBlocks } from "./markdown-blocks";

const components: Components = {
  // The Markdown package has emptied addresses that could run a script.
  a: ({ href, children }) =>
    href ? (
      <a href={href} target="_blank" rel="noopener noreferrer">
        {children}
      </a>
    ) : (
      children
    ),
  // A picture would tell its host who reads this, and when.
  img: ({ alt }) => alt,
  table: ({ node: _, ...props }) => (
    <div className="overflow-x-auto">
      <table {...props} />
    </div>
  ),
};

const blocks =
  "[&_blockquote]:border-l-2 [&_blockquote]:border-primary/60 [&_blockquote]:pl-3 [&_blockquote]:text-muted-foreground [&_hr]:border-border [&_pre]:overflow-x-auto [&_pre]:rounded-sm [&_pre]:bg-muted [&_pre]:p-2 [&_pre]:font-mono [&_pre]:text-xs [&_td]:border [&_td]:px-2 [&_td]:py-1 [&_th]:border [&_th]:px-2 [&_th]:py-1 [&_th]:text-left";
const headings =
  "[&_:is(h1,h2)]:text-sm [&_:is(h1,h2)]:font-bold [&_:is(h3,h4,h5,h6)]:text-[13px] [&_:is(h3,h4,h5,h6)]:font-semibold";
const lists =
  "[&_li]:ml-5 [&_li]:pl-0.5 [&_li+li]:mt-1 [&_:is(ol,ul)_:is(ol,ul)]:mt-1 [&_ol]:list-decimal [&_ul]:list-disc";
/**
 * Shows line breaks as they were typed. Markdown's own `<br>` is hidden, since a line break in the text follows it
 * anyway.
 */
const lines = "[&_p]:whitespace-pre-line [&_p_br]:hidden";
const words =
  "[&_a]:font-medium [&_a]:text-accent [&_a]:underline [&_strong]:font-semibold [&_strong]:text-foreground [&_:not(pre)>code]:rounded-sm [&_:not(pre)>code]:bg-muted [&_:not(pre)>code]:px-1 [&_:not(pre)>code]:py-0.5 [&_:not(pre)>code]:font-mono [&_:not(pre)>code]:text-xs";

const Block = memo(function Block({ children }: { children: string }) {
  return (
    <Markdown remarkPlugins={[remarkGfm]} components={components}>
      {children}
    </Markdown>
  );
});

interface AssistantMarkdownProps {
  /**
   * Whether more of the text is still coming. Then only its last part is parsed again with each piece, of which a long
   * reply has hundreds.
   */
  isGrowing?: boolean;
  children: string;
}

/** What the assistant or staff wrote. HTML inside it stays text. */
export const AssistantMarkdown = ({ isGrowing = false, children }: AssistantMarkdownProps) => (
  <div className={`space-y-2 wrap-anywhere ${blocks} ${headings} ${lists} ${lines} ${words}`}>
    {(isGrowing ? markdownBlocks(children) : [children]).map((block, at) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: what is there keeps its place
      <Block key={at}>{block}</Block>
    ))}
  </div>
);
