const palette = [
  "hsl(48, 96%, 60%)",
  "hsl(152, 69%, 54%)",
  "hsl(45, 93%, 47%)",
  "hsl(214, 80%, 51%)",
  "hsl(278, 44%, 51%)",
  "hsl(174, 58%, 40%)",
  "hsl(4, 84%, 63%)",
  "hsl(231, 44%, 56%)",
  "hsl(16, 100%, 63%)",
  "hsl(122, 40%, 57%)",
];

/**
 * Everybody's own colour, the same on every device. Only `hash << 5` is cut to 32 bits and the sum isn't: another way
 * to count would give people other colours.
 */
export function authorColor(userId: string): string {
  let hash = 0;
  for (let at = 0; at < userId.length; at++) hash = userId.charCodeAt(at) + ((hash << 5) - hash);
  return palette[Math.abs(hash) % palette.length] ?? "";
}
