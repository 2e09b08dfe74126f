/** The letters that stand for a missing picture: "Northline FX" is NF, "Gold & Silver" GS. */
export const initials = (name: string): string =>
  name
    .split(" ")
    .filter((word) => /[\p{L}\p{N}]/u.test(word))
    .slice(0, 2)
    .map((word) => [...word][0])
    .join("")
    .toUpperCase();

/** The hue that belongs to the first letter of a name. */
export const initialHue = (name: string): number => (10 * (name.charCodeAt(0) || 0)) % 360;

/** A ground for the letters by which a long list is easier to search; white can be read on every hue of it. */
export const initialColor = (name: string): string => `hsl(${initialHue(name)} 50% 30%)`;
