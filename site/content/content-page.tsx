import type { ReactNode } from "react";
import type { Address } from "~/core/locale/addresses";
import { LocaleLink } from "~/core/locale/locale-link";
import { ButtonRow } from "~/ui/button-row";
import { cn } from "~/ui/cn";
import { ButtonLink } from "./button-link";

/** A page of text. Its summary is for screen readers and search engines. */
export const ContentPage = ({
  summary,
  className,
  children,
}: {
  summary?: string;
  className?: string;
  children: ReactNode;
}) => (
  <div className={cn("mx-auto flex w-full max-w-4xl flex-col gap-12 px-4 py-10 sm:py-14 lg:px-6", className)}>
    {summary && <p className="sr-only">{summary}</p>}
    {children}
  </div>
);

/** The links from the site's start to this page, whose short name comes last. */
export const Breadcrumb = ({ below = [["Resources", "/resources/"]], here }: { below?: TopicLink[]; here: string }) => (
  <nav aria-label="Breadcrumb" className="text-xs text-muted-foreground">
    <ol className="flex flex-wrap items-center gap-x-2">
      {([["Home", "/"], ...below] as TopicLink[]).map(([name, to]) => (
        <li key={to} className="flex items-center gap-2">
          <LocaleLink to={to} className="reach py-1 transition-colors hover:text-foreground">
            {name}
          </LocaleLink>
          <span aria-hidden>/</span>
        </li>
      ))}
      <li aria-current="page" className="text-foreground">
        {here}
      </li>
    </ol>
  </nav>
);

interface ContentHeroProps {
  /** What the page belongs to, in two or three words. */
  label?: string;
  title: ReactNode;
  lead?: ReactNode;
  /** Buttons, dates, points. */
  children?: ReactNode;
}

export const ContentHero = ({ label, title, lead, children }: ContentHeroProps) => (
  <header className="flex flex-col items-start">
    {label && <p className="mb-2 text-xs font-semibold text-primary">{label}</p>}
    <h1 className="text-3xl font-bold tracking-tight text-balance text-foreground sm:text-4xl">{title}</h1>
    {lead && <p className="mt-3 max-w-2xl text-base leading-relaxed text-pretty text-muted-foreground">{lead}</p>}
    {children}
  </header>
);

interface ContentSectionProps {
  title: string;
  label?: string;
  lead?: ReactNode;
  /** An address on the page. */
  id?: string;
  /** The id of its heading, which names the section. */
  headingId?: string;
  className?: string;
  children?: ReactNode;
}

export const ContentSection = ({ title, label, lead, id, headingId, className, children }: ContentSectionProps) => (
  <section
    id={id}
    aria-label={headingId ? undefined : title}
    aria-labelledby={headingId}
    className={cn("flex flex-col gap-4 text-base leading-7 text-muted-foreground", className)}
  >
    <header>
      {label && <p className="mb-1 text-xs font-semibold text-primary">{label}</p>}
      <h2 id={headingId} className="text-xl font-bold tracking-tight text-balance text-foreground">
        {title}
      </h2>
      {lead && <p className="mt-2 max-w-2xl text-pretty">{lead}</p>}
    </header>
    {children}
  </section>
);

export type TopicLink = [name: string, to: Address];

export const RelatedTopics = ({
  label = "Related topics",
  lead = "Learn more:",
  links,
}: {
  label?: string;
  lead?: string;
  links: TopicLink[];
}) => (
  <section
    aria-label={label}
    className="border-t pt-5 text-sm leading-7 pointer-coarse:leading-10 text-muted-foreground"
  >
    {lead}{" "}
    {links.map(([name, to], index) => (
      <span key={to}>
        <LocaleLink to={to} className="reach brand-link">
          {name}
        </LocaleLink>
        {index < links.length - 1 && "\u00a0· "}
      </span>
    ))}
  </section>
);

interface CallToActionProps {
  title: string;
  headingId?: string;
  text?: ReactNode;
  /** The buttons, of which the first is the main one. */
  links?: TopicLink[];
  /** The address that the main button leads to after signing in. */
  wanted?: Address;
  /** A small line below the buttons. */
  note?: string;
}

/** The card that ends a page. */
export const CallToAction = ({
  title,
  headingId,
  text,
  links = [
    ["Explore Providers", "/marketplace/"],
    ["Get Started Free", "/get-started/"],
  ],
  wanted,
  note,
}: CallToActionProps) => (
  <section
    aria-labelledby={headingId}
    className="flex flex-col items-center rounded-lg border bg-card p-8 text-center text-card-foreground"
  >
    <h2 id={headingId} className="text-xl font-bold text-balance text-foreground">
      {title}
    </h2>
    {text && <p className="mt-2 max-w-lg text-sm text-balance text-muted-foreground">{text}</p>}
    <ButtonRow className="mt-5 justify-center">
      {links.map(([name, to], index) => (
        <ButtonLink key={name} to={to} isMain={index === 0} wanted={index === 0 ? wanted : undefined}>
          {name}
        </ButtonLink>
      ))}
    </ButtonRow>
    {note && <p className="mt-4 text-xs text-muted-foreground">{note}</p>}
  </section>
);
