/*
 * Draws the head of the help page with its title, the search field and a row of links to the
 * sections below. The search text belongs to the parent: it comes in as query, and what is typed
 * goes out through onQuery, so no filtering happens here. The links are plain anchors and need no
 * handler.
 */
import {
  BookOpen,
  CircleQuestionMark,
  GraduationCap,
  Keyboard,
  type LucideIcon,
  Mail,
  Rocket,
  Users,
} from "lucide-react";
import { SearchField } from "~/ui/search-field";

/**
 * The second item is the id of the target without the hash: "community" becomes #community and
 * leads to the HelpSection with that id. It is a plain string, so an id renamed there breaks the
 * jump without a compile error.
 */
const jumps: [label: string, section: string, icon: LucideIcon][] = [
  ["Getting Started", "quickstart", Rocket],
  ["FAQs", "faq", CircleQuestionMark],
  ["Knowledge Base", "knowledge", BookOpen],
  ["Tutorials", "tutorials", GraduationCap],
  ["Shortcuts", "shortcuts", Keyboard],
  ["Community", "community", Users],
  ["Contact Support", "contact", Mail],
];

interface HelpHeroProps {
  query: string;
  /**
   * Receives the new text itself, not a change event.
   */
  onQuery: (query: string) => void;
}

export const HelpHero = ({ query, onQuery }: HelpHeroProps) => (
  <header className="flex flex-col items-center pt-4 pb-2 text-center sm:pt-8">
    <h1 className="text-xl font-semibold text-balance text-foreground sm:text-2xl">How can we help you?</h1>
    <p className="mt-1.5 text-sm text-balance text-muted-foreground">
      Search guides, FAQs and documentation for traders and signal providers
    </p>
    <SearchField
      name="Search help content"
      type="search"
      placeholder="Search FAQs, guides, glossary terms..."
      value={query}
      onChange={onQuery}
      className="mt-5 w-full max-w-xl text-left"
    />
    <nav aria-label="Help topics" className="mt-4">
      <ul className="flex flex-wrap justify-center gap-2">
        {jumps.map(([label, section, Icon]) => (
          <li key={section}>
            <a
              href={`#${section}`}
              className="reach inline-flex h-8 items-center gap-1.5 rounded-full border px-3 text-xs font-medium text-muted-foreground transition-colors hover:border-primary/40 hover:text-foreground"
            >
              <Icon aria-hidden className="size-3.5" />
              {label}
            </a>
          </li>
        ))}
      </ul>
    </nav>
  </header>
);
