export type ShareNetwork = "twitter" | "whatsapp" | "telegram" | "facebook" | "linkedin";
export type ShareTarget = "twitter" | "linkedin" | "copy";

/** The page of a network on which a link is shared. Facebook and LinkedIn take the text from the linked page. */
export function sharePage(network: ShareNetwork, url: string, text: string): string {
  const link = encodeURIComponent(url);
  const words = encodeURIComponent(text);
  return {
    twitter: `https://x.com/intent/tweet?text=${words}&url=${link}`,
    whatsapp: `https://wa.me/?text=${encodeURIComponent(`${text}\n${url}`)}`,
    telegram: `https://t.me/share/url?url=${link}&text=${words}`,
    facebook: `https://www.facebook.com/sharer/sharer.php?u=${link}`,
    linkedin: `https://www.linkedin.com/sharing/share-offsite/?url=${link}`,
  }[network];
}
