/*
 * Narrows the questions and guides to those that mention a query, in their listed order.
 */
import { mentions } from "~/ui/mentions";
import { type FaqCategory, faqEntries, type HelpFaqEntry } from "./help-faq";
import { type HelpGuideLink, helpGuides } from "./help-guides";

/**
 * Both conditions must hold: "trade journal" finds one entry under "all", none under "providers".
 */
export const visibleFaqs = (query: string, category: FaqCategory): HelpFaqEntry[] =>
  faqEntries.filter(
    (entry) => (category === "all" || entry.category === category) && mentions(query, entry.question, entry.answer),
  );

export const matchingGuides = (query: string): HelpGuideLink[] =>
  helpGuides.filter(({ title, description }) => mentions(query, title, description));
