import { type FaqCategory, faqEntries, type HelpFaqEntry } from "./help-faq";
import { type HelpGuideLink, helpGuides } from "./help-guides";

/** The query counts as it was typed, with its blanks. */
const mentions = (query: string, ...texts: string[]): boolean =>
  texts.some((text) => text.toLowerCase().includes(query.toLowerCase()));

export const visibleFaqs = (query: string, category: FaqCategory): HelpFaqEntry[] =>
  faqEntries.filter(
    (entry) => (category === "all" || entry.category === category) && mentions(query, entry.question, entry.answer),
  );

export const matchingGuides = (query: string): HelpGuideLink[] =>
  helpGuides.filter(({ title, description }) => mentions(query, title, description));
