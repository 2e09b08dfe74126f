import { Avatar, AvatarFallback, AvatarImage } from "~/ui/avatar";
import { cn } from "~/ui/cn";
import { initialHue } from "./initial-hue";

interface InitialAvatarProps {
  name: string;
  picture: string | null;
  className?: string;
}

/** A picture, or the name's first letter on that letter's own colour. The name itself stands beside it. */
export const InitialAvatar = ({ name, picture, className }: InitialAvatarProps) => (
  <Avatar aria-hidden className={cn("text-xs", className)}>
    <AvatarImage src={picture} alt="" />
    <AvatarFallback
      className="text-[length:inherit] font-semibold text-white"
      style={{ backgroundColor: `hsl(${initialHue(name)} 50% 40%)` }}
    >
      {[...name][0]}
    </AvatarFallback>
  </Avatar>
);
