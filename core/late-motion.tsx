import { type FeatureBundle, LazyMotion, MotionConfig } from "motion/react";
import type { ReactNode } from "react";
import { late, useLate } from "./late";

/** What makes `m` elements move. A page that soon shows some can fetch it ahead. */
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
 * Whether `m` elements move by now. Until then what is new must be there at once, since nothing may wait unseen:
 * `initial={canMove && { opacity: 0 }}`.
 */
export const useCanMove = (): boolean => useLate(motionFeatures, false).data !== undefined;
