/** Looks like the article's page in the light theme. */
const style = `
  body { margin: 16px; max-width: 640px; font: 14px/1.6 system-ui, sans-serif; color: #18181b; overflow-wrap: break-word; }
  img { max-width: 100%; }
  h1, h2, h3 { margin-top: 1.2em; color: #09090b; }
  a { color: #8a6410; }
  blockquote { margin: 1em 0; padding-left: 12px; border-left: 3px solid #c9a227; color: #52525b; }
  code { padding: 1px 4px; border-radius: 4px; background: #f4f4f5; font-size: 12px; }
  pre { padding: 12px; border-radius: 4px; background: #f4f4f5; overflow-x: auto; }
  pre code { padding: 0; }
  .empty { color: #71717a; font-style: italic; }
`;

const nothing = '<p class="empty">Start typing in the left pane to see a preview…</p>';

const documentOf = (content: string): string =>
  `<!doctype html><html lang="en"><head><meta charset="utf-8"><title>Post preview</title><style>${style}</style></head><body>${content || nothing}</body></html>`;

/** An article's text as readers will see it. With an empty `sandbox`, scripts and links in the text do nothing. */
export const PostPreview = ({ content }: { content: string }) => (
  <iframe
    title="Post preview"
    sandbox=""
    srcDoc={documentOf(content)}
    className="h-120 w-full rounded-sm border bg-white"
  />
);
