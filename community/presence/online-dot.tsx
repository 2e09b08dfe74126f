import { cn } from "~/ui/cn";

const sizes = { xs: "size-2 ring-1", sm: "size-2.5 ring-2", md: "size-3 ring-2" };

interface OnlineDotProps {
  online: boolean;
  size?: keyof typeof sizes;
  className?: string;
}

/** Stands at the corner of the picture that surrounds it. */
export const OnlineDot = ({ online, size = "sm", className }: OnlineDotProps) =>
  online ? (
    <span
      role="status"
      aria-label="Online"
      className={cn("absolute right-0 bottom-0 rounded-full bg-buy ring-card", sizes[size], className)}
    />
  ) : null;
