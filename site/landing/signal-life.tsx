/*
 * Explains in three steps what happens to a signal, from its publication to its result. The steps
 * are fixed texts, drawn as an ordered list.
 */
import { Activity, ListChecks, type LucideIcon, Send } from "lucide-react";

interface Step {
  icon: LucideIcon;
  title: string;
  text: string;
}

/**
 * The array's order is the order of the story, and the titles are the keys, so each must be
 * unique.
 */
const steps: Step[] = [
  {
    icon: Send,
    title: "Published with its levels",
    text: "Direction, entry, stop and up to three targets are set before the trade. You know what is at stake, and where the idea is wrong.",
  },
  {
    icon: Activity,
    title: "Followed against live prices",
    text: "You see whether a signal still waits for its entry, runs, or has reached a level, and get an alert when that changes.",
  },
  {
    icon: ListChecks,
    title: "Counted when it ends",
    text: "Stopped out or on target, the result goes into the provider's record with its dates and prices. That record is what you choose by.",
  },
];

export function SignalLife() {
  // This section sets its own width and padding, with the same classes that LandingSection uses
  // inside. A change of spacing there has to be repeated here if the sections are to stay aligned.
  return (
    <section aria-labelledby="signal-life" className="mx-auto w-full max-w-7xl px-4 py-16 lg:px-6 lg:py-24">
      <h2 id="signal-life" className="max-w-xl text-2xl font-bold tracking-tight text-balance sm:text-3xl">
        One idea, from the first price to the last
      </h2>
      <ol className="mt-10 grid gap-8 md:grid-cols-3 md:gap-10">
        {steps.map(({ icon: Icon, title, text }) => (
          <li key={title} className="border-t-2 border-foreground/80 pt-5">
            <Icon aria-hidden className="size-5 text-primary" />
            <h3 className="mt-4 text-base font-semibold">{title}</h3>
            <p className="mt-2 text-sm leading-relaxed text-pretty text-muted-foreground">{text}</p>
          </li>
        ))}
      </ol>
    </section>
  );
}
