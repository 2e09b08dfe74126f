interface Link {
  label: string;
  href: string;
}

export interface Letter {
  /** Plain text, with a link below it where there is one: what people typed is escaped here. */
  paragraphs: (string | { text: string; link?: Link })[];
  action?: Link;
}

const entities: Record<string, string> = { "&": "&amp;", "<": "&lt;", ">": "&gt;", '"': "&quot;", "'": "&#39;" };
const escapeHtml = (text: string) => text.replace(/[&<>"']/g, (sign) => entities[sign] ?? sign);

/** Letters that somebody has to get, such as a link to sign in, have no link that ends them. */
export function letterHtml({ paragraphs, action }: Letter, unsubscribe?: string): string {
  const anchor = ({ href, label }: Link) => `<a href="${escapeHtml(href)}">${escapeHtml(label)}</a>`;
  return [
    ...paragraphs.map((paragraph) => {
      const { text, link } = typeof paragraph === "string" ? { text: paragraph } : paragraph;
      return `<p>${escapeHtml(text).replaceAll("\n", "<br>")}${link ? `<br>${anchor(link)}` : ""}</p>`;
    }),
    ...(action ? [`<p>${anchor(action)}</p>`] : []),
    ...(unsubscribe ? [`<p><small>${anchor({ href: unsubscribe, label: "Unsubscribe" })}</small></p>`] : []),
  ].join("\n");
}
