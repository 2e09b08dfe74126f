/*
 * Shows the FAQ as an accordion inside a form. Each question is a submit button that carries its
 * id as a value. A press runs the form's action, which reads that id and updates the one piece of
 * state, and from it each item learns whether it is open.
 */
import { ChevronDown, CircleHelp } from "lucide-react";
import { useState } from "react";
import { useSafeTranslations } from "~/core/translation";
import { cn } from "~/ui/cn";
import type { LandingFaqItem } from "./faq-items";
import { LandingSection, SectionHead } from "./section";

/**
 * Questions with one open answer at a time. Without scripts all answers are open. The buttons belong to a form, since a
 * form that was sent before this script came is sent again.
 */
export function LandingFaq({ faqs }: { faqs: LandingFaqItem[] }) {
  const t = useSafeTranslations("landing");
  // The first answer starts open. With an empty list this is `undefined`, which matches no item.
  const [openId, setOpenId] = useState(faqs[0]?.id);
  const press = (form: FormData) => {
    // The form data contains the name and value of the button that was pressed. `get` may also
    // return a file or null by its type, hence the conversion to a string.
    const pressed = String(form.get("question"));
    // Pressing the open question closes it, and any other takes its place. With "what-is-vornacle"
    // open, "how-verified" replaces it, and a second press on that leaves none open.
    setOpenId((open) => (open === pressed ? undefined : pressed));
  };
  return (
    <LandingSection id="faq" headingId="faq-heading" className="grid gap-10 lg:grid-cols-[2fr_3fr] lg:gap-16">
      <SectionHead
        id="faq-heading"
        badge={t("faq.badge", { defaultValue: "FAQ" })}
        title={t("faq.title", { defaultValue: "Frequently Asked Questions" })}
        text={t("faq.subtitle", { defaultValue: "Straight answers to the questions traders ask before signing up." })}
      />
      <form action={press} className="flex flex-col gap-3">
        {faqs.map((item) => (
          <FaqItem key={item.id} item={item} isOpen={item.id === openId} />
        ))}
      </form>
    </LandingSection>
  );
}

interface FaqItemProps {
  item: LandingFaqItem;
  isOpen: boolean;
}

/**
 * A closed answer is only hidden by a class and stays in the page. So `aria-controls` has an
 * element to point to, and the `noscript` variant has something to show. Button and panel refer to
 * each other by ids built from the item's id.
 */
const FaqItem = ({ item: { id, question, answer }, isOpen }: FaqItemProps) => (
  <div className={cn("rounded-lg border transition-colors", isOpen && "border-muted-foreground/60 bg-card")}>
    <h3>
      <button
        type="submit"
        name="question"
        value={id}
        id={`faq-button-${id}`}
        aria-expanded={isOpen}
        aria-controls={`faq-panel-${id}`}
        className="flex min-h-14 w-full items-center gap-3 rounded-lg px-4 py-3 text-left text-base font-semibold sm:px-5"
      >
        <CircleHelp aria-hidden className="size-4 shrink-0 text-muted-foreground" />
        {question}
        <ChevronDown
          aria-hidden
          className={cn(
            "ml-auto size-4 shrink-0 text-muted-foreground transition-transform",
            isOpen && "rotate-180 text-primary",
          )}
        />
      </button>
    </h3>
    {/* biome-ignore lint/a11y/useSemanticElements: a section inside the section would be read out twice */}
    <div
      id={`faq-panel-${id}`}
      role="region"
      aria-labelledby={`faq-button-${id}`}
      className={cn("px-4 pb-5 pl-11 sm:px-5 sm:pl-12", !isOpen && "hidden noscript:block")}
    >
      <p className="max-w-xl text-sm leading-relaxed text-pretty text-muted-foreground">{answer}</p>
    </div>
  </div>
);
