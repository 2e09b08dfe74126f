/*
 * Lays out one article's page: its head, text, sign-up forms, tags, neighbouring posts and
 * sidebar. The text arrives as one or two pieces of HTML in body.parts, and a second piece is what
 * makes room for a form in the middle. The related articles, free tools and share widget stand in
 * the tree twice, once for narrow screens and once for the sidebar, and the lg classes show one of
 * the two. The slug goes to the forms and the popup as their source, while the view tracker gets
 * the article's id.
 */
import { ShareWidget } from "~/core/chrome/share-widget";
import { LocaleLink } from "~/core/locale/locale-link";
import { authorName } from "~/core/settings";
import { PillarBadge } from "~/site/blog/pillar-badge";
import { Breadcrumb, CallToAction } from "~/site/content/content-page";
import { Badge } from "~/ui/badge";
import { grouped } from "~/ui/format/counts";
import { publicationDay } from "~/ui/format/dates";
import { articleUrl } from "./article-data";
import { FreeTools, PostNavigation, RelatedArticles } from "./article-links";
import type { FullArticle } from "./article-reads";
import { ArticleText } from "./article-text";
import { BlogViewTracker } from "./blog-view-tracker";
import { EmailCaptureForm } from "./email-capture-form";
import { EmailCapturePopup } from "./email-capture-popup";

/** An article and what leads on from it. */
export function ArticleView({ article }: { article: FullArticle }) {
  const { slug, title, body, related, older, newer, target_keywords } = article;
  // Split as readBody does it, the text has a second part only with two or more h2 at its top
  // level. With 7 of them, rest begins at the fourth, as Math.floor(7 / 2) is index 3. Without a
  // second part rest is undefined, so the middle form is left out and only the one at the end
  // stays. The default keeps the first ArticleText supplied with a string if there are no parts.
  const [beginning = "", rest] = body.parts;
  // One element used in two places becomes two mounted widgets, which share no state of their own.
  // CSS hides one of them, but both run.
  const share = <ShareWidget url={articleUrl(slug)} title={title} />;
  return (
    <div className="mx-auto w-full max-w-6xl px-4 py-8 wrap-anywhere lg:px-6 lg:py-10">
      <BlogViewTracker postId={article.id} />
      <EmailCapturePopup source={slug} triggerType="exit-intent" />
      <Breadcrumb below={[["Blog", "/blog/"]]} here={title} />
      <div className="mt-6 grid gap-12 lg:grid-cols-[minmax(0,1fr)_18rem]">
        <article className="flex min-w-0 flex-col gap-8">
          <ArticleHead article={article} />
          <div>
            <ArticleText html={beginning} />
            {rest && (
              <>
                <EmailCaptureForm variant="inline-mid" source={slug} />
                <ArticleText html={rest} />
              </>
            )}
            <EmailCaptureForm variant="inline-end" source={slug} />
          </div>
          {target_keywords && target_keywords.length > 0 && (
            <div className="flex flex-wrap items-center gap-2 text-sm text-muted-foreground">
              Tagged
              {target_keywords.map((keyword) => (
                <Badge key={keyword} variant="muted" className="px-2 py-1 text-xs">
                  {keyword}
                </Badge>
              ))}
            </div>
          )}
          <div className="lg:hidden">{share}</div>
          <PostNavigation older={older} newer={newer} />
          <div className="flex flex-col gap-8 lg:hidden">
            <RelatedArticles articles={related} />
            <FreeTools />
          </div>
          <CallToAction
            headingId="blog-cta-heading"
            title="Ready to trade with verified signals?"
            text="Browse providers, follow their signals, and make better trading decisions."
            links={[
              ["Explore Providers", "/marketplace/"],
              ["View Pricing", "/pricing/"],
              ["Get Started Free", "/get-started/"],
            ]}
          />
          <LocaleLink to="/blog/" className="reach brand-link self-start text-sm">
            Back to all posts
          </LocaleLink>
        </article>
        <aside aria-label="Article sidebar" className="hidden lg:block">
          <div className="sticky top-20 flex flex-col gap-8">
            <RelatedArticles articles={related} />
            <FreeTools />
            {share}
            <LocaleLink to="/blog/" className="brand-link self-start text-sm">
              Back to Blog
            </LocaleLink>
          </div>
        </aside>
      </div>
    </div>
  );
}

/**
 * The topic's link carries the pillar in the query, where BlogClient picks it up as the topic to
 * begin with.
 */
function ArticleHead({ article }: { article: FullArticle }) {
  // Missing values leave their piece out. The reading time is tested with a ternary since React
  // would print a bare 0 if it were joined by &&. The picture gets a high fetch priority because
  // it stands near the top, ahead of the text.
  const { title, pillar, published_at, reading_time_minutes, featured_image_url, body } = article;
  return (
    <header className="flex flex-col items-start">
      <LocaleLink to={`/blog/?pillar=${pillar}`} className="reach">
        <PillarBadge pillar={pillar} />
      </LocaleLink>
      <h1 className="mt-3 text-3xl leading-tight font-bold tracking-tight text-balance sm:text-4xl">{title}</h1>
      <section
        aria-label="Article metadata"
        className="mt-4 flex flex-wrap gap-x-4 gap-y-1 text-sm text-muted-foreground"
      >
        {published_at && <time dateTime={published_at}>{publicationDay(published_at)}</time>}
        {reading_time_minutes ? <span>{reading_time_minutes} min read</span> : null}
        <span>{grouped(body.words)} words</span>
        <span>By {authorName || "Vornacle"}</span>
      </section>
      {featured_image_url && (
        <img
          src={featured_image_url}
          alt={title}
          fetchPriority="high"
          className="mt-6 aspect-video w-full rounded-lg border object-cover"
        />
      )}
    </header>
  );
}
