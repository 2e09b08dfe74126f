export interface Letter {
  /** Plain text: what people typed is escaped here. */
  paragraphs: string[];
  action?: { label: string; href: string };
}

const entities: Record<string, string> = { "&": "&amp;", "<": "&lt;", ">": "&gt;", '"': "&quot;", "'": "&#39;" };
const escapeHtml = (text: string) => text.replace(/[&<>"']/g, (sign) => entities[sign] ?? sign);

/** Letters that somebody has to get, such as a link to sign in, have no link that ends them. */
export function letterHtml({ paragraphs, action }: Letter, unsubscribe?: string): string {
  const link = (href: string, label: string) => `<a href="${escapeHtml(href)}">${escapeHtml(label)}</a>`;
  return [
    ...paragraphs.map((text) => `<p>${escapeHtml(text).replaceAll("\n", "<br>")}</p>`),
    ...(action ? [`<p>${link(action.href, action.label)}</p>`] : []),
    ...(unsubscribe ? [`<p><small>${link(unsubscribe, "Unsubscribe")}</small></p>`] : []),
  ].join("\n");
}
