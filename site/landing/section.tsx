import type { ReactNode } from "react";
import { cn } from "~/ui/cn";

interface LandingSectionProps {
  id?: string;
  /** The id of the heading, which names the section. */
  headingId: string;
  /** A band of the page in the colour of cards. */
  isBand?: boolean;
  className?: string;
  children: ReactNode;
}

export const LandingSection = ({ id, headingId, isBand, className, children }: LandingSectionProps) => (
  <section id={id} aria-labelledby={headingId} className={cn(isBand && "border-y bg-card")}>
    <div className={cn("mx-auto w-full max-w-7xl px-4 py-16 lg:px-6 lg:py-24", className)}>{children}</div>
  </section>
);

interface SectionHeadProps {
  id: string;
  badge: string;
  title: string;
  text?: ReactNode;
  className?: string;
  /** Links or a sentence below the section's text. */
  children?: ReactNode;
}

export const SectionHead = ({ id, badge, title, text, className, children }: SectionHeadProps) => (
  <header className={cn("max-w-2xl", className)}>
    <p className="mb-3 text-xs font-semibold text-primary">{badge}</p>
    <h2 id={id} className="text-2xl font-bold tracking-tight text-balance sm:text-4xl sm:leading-[1.15]">
      {title}
    </h2>
    {text && <p className="mt-4 text-base leading-relaxed text-pretty text-muted-foreground">{text}</p>}
    {children}
  </header>
);

/** Points in two columns, each with a sentence. */
export const Points = ({ points, className }: { points: [title: string, text: string][]; className?: string }) => (
  <dl className={cn("grid gap-x-10 gap-y-8 sm:grid-cols-2", className)}>
    {points.map(([title, text]) => (
      <div key={title}>
        <dt className="text-sm font-semibold">{title}</dt>
        <dd className="mt-1.5 text-sm leading-relaxed text-pretty text-muted-foreground">{text}</dd>
      </div>
    ))}
  </dl>
);
