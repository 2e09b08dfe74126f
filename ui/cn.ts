import { type ClassValue, clsx } from "clsx";
import { extendTailwindMerge } from "tailwind-merge";

/**
 * The 10 px size is a group of its own: unknown names after `text-` pass for colours, and unlike the larger sizes it
 * sets no line height, so it must leave the one that stands. The brand's tint is a ground and its lettering.
 */
const merge = extendTailwindMerge<"small-text" | "brand-tint">({
  extend: {
    classGroups: {
      "small-text": [{ text: ["10"] }],
      "brand-tint": ["brand-tint"],
    },
    conflictingClassGroups: {
      "small-text": ["font-size"],
      "font-size": ["small-text"],
      "brand-tint": ["bg-color", "text-color"],
    },
  },
});

/** Joins styles; of two that set the same property under the same condition, the later one stays. */
export const cn = (...styles: ClassValue[]) => merge(clsx(styles));
