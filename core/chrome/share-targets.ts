export type ShareTarget = "twitter" | "linkedin" | "copy";

/** The page on which a link is shared; null for the clipboard. */
export function sharePage(target: ShareTarget, url: string, title: string): string | null {
  const link = encodeURIComponent(url);
  if (target === "twitter") return `https://x.com/intent/tweet?text=${encodeURIComponent(title)}&url=${link}`;
  if (target === "linkedin") return `https://www.linkedin.com/sharing/share-offsite/?url=${link}`;
  return null;
}
