/*
 * Supplies the frame, the metadata and the small building blocks that the legal texts share. A
 * text passes its clauses as children to the page component, which adds the bar, the title, the
 * date and the footer. One date constant feeds both the visible line and the structured data, so
 * the two can't drift apart.
 */
import type { ReactNode } from "react";
import { PublicPageBar } from "~/core/chrome/public-page-bar";
import { PublicSiteFooter } from "~/core/chrome/public-site-footer";
import { mailTo } from "~/core/mail-to";
import { pageMeta } from "~/core/page-meta";
import { siteOrigin } from "~/core/settings";
import { breadcrumbData } from "~/core/structured-data";

/**
 * What the metadata needs to know about one text.
 */
interface LegalText {
  /** "Terms of Service" */
  name: string;
  /**
   * Starts with a slash and ends without one: "/cookies" becomes "/cookies/" for the page's own
   * path, but is appended to the site's origin as it stands.
   */
  path: string;
  /**
   * Goes into both the page's description and its structured data.
   */
  description: string;
}

/**
 * One date for all the texts: changing it for one moves it on the others, too.
 */
const updated = "April 2026";

/** The head of a legal page; search engines learn what kind of page it is. */
export const legalMeta = ({ name, path, description }: LegalText) =>
  pageMeta({
    title: name,
    description,
    path: `${path}/`,
    data: [
      {
        "@type": "WebPage",
        name: `Vornacle ${name}`,
        description,
        url: siteOrigin + path,
        dateModified: updated,
        inLanguage: "en",
        isPartOf: { "@type": "WebSite", name: "Vornacle", url: siteOrigin },
      },
      breadcrumbData([name, path]),
    ],
  });

/** A legal text. It has no menu around it, so that people can read it before they have agreed to anything. */
export const LegalPage = ({ name, children }: { name: string; children: ReactNode }) => (
  <div className="flex min-h-dvh flex-col">
    <PublicPageBar label={name} back={["/", "Back"]} className="max-w-3xl">
      <span className="truncate text-sm font-semibold">{name}</span>
    </PublicPageBar>
    <main className="mx-auto flex w-full max-w-3xl flex-1 flex-col gap-8 px-4 py-10 text-base leading-7 text-pretty text-muted-foreground sm:py-14">
      <header>
        <h1 className="text-3xl font-bold tracking-tight text-foreground">{name}</h1>
        <p className="mt-2 text-sm">Last updated: {updated}</p>
      </header>
      {children}
    </main>
    <PublicSiteFooter />
  </div>
);

/**
 * Its heading is an h2, one level below the page's h1.
 */
export const Clause = ({ title, children }: { title: string; children: ReactNode }) => (
  <section className="flex flex-col gap-3">
    <h2 className="text-lg font-bold tracking-tight text-foreground">{title}</h2>
    {children}
  </section>
);

/**
 * Takes a plain string only, and belongs inside a clause, as its h3 continues that clause's h2.
 */
export const SubHeading = ({ children }: { children: string }) => (
  <h3 className="mt-1 text-sm font-semibold text-foreground">{children}</h3>
);

/**
 * Without words of its own the link shows the address. If the address is an empty string, "write
 * to us" appears, so the link is never left without text. The default reads `to`, which therefore
 * has to come first in the pattern.
 */
export const MailLink = ({ to, children = to || "write to us" }: { to: string; children?: string }) => (
  <a href={mailTo(to)} className="reach brand-link wrap-anywhere">
    {children}
  </a>
);
