/*
 * Shows a round picture with a stand-by for when there is none. Radix's root tracks whether the
 * image has loaded, and the fallback is drawn until it has.
 */
import { Avatar as Primitive } from "radix-ui";
import type { ComponentProps } from "react";
import { cn } from "./cn";

export function Avatar({ className, ...props }: ComponentProps<typeof Primitive.Root>) {
  return (
    <Primitive.Root
      className={cn("relative flex size-9 shrink-0 overflow-hidden rounded-full border border-border/50", className)}
      {...props}
    />
  );
}

/**
 * Widens `src` to take null, so that a nullable field can be passed as it is.
 */
type AvatarImageProps = Omit<ComponentProps<typeof Primitive.Image>, "src"> & { src?: string | null };

export function AvatarImage({ src, className, ...props }: AvatarImageProps) {
  // The package draws every avatar a second time to find out that there is no picture.
  if (!src) return null;
  return <Primitive.Image src={src} className={cn("aspect-square size-full object-cover", className)} {...props} />;
}

/**
 * It also stays when `AvatarImage` returns null, since then no image ever reports that it has
 * loaded.
 */
export function AvatarFallback({ className, ...props }: ComponentProps<typeof Primitive.Fallback>) {
  return (
    <Primitive.Fallback
      className={cn("flex size-full items-center justify-center bg-secondary text-xs font-medium", className)}
      {...props}
    />
  );
}
