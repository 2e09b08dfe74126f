import Markdown, { type Components } from "react-markdown";
import { Link } from "react-router";
import { inAppPath } from "~/core/locale/in-app-path";

const components: Components = {
  a({ href, children }) {
    // The Markdown package has emptied addresses that could run a script.
    if (!href) return children;
    const path = inAppPath(href);
    if (path) return <Link to={path}>{children}</Link>;
    return (
      <a href={href} target="_blank" rel="noopener noreferrer">
        {children}
      </a>
    );
  },
};

/** What staff wrote, as Markdown. HTML inside it is left out. */
export const AnnouncementText = ({ children }: { children: string }) => (
  <div className="space-y-3 text-sm leading-relaxed wrap-anywhere text-foreground [&_a]:text-accent [&_a]:underline [&_blockquote]:border-l-2 [&_blockquote]:pl-3 [&_blockquote]:text-muted-foreground [&_code]:font-mono [&_code]:text-xs [&_h1]:text-base [&_h2]:text-base [&_:is(h1,h2,h3,h4)]:font-semibold [&_img]:max-h-64 [&_img]:rounded-sm [&_li]:ml-5 [&_ol]:list-decimal [&_pre]:overflow-x-auto [&_ul]:list-disc">
    <Markdown skipHtml components={components}>
      {children}
    </Markdown>
  </div>
);
