/*
 * Lists a provider's recent posts with their likes, comments and age, or explains in one sentence
 * why there are none to see. The heading follows the same test as the list, so "Recent Posts"
 * appears only above actual posts.
 */
import { useQuery } from "@tanstack/react-query";
import { MessageSquare, ThumbsUp } from "lucide-react";
import { Card, CardContent, CardHeader, CardTitle } from "~/ui/card";
import { grouped } from "~/ui/format/counts";
import { timeAgo } from "~/ui/format/dates";
import type { ProviderRecord } from "../provider-record";
import { recentPosts } from "./public-reads";

export function ProviderRecentPosts({ provider }: { provider: ProviderRecord }) {
  // A failed first read leaves `posts` empty just as a provider without posts does, and `isError`
  // tells the two apart. The length is asked first, so posts that were read earlier stay on show
  // when a later read fails.
  const { data: posts = [], isError } = useQuery(recentPosts(provider));
  // Long posts are clamped to three lines, and text without spaces may break anywhere, so neither
  // stretches the card. Missing counts are shown as 0.
  return (
    <Card>
      <CardHeader>
        <CardTitle>{posts.length > 0 ? "Recent Posts" : "Posts"}</CardTitle>
      </CardHeader>
      <CardContent>
        {posts.length === 0 ? (
          <p className="py-8 text-center text-xs text-muted-foreground">
            {isError
              ? "The posts couldn't be loaded."
              : `${provider.name} hasn't shared any posts yet. Providers can't post here so far: their news reaches whoever follows them.`}
          </p>
        ) : (
          <ul className="divide-y">
            {posts.map((post) => (
              <li key={post.id} className="space-y-2 py-3 first:pt-0 last:pb-0">
                <p className="line-clamp-3 text-sm leading-relaxed wrap-anywhere text-foreground">{post.content}</p>
                <p className="flex items-center gap-3 text-xs text-muted-foreground">
                  <span className="flex items-center gap-1">
                    <ThumbsUp role="img" aria-label="Likes" className="size-3" />
                    {grouped(post.like_count ?? 0)}
                  </span>
                  <span className="flex items-center gap-1">
                    <MessageSquare role="img" aria-label="Comments" className="size-3" />
                    {grouped(post.comment_count ?? 0)}
                  </span>
                  <span className="ml-auto">{timeAgo(post.created_at)}</span>
                </p>
              </li>
            ))}
          </ul>
        )}
      </CardContent>
    </Card>
  );
}
