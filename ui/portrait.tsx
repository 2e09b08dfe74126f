import { Avatar, AvatarFallback, AvatarImage } from "./avatar";
import { cn } from "./cn";
import { initials } from "./initials";

interface PortraitProps {
  name: string | null | undefined;
  picture: string | null | undefined;
  /** Mostly the name stands beside the picture and says it all. */
  alt?: string;
  /** The ground of the letters, where it isn't the usual one. */
  color?: string;
  /** Their colour on it, where it isn't white. Not every ground gives it much contrast: the name has to stand beside them. */
  letters?: string;
  className?: string;
}

/** The picture of a person, a provider or a group, or the letters of the name. */
export const Portrait = ({ name, picture, alt = "", color, letters, className }: PortraitProps) => (
  <Avatar className={cn("@container", className)}>
    <AvatarImage src={picture} alt={alt} loading="lazy" />
    <AvatarFallback
      aria-hidden
      className="text-[max(0.625rem,36cqi)] font-semibold"
      data-decorative={letters && ""}
      style={color ? { backgroundColor: color, color: letters ?? "white" } : undefined}
    >
      {initials(name ?? "") || "?"}
    </AvatarFallback>
  </Avatar>
);
