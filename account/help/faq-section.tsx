/*
 * Shows the frequently asked questions that match both the page's search words and a category
 * chosen here. The words come from the parent, while the category and the open question are local
 * state. The entries are worked out anew on each render, so typing or choosing a chip takes effect
 * at once. Related guides follow below, but only while something is being searched for.
 */
import { ArrowRight, ChevronRight, CircleQuestionMark } from "lucide-react";
import { useState } from "react";
import { Link } from "react-router";
import { ChoiceChip } from "~/ui/choice-chip";
import { cn } from "~/ui/cn";
import { EmptyState } from "~/ui/empty-state";
import { type FaqCategory, faqCategories, type HelpFaqEntry } from "./help-faq";
import type { HelpGuideLink } from "./help-guides";
import { visibleFaqs } from "./help-search";
import { HelpSection } from "./help-section";

/**
 * The parent owns the search, so the same words can filter its guides as well.
 */
interface FaqSectionProps {
  query: string;
  /** Guides in the knowledge base that match the same words. */
  guides: HelpGuideLink[];
}

/**
 * When nothing matches, the message names the search words if there are any, and otherwise blames
 * the category.
 */
export function FaqSection({ query, guides }: FaqSectionProps) {
  // Kept when the search words change, so a new search still looks only within the chosen
  // category.
  const [category, setCategory] = useState<FaqCategory>("all");
  // The identifier of the open question, which is still open when it comes back after a filter has hidden it.
  const [open, setOpen] = useState<string | null>(null);
  // Filters without touching the open question, which is why that one can be hidden and later
  // return open.
  const entries = visibleFaqs(query, category);
  return (
    <HelpSection
      id="faq"
      label="Frequently asked questions"
      icon={CircleQuestionMark}
      title="Frequently Asked Questions"
      subtitle="Quick answers for traders and signal providers"
    >
      <div className="mb-4 flex flex-wrap gap-2">
        {faqCategories.map(({ id, label }) => (
          <ChoiceChip key={id} isChosen={category === id} onClick={() => setCategory(id)}>
            {label}
          </ChoiceChip>
        ))}
      </div>
      {entries.length > 0 ? (
        <ul className="divide-y rounded-md border">
          {entries.map((entry) => (
            <li key={entry.id}>
              <FaqEntry
                entry={entry}
                isOpen={entry.id === open}
                onToggle={() => setOpen(entry.id === open ? null : entry.id)}
              />
            </li>
          ))}
        </ul>
      ) : (
        <EmptyState title={query ? `No FAQs found for "${query}"` : "No FAQs in this category"} />
      )}
      {query && guides.length > 0 && (
        <div className="mt-4 text-xs text-muted-foreground">
          <p>Related knowledge base guides:</p>
          <ul className="mt-2 flex flex-wrap gap-x-5 gap-y-2">
            {guides.map(({ title, emoji, href }) => (
              <li key={href}>
                <Link to={href} className="reach inline-flex items-center gap-1.5 text-foreground">
                  <span aria-hidden>{emoji}</span>
                  <span className="brand-link">{title}</span>
                  <ArrowRight aria-hidden className="size-3" />
                </Link>
              </li>
            ))}
          </ul>
        </div>
      )}
    </HelpSection>
  );
}

/**
 * The entry holds no state of its own. As the section stores a single id, opening "b" while "a" is
 * open closes "a", and pressing "b" again sets null and closes it.
 */
interface FaqEntryProps {
  entry: HelpFaqEntry;
  isOpen: boolean;
  onToggle: () => void;
}

/**
 * The answer is in the document only while open, so aria-controls is left out when closed, as it
 * would point to an id that doesn't exist. Button and answer must build that id in the same way.
 */
const FaqEntry = ({ entry, isOpen, onToggle }: FaqEntryProps) => (
  <>
    <h3>
      <button
        type="button"
        aria-expanded={isOpen}
        aria-controls={isOpen ? `faq-${entry.id}` : undefined}
        onClick={onToggle}
        className="flex min-h-11 w-full items-center justify-between gap-3 px-3 py-2.5 text-left text-sm font-medium text-foreground -outline-offset-2 hover:bg-muted/40 sm:px-4"
      >
        {entry.question}
        <ChevronRight
          aria-hidden
          className={cn("size-4 shrink-0 text-muted-foreground transition-transform", isOpen && "rotate-90")}
        />
      </button>
    </h3>
    {isOpen && (
      <div id={`faq-${entry.id}`} className="border-t px-3 py-3 sm:px-4">
        <p className="max-w-3xl text-sm leading-relaxed text-muted-foreground">{entry.answer}</p>
      </div>
    )}
  </>
);
