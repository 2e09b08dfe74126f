/*
 * Shows the text beside a watched stream: its provider, its description, the total number of
 * viewers and the start time. The stream comes in as a prop with its provider's row joined in, so
 * only the follow state is read here. The like lives in the button's own state, while a follow
 * goes through the backend: the button reads whether the user follows, sends the change, and waits
 * for the new reading.
 */
import { Clock, Heart, Users } from "lucide-react";
import { useState } from "react";
import { say } from "~/core/say";
import { useAuth } from "~/core/session/use-auth";
import { useFollowProvider } from "~/discovery/following/use-follow-provider";
import { Badge } from "~/ui/badge";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { counted } from "~/ui/format/counts";
import { dateText } from "~/ui/format/dates";
import { initialColor } from "~/ui/initials";
import { Portrait } from "~/ui/portrait";
import { SubmitButton } from "~/ui/submit-button";
import type { StreamWithProvider } from "../live-stream";
import { useIsFollowing } from "./watched-stream";

/** Who streams, what about, and how many came. */
export function StreamDetails({ stream }: { stream: StreamWithProvider }) {
  // Without a signed-in user the id is undefined, which differs from the provider's, so the follow
  // button is shown to guests too. Only the provider's own account doesn't get it.
  const { user } = useAuth();
  // The joined row is named after its table, though it's a single provider.
  const { providers: provider, description, viewer_count, started_at } = stream;
  return (
    <div className="flex flex-col gap-3 p-3 sm:p-4">
      <div className="flex flex-wrap items-center gap-3">
        <Portrait
          name={provider.name}
          picture={provider.avatar_url}
          className="size-12 ring-2 ring-ring ring-offset-2 ring-offset-background"
          color={initialColor(provider.name)}
        />
        <div className="min-w-32 flex-1">
          <p className="flex flex-wrap items-center gap-x-2 text-sm font-semibold">
            <span className="wrap-anywhere">{provider.name}</span>
            {provider.is_verified && <Badge variant="premium">Partner</Badge>}
          </p>
          <p className="text-xs text-muted-foreground">Signal Provider</p>
        </div>
        <LikeButton />
        {user?.id !== provider.user_id && <FollowButton providerId={provider.id} />}
      </div>
      {description && (
        <Card className="p-3 text-sm leading-relaxed wrap-anywhere whitespace-pre-line">{description}</Card>
      )}
      <p className="flex flex-wrap items-center gap-x-4 gap-y-1 text-xs text-muted-foreground [&_svg]:size-3.5">
        <span className="flex items-center gap-1.5">
          <Users aria-hidden />
          {counted(viewer_count, "total viewer")}
        </span>
        {started_at && (
          <span className="flex items-center gap-1.5">
            <Clock aria-hidden />
            Started {dateText(started_at, "h:mm a")}
          </span>
        )}
      </p>
    </div>
  );
}

/** The like isn't stored, and is gone when the page is left. */
function LikeButton() {
  const [isLiked, setLiked] = useState(false);
  return (
    <Button
      variant="outline"
      size="icon"
      aria-label={isLiked ? "Unlike stream" : "Like stream"}
      aria-pressed={isLiked}
      onClick={() => {
        // Both calls use the value from before the press: if it was false, the heart fills and the
        // message says "Added to favorites".
        setLiked(!isLiked);
        say("success", isLiked ? "Removed from favorites" : "Added to favorites");
      }}
    >
      <Heart aria-hidden className={isLiked ? "fill-current text-sell" : undefined} />
    </Button>
  );
}

function FollowButton({ providerId }: { providerId: string }) {
  // Until there is an answer, the button says "Follow" and is disabled. For a guest it stays so,
  // because the query is skipped without a user id and a skipped query remains pending.
  // `isRefetching` leaves out the first read, so that one disables the button without making it
  // look busy.
  const { data: isFollowed = false, isPending, isRefetching } = useIsFollowing(providerId);
  const { follow, unfollow, isFollowing, isUnfollowing } = useFollowProvider();
  return (
    <SubmitButton
      type="button"
      variant={isFollowed ? "outline" : "default"}
      disabled={isPending}
      // Busy until the change has been read back, since another press would ask for the same change again.
      isBusy={isFollowing || isUnfollowing || isRefetching}
      onClick={() => (isFollowed ? unfollow : follow)(providerId)}
    >
      {isFollowed ? "Following" : "Follow"}
    </SubmitButton>
  );
}
