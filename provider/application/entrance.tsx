import * as m from "motion/react-m";
import type { ReactNode } from "react";
import { useCanMove } from "~/core/late-motion";

interface EntranceProps {
  /** How far from its place it starts, in pixels. */
  x?: number;
  y?: number;
  /** How long after its slide it comes, in seconds. */
  delay?: number;
  /** Grows into its place like a spring. */
  isSpring?: boolean;
  className?: string;
  children: ReactNode;
}

/** A part of a slide that fades into its place. */
export function Entrance({ x = 0, y = 0, delay = 0, isSpring, className, children }: EntranceProps) {
  const canMove = useCanMove();
  return (
    <m.div
      initial={canMove && { opacity: 0, x, y, scale: isSpring ? 0 : 1 }}
      animate={{ opacity: 1, x: 0, y: 0, scale: 1 }}
      transition={isSpring ? { type: "spring", stiffness: 200, damping: 15, delay } : { duration: 0.4, delay }}
      className={className}
    >
      {children}
    </m.div>
  );
}
