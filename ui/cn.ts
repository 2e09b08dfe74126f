import { type ClassValue, clsx } from "clsx";
import { extendTailwindMerge } from "tailwind-merge";

/**
 * Tells the package of our own styles. It would take `text-10` for a colour, as any unknown name after `text-`. Unlike
 * the larger sizes, `text-10` sets no line height, and leaves one that was set before. `brand-tint` sets both a
 * background and a text colour.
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
