import { Avatar, AvatarFallback, AvatarImage } from "./avatar";
import { cn } from "./cn";
import { initials } from "./initials";

interface PortraitProps {
  name: string | null | undefined;
  picture: string | null | undefined;
  /** Empty by default, since the name mostly stands beside the picture. */
  alt?: string;
  /** The background of the initials, where it isn't the usual one. */
  color?: string;
  /**
   * The colour of the initials, where it isn't white. It may have little contrast, so the name has to stand beside
   * them.
   */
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
