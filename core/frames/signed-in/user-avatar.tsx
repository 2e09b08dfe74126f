/*
 * Draws the user's portrait from the session, or a round placeholder while there is no user.
 */
import { displayName } from "~/core/session/display-name";
import { useAuth } from "~/core/session/use-auth";
import { cn } from "~/ui/cn";
import { Portrait } from "~/ui/portrait";
import { Skeleton } from "~/ui/skeleton";

/** The signed-in user's picture, or their initials. */
export function UserAvatar({ className }: { className?: string }) {
  const { user } = useAuth();
  // Takes the same `size-7` and `className` as the portrait, so the swap doesn't move what stands
  // beside it.
  if (!user) return <Skeleton className={cn("size-7 rounded-full", className)} />;
  return (
    <Portrait name={displayName(user)} picture={user?.user_metadata.avatar_url} className={cn("size-7", className)} />
  );
}
