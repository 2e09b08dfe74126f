import { cn } from "~/ui/cn";
import { Portrait } from "~/ui/portrait";
import { OnlineDot } from "./presence/online-dot";

interface PersonAvatarProps {
  name: string;
  picture: string | null | undefined;
  isOnline?: boolean;
  className?: string;
}

/** The picture of a person or a group, or the first letters of the name. The name stands beside it. */
export const PersonAvatar = ({ name, picture, isOnline = false, className }: PersonAvatarProps) => (
  <span className={cn("relative block size-9 shrink-0", className)}>
    <Portrait name={name} picture={picture} className="size-full" />
    <OnlineDot online={isOnline} />
  </span>
);
