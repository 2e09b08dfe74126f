import { type FeatureBundle, LazyMotion, MotionConfig } from "motion/react";
import type { ReactNode } from "react";
import { late, useLate } from "./late";

/** The script that makes `m` elements move. A page that will soon show some can fetch it ahead. */
export const motionFeatures = late(() => import("./motion-features").then((file) => file.default));

const standingStill = {} as FeatureBundle;

/** Stands around `m` elements, and fetches what moves them. */
export function LateMotion({ children }: { children: ReactNode }) {
  const { data: features = standingStill } = useLate(motionFeatures);
  return (
    <LazyMotion features={features} strict>
      <MotionConfig reducedMotion="user">{children}</MotionConfig>
    </LazyMotion>
  );
}

/**
 * Whether the script that moves `m` elements is there. Until then nothing can fade in, and new elements have to be
 * visible from the start: `initial={canMove && { opacity: 0 }}`.
 */
export const useCanMove = (): boolean => useLate(motionFeatures, false).data !== undefined;
