import { initials } from "~/core/session/display-name";
import { Avatar, AvatarFallback, AvatarImage } from "~/ui/avatar";
import { cn } from "~/ui/cn";
import { OnlineDot } from "./presence/online-dot";

interface PersonAvatarProps {
  name: string;
  picture: string | null | undefined;
  /** Left out where nobody asks. */
  isOnline?: boolean;
  className?: string;
}

/** The picture of a person or a group, or the first letters of the name. The name stands beside it. */
export const PersonAvatar = ({ name, picture, isOnline = false, className }: PersonAvatarProps) => (
  <span className={cn("relative block size-9 shrink-0", className)}>
    <Avatar className="size-full">
      <AvatarImage src={picture} alt="" />
      <AvatarFallback className="font-semibold">{initials(name)}</AvatarFallback>
    </Avatar>
    <OnlineDot online={isOnline} />
  </span>
);
