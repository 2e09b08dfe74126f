/*
 * Draws the links around an article: related articles, calculators, and the neighbours by date.
 * The components only lay out what they are passed, and leave finding the articles to the caller.
 * Links to articles go through `articlePath`, so slugs are encoded in one place.
 */
import { LocaleLink } from "~/core/locale/locale-link";
import type { TopicLink } from "~/site/content/content-page";
import type { ArticleLink } from "./article-reads";

/**
 * Encoding keeps any slug within one segment of the path: "a/b" becomes "/blog/a%2Fb/". `as const`
 * keeps the type as a pattern beginning with "/blog/" instead of a plain string.
 */
export const articlePath = (slug: string) => `/blog/${encodeURIComponent(slug)}/` as const;

const heading = "text-sm font-semibold text-foreground";

/** Left out when there are none. */
export const RelatedArticles = ({ articles }: { articles: ArticleLink[] }) =>
  articles.length > 0 && (
    <section aria-label="Related Articles">
      <h2 className={heading}>Related Articles</h2>
      <ul className="mt-3 flex flex-col gap-4">
        {articles.map(({ slug, title, excerpt }) => (
          <li key={slug}>
            <LocaleLink to={articlePath(slug)} className="group block text-sm">
              <span className="font-medium text-pretty text-foreground group-hover:underline">{title}</span>
              {excerpt && <span className="mt-0.5 line-clamp-2 text-xs text-muted-foreground">{excerpt}</span>}
            </LocaleLink>
          </li>
        ))}
      </ul>
    </section>
  );

/**
 * Pairs of name and path. The path serves as the key in the list, so none may occur twice.
 */
const tools: TopicLink[] = [
  ["Pip Calculator", "/tools/pip-calculator/"],
  ["Position Sizer", "/tools/position-size-calculator/"],
  ["Risk-Reward", "/tools/risk-reward-calculator/"],
  ["Drawdown", "/tools/drawdown-calculator/"],
  ["P&L Calculator", "/tools/profit-calculator/"],
  ["Trade Journal", "/trade-journal/"],
];

export const FreeTools = () => (
  <section aria-label="Free Trading Tools">
    <h2 className={heading}>Free Trading Tools</h2>
    <ul className="mt-2 grid grid-cols-2 gap-x-4 text-sm text-muted-foreground">
      {tools.map(([name, to]) => (
        <li key={to}>
          <LocaleLink to={to} className="reach block py-1.5 hover:text-foreground pointer-coarse:py-2.5">
            {name}
          </LocaleLink>
        </li>
      ))}
    </ul>
    <LocaleLink to="/tools/" className="reach brand-link mt-4 inline-block text-sm">
      View all calculators
    </LocaleLink>
  </section>
);

interface PostNavigationProps {
  /**
   * Null when nothing was published before this article.
   */
  older: ArticleLink | null;
  /**
   * Null when nothing was published after it.
   */
  newer: ArticleLink | null;
}

/**
 * With neither neighbour nothing is drawn. With one, the other's `div` stays as an empty grid
 * cell; without it a lone newer article would slide into the left column.
 */
export const PostNavigation = ({ older, newer }: PostNavigationProps) =>
  (older || newer) && (
    <nav aria-label="Post navigation" className="grid grid-cols-2 gap-4 border-y py-5 text-sm">
      <div>{older && <Neighbour label="← Previous" article={older} />}</div>
      <div className="text-right">{newer && <Neighbour label="Next →" article={newer} />}</div>
    </nav>
  );

/**
 * The arrow is part of `label`, so the caller decides which way it points.
 */
const Neighbour = ({ label, article }: { label: string; article: ArticleLink }) => (
  <LocaleLink to={articlePath(article.slug)} className="group block">
    <span className="block text-xs text-muted-foreground">{label}</span>
    <span className="mt-1 block font-medium text-pretty wrap-anywhere text-foreground group-hover:underline">
      {article.title}
    </span>
  </LocaleLink>
);
