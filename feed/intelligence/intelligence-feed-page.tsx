/*
 * Draws the feed page in two steps: an outer component settles who gets to see it, and an inner
 * one reads the announcements, listens for live changes and lays out the page. Because those hooks
 * sit in the inner component, they don't run for a provider who is being sent away or while there
 * is no user. Announcements stand above the ranked signals, which stay hidden until the
 * announcements have loaded.
 */
import { ChevronRight, Target } from "lucide-react";
import { Link } from "react-router";
import { PageBar } from "~/core/chrome/page-bar";
import { useRedirect } from "~/core/locale/use-redirect";
import { useAuth } from "~/core/session/use-auth";
import { useRole } from "~/core/session/use-role";
import { LivePill } from "~/signals/live-pill";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";
import { Skeleton } from "~/ui/skeleton";
import { AnnouncementList } from "./announcement-list";
import { usePublishedAnnouncements } from "./announcements";
import { LoadingSignals, TopSignals } from "./top-signals";
import { useLivePosts } from "./use-live-posts";

/** A follower's own feed: what the platform has to say, and the signals that matter most to them. */
export function IntelligenceFeedPage() {
  const { user } = useAuth();
  const { loading, isProvider } = useRole();
  // False while the role is still loading, so a signed-in user sees the feed at once, and a
  // provider leaves it as soon as the role is known.
  const isElsewhere = !loading && isProvider;
  useRedirect(isElsewhere && "/dashboard");
  return user && !isElsewhere ? <Feed /> : null;
}

function Feed() {
  const { announcements, isLoading } = usePublishedAnnouncements("all");
  useLivePosts();
  // TopSignals is mounted even while a class hides it, so its reads run alongside the one for the
  // announcements instead of starting after it.
  return (
    <>
      <PageBar>
        <Target className="size-4.5 shrink-0 text-primary max-[22rem]:hidden" aria-hidden />
        <h1 className="truncate text-base font-semibold text-foreground max-[22rem]:text-sm">Intelligence Feed</h1>
        <span role="status" aria-label="Live" className="flex shrink-0">
          <LivePill text="Live" />
        </span>
        <Button asChild variant="ghost" size="sm" className="-mr-2 ml-auto">
          <Link to="/signals-explorer">
            Full Explorer
            <ChevronRight aria-hidden />
          </Link>
        </Button>
      </PageBar>
      <div className="flex flex-col gap-5 p-3 sm:p-4 lg:p-6">
        {isLoading && (
          <div role="status" aria-label="Loading your feed" className="space-y-2">
            {["first", "second", "third"].map((name) => (
              <Skeleton key={name} className="h-19.5 rounded-lg sm:h-15.5" />
            ))}
          </div>
        )}
        {announcements.length > 0 && <AnnouncementList announcements={announcements} />}
        {isLoading && (
          <div className="wait-unseen">
            <LoadingSignals />
          </div>
        )}
        {/* Hidden until the announcements above are known, since their number decides where this begins. */}
        <div className={cn(isLoading && "hidden")}>
          <TopSignals />
        </div>
      </div>
    </>
  );
}
