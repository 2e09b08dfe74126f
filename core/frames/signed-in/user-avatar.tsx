import { displayName, initials } from "~/core/session/display-name";
import { useAuth } from "~/core/session/use-auth";
import { Avatar, AvatarFallback, AvatarImage } from "~/ui/avatar";
import { cn } from "~/ui/cn";

/** The signed-in user's picture, or their initials. */
export function UserAvatar({ className }: { className?: string }) {
  const { user } = useAuth();
  return (
    <Avatar className={cn("size-7", className)}>
      <AvatarImage src={user?.user_metadata.avatar_url} alt="" />
      <AvatarFallback className="text-10 font-semibold">{initials(displayName(user))}</AvatarFallback>
    </Avatar>
  );
}
