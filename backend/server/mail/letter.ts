interface Link {
  label: string;
  href: string;
}

/** People's own words can stand in each of these texts, so all of them are escaped here. */
type Paragraph =
  | string
  | { text: string; link?: Link }
  /** Somebody else's words, in a frame under their name: nobody takes them for ours. */
  | { by: string; quote: string; link?: Link }
  | { figures: [name: string, value: string][] };

export interface Letter {
  paragraphs: Paragraph[];
  action?: Link;
  /** A page on which its reader ends such letters. Those that somebody has to get have none. */
  unsubscribe?: string;
}

/** Somebody's words in a line of ours. */
export const asSentence = (text: string): string => text.trim().replace(/([^.!?…])$/, "$1.");

const entities: Record<string, string> = { "&": "&amp;", "<": "&lt;", ">": "&gt;", '"': "&quot;", "'": "&#39;" };
const escapeHtml = (text: string) => text.replace(/[&<>"']/g, (sign) => entities[sign] ?? sign);
const lines = (text: string) => escapeHtml(text).replaceAll("\n", "<br>");
const anchor = ({ href, label }: Link) => `<a href="${escapeHtml(href)}">${escapeHtml(label)}</a>`;
const below = (link?: Link) => (link ? `<p>${anchor(link)}</p>` : "");

function paragraphHtml(paragraph: Paragraph): string {
  if (typeof paragraph === "string") return `<p>${lines(paragraph)}</p>`;
  if ("quote" in paragraph) {
    const frame = "margin:16px 0;padding:8px 16px;border:1px solid #999;border-left-width:4px";
    return `<blockquote style="${frame}"><b>${escapeHtml(paragraph.by)}</b><br>${lines(paragraph.quote)}</blockquote>${below(paragraph.link)}`;
  }
  if ("figures" in paragraph) {
    const cells = paragraph.figures.map(
      ([name, value]) =>
        `<td style="padding-right:24px"><small>${escapeHtml(name)}</small><br><b>${escapeHtml(value)}</b></td>`,
    );
    return `<table role="presentation"><tr>${cells.join("")}</tr></table>`;
  }
  return `<p>${lines(paragraph.text)}${paragraph.link ? `<br>${anchor(paragraph.link)}` : ""}</p>`;
}

export const letterHtml = ({ paragraphs, action, unsubscribe }: Letter): string =>
  [
    ...paragraphs.map(paragraphHtml),
    below(action),
    `<p>${signature}</p>`,
    ...(unsubscribe ? [`<p><small>${anchor({ href: unsubscribe, label: "Unsubscribe" })}</small></p>`] : []),
  ].join("\n");

const signature = "Your Vornacle team";

const linkText = ({ href, label }: Link) => `${label}: ${href}`;

function paragraphText(paragraph: Paragraph): string {
  if (typeof paragraph === "string") return paragraph;
  const linked = "link" in paragraph && paragraph.link ? [linkText(paragraph.link)] : [];
  if ("quote" in paragraph) return [paragraph.by, paragraph.quote.replace(/^/gm, "> "), ...linked].join("\n");
  if ("figures" in paragraph) return paragraph.figures.map((figure) => figure.join(": ")).join("\n");
  return [paragraph.text, ...linked].join("\n");
}

/** The same for those who read without formatting. */
export const letterText = ({ paragraphs, action, unsubscribe }: Letter): string =>
  [
    ...paragraphs.map(paragraphText),
    ...(action ? [linkText(action)] : []),
    signature,
    ...(unsubscribe ? [linkText({ href: unsubscribe, label: "Unsubscribe" })] : []),
  ].join("\n\n");
