/*
 * Builds the help center: search, guides, questions, tutorials, glossary link, status, shortcuts
 * and ways to get in touch. The search words live here and go down to the hero, which changes
 * them, and to the questions. The guides that match them are worked out once per render and shared
 * by the knowledge base and the questions' related links. The remaining sections ignore the
 * search.
 */
import type { User } from "@supabase/supabase-js";
import { ArrowRight, BookMarked, BookOpen, ChevronUp, GraduationCap, Mail, Rocket } from "lucide-react";
import { useEffect, useState } from "react";
import { Link } from "react-router";
import { ContactSupportForm } from "~/account/support/contact-support-form";
import { useAuth } from "~/core/session/use-auth";
import { Button } from "~/ui/button";
import { EmptyState } from "~/ui/empty-state";
import { evenGrid } from "~/ui/even-grid";
import { FaqSection } from "./faq-section";
import { GuideCard } from "./guide-card";
import { HelpChatCard } from "./help-chat-card";
import { HelpCommunity } from "./help-community";
import { HelpFeedback } from "./help-feedback";
import { helpGuides } from "./help-guides";
import { HelpHero } from "./help-hero";
import { matchingGuides } from "./help-search";
import { HelpSection, HelpSectionDivider } from "./help-section";
import { HelpShortcuts } from "./help-shortcuts";
import { HelpStatus } from "./help-status";
import { HelpTutorialCard } from "./help-tutorial-card";
import { helpTutorials } from "./help-tutorials";

/**
 * Waits for a user because the contact and feedback forms need the id; until then nothing is
 * drawn. Split in two so that HelpCenter can rely on a user and its hooks run from its first
 * render.
 */
export function HelpCenterPage() {
  const { user } = useAuth();
  return user && <HelpCenter user={user} />;
}

/** Everything with which people can help themselves, and below it the ways to our team. */
function HelpCenter({ user }: { user: User }) {
  // HelpHero gets both the value and its setter, so this state is the single source of the words.
  const [query, setQuery] = useState("");
  // Not kept in state, so it can't fall out of step with the words. An empty result shows a
  // message in the knowledge base and hides the related links among the questions.
  const guides = matchingGuides(query);
  // The browser looks for the section that the address names before the page is drawn, so the page scrolls there
  // itself. After a step back the browser has already restored the earlier place.
  useEffect(() => {
    // For "#glossary" the slice drops the hash sign and leaves "glossary", the id of a section
    // below. With no hash, or one that no element has, the lookup gives null and nothing moves.
    // The empty dependency list makes this run on mounting only, so later typing doesn't pull the
    // page back. A position other than 0 means that a place was already restored, and it is left
    // alone.
    if (window.scrollY === 0) document.getElementById(window.location.hash.slice(1))?.scrollIntoView();
  }, []);
  // The quick start takes the first three of all guides, not of the matching ones, so it stays put
  // during a search. The section ids are what a hash in the address is matched against, so
  // renaming one breaks links to it. The contact form gets empty strings where the account has no
  // email or full name.
  return (
    // Room at the end for the chat's button, which lies over the lower right corner.
    <div className="mx-auto flex w-full max-w-5xl flex-col gap-4 p-3 pb-24 sm:p-4 sm:pb-24 lg:p-6 lg:pb-24">
      <HelpHero query={query} onQuery={setQuery} />

      <HelpSectionDivider label="GETTING STARTED" />
      <HelpSection
        id="quickstart"
        label="Quick start"
        icon={Rocket}
        title="Quick Start"
        subtitle="Jump to the guides that matter most"
      >
        <div className={evenGrid(3)}>
          {helpGuides.slice(0, 3).map((guide) => (
            <GuideCard key={guide.href} guide={guide} />
          ))}
        </div>
      </HelpSection>
      <FaqSection query={query} guides={guides} />

      <HelpSectionDivider label="LEARN" />
      <HelpSection
        id="knowledge"
        label="Knowledge base"
        icon={BookOpen}
        title="Knowledge Base"
        subtitle="In-depth guides for every part of the platform"
      >
        {guides.length > 0 ? (
          <div className={evenGrid(guides.length)}>
            {guides.map((guide) => (
              <GuideCard key={guide.href} guide={guide} action="Read guide" />
            ))}
          </div>
        ) : (
          <EmptyState title={`No guides match “${query}”`} />
        )}
      </HelpSection>
      <HelpSection
        id="tutorials"
        label="Step-by-step tutorials"
        icon={GraduationCap}
        title="Step-by-Step Tutorials"
        subtitle="Detailed walkthroughs for every key workflow on the platform"
      >
        <div className="flex flex-col gap-2">
          {helpTutorials.map((tutorial) => (
            <HelpTutorialCard key={tutorial.id} tutorial={tutorial} />
          ))}
        </div>
      </HelpSection>
      <section id="glossary" aria-label="Trading glossary" className="scroll-mt-4">
        <Link
          to="/glossary"
          className="flex items-center gap-3 rounded-lg border bg-card p-4 transition-colors outline-hidden hover:border-primary/40 focus-visible:ring-2 focus-visible:ring-ring sm:p-5"
        >
          <span aria-hidden className="flex size-9 shrink-0 items-center justify-center rounded-lg brand-tint">
            <BookMarked className="size-4.5" />
          </span>
          <span className="min-w-0 flex-1">
            <span className="block text-sm font-semibold text-foreground">Trading Glossary</span>
            <span className="mt-0.5 block text-xs text-muted-foreground">Key trading terms and definitions</span>
          </span>
          <ArrowRight aria-hidden className="size-4 text-muted-foreground" />
        </Link>
      </section>

      <HelpSectionDivider label="REFERENCE" />
      <div className="grid gap-4 md:grid-cols-2">
        <HelpStatus />
        <HelpShortcuts />
      </div>

      <HelpSectionDivider label="SUPPORT" />
      <HelpCommunity />
      <div className="grid gap-4 lg:grid-cols-2">
        <HelpSection
          id="contact"
          label="Contact support"
          icon={Mail}
          title="Contact Us"
          subtitle="Send a message and we'll get back to you within 24 hours."
        >
          <ContactSupportForm
            userId={user.id}
            userEmail={user.email ?? ""}
            userName={user.user_metadata.full_name ?? ""}
          />
        </HelpSection>
        <HelpChatCard />
      </div>
      <HelpFeedback userId={user.id} />

      <Button
        type="button"
        variant="ghost"
        size="lg"
        className="self-center"
        onClick={() => window.scrollTo({ top: 0, behavior: "smooth" })}
      >
        <ChevronUp aria-hidden />
        Back to top
      </Button>
    </div>
  );
}
