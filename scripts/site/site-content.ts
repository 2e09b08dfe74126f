import { mkdtempSync, readFileSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { PostgrestClient } from "@supabase/postgrest-js";
import type { Database } from "../../core/backend/database.gen";
import { allRows, rowsOf } from "../../core/backend/rows";
import { backendPublicKey } from "../../core/settings";
import type { Article } from "../../site/built/articles";
import type { Figures } from "../../site/built/figures";
import type { Review } from "../../site/built/reviews";

/** The content that the backend adds to the built pages. Each part replaces the file of its name in `site/built/`. */
export interface SiteContent {
  figures: Figures;
  reviews: Review[];
  articles: Article[];
}

const nothing: SiteContent = {
  figures: { traders: 0, countries: 0, signals: 0, win_rate: 0 },
  reviews: [],
  articles: [],
};

async function read(backendUrl: string): Promise<SiteContent> {
  const headers = { apikey: backendPublicKey, authorization: `Bearer ${backendPublicKey}` };
  const backend = new PostgrestClient<Database>(`${backendUrl}/rest/v1`, { headers, retry: false });
  const [[figures = nothing.figures], reviews, articles] = await Promise.all([
    rowsOf(backend.rpc("site_figures")),
    allRows((from, to) =>
      backend
        .from("testimonials")
        .select("id, display_name, content, rating, photo_url, user_type, created_at")
        .eq("is_approved", true)
        .order("created_at", { ascending: false })
        .order("id")
        .range(from, to),
    ),
    allRows((from, to) =>
      backend
        .from("blog_posts")
        .select(
          "id, title, slug, excerpt, pillar, post_type, reading_time_minutes, published_at, updated_at, featured_image_url, target_keywords, meta_title, meta_description, content",
        )
        .eq("status", "published")
        .order("published_at", { ascending: false, nullsFirst: false })
        .order("id")
        .range(from, to),
    ),
  ]);
  return { figures, reviews, articles };
}

/** Whether an article's slug can be a folder of the site. */
function isFolderName({ slug }: Article): boolean {
  const isOne = /^[a-z0-9][\w-]*$/i.test(slug);
  if (!isOne)
    console.warn(`The article "${slug}" gets no page of its own: only letters, digits and "-" can stand in one`);
  return isOne;
}

/** Reads the content for the site. Without an answer from the backend, the site is built without it. */
export async function readSiteContent(backendUrl: string | undefined): Promise<SiteContent> {
  if (!backendUrl) return nothing;
  try {
    const content = await read(backendUrl);
    return { ...content, articles: content.articles.filter(isFolderName) };
  } catch (error) {
    console.warn(`The site is built without articles, reviews and figures: ${(error as Error).message}`);
    return nothing;
  }
}

/**
 * A text that changes when the site has to be built anew. Dates and tenths of a percent are left out, since they change
 * all the time and hardly anybody sees it.
 */
export const lastingContent = ({ figures, reviews, articles }: SiteContent): string =>
  JSON.stringify([{ ...figures, win_rate: Math.round(figures.win_rate) }, reviews, articles], (name, value) =>
    name.endsWith("_at") ? undefined : value,
  );

/** Writes the content into a new folder, where the bundler finds it. */
export function writeSiteContent(content: SiteContent): string {
  const folder = mkdtempSync(join(tmpdir(), "site-content-"));
  for (const [name, value] of Object.entries(content))
    writeFileSync(join(folder, `${name}.json`), JSON.stringify(value));
  return folder;
}

/** The articles in that folder. */
export function articlesIn(folder = process.env.SITE_CONTENT): Article[] {
  return folder ? JSON.parse(readFileSync(join(folder, "articles.json"), "utf8")) : [];
}

export const articlePath = ({ slug }: Article): string => `/blog/${slug}`;
