/*
 * Renders one line of links to explanatory pages, in the order of the list below.
 */
import { Fragment } from "react";
import type { Address } from "~/core/locale/addresses";
import { LocaleLink } from "~/core/locale/locale-link";

/**
 * The address also serves as the React key, so each one may stand here only once.
 */
const topics: [to: Address, text: string][] = [
  ["/how-vornacle-works/", "how Vornacle works"],
  ["/features/", "platform features"],
  ["/provider-verification/", "how providers are verified"],
  ["/what-are-trading-signals/", "what trading signals are"],
  ["/is-vornacle-copy-trading/", "decision support vs. copy trading"],
  ["/pricing/", "pricing plans"],
];

/**
 * The dot goes before each link but the first, so none trails at the end.
 */
export const RelatedTopics = () => (
  <section
    aria-label="Related topics"
    className="mx-auto w-full max-w-7xl px-3 pt-2 pb-10 sm:px-4 text-xs leading-loose text-muted-foreground lg:px-6"
  >
    Learn more:{" "}
    {topics.map(([to, text], at) => (
      <Fragment key={to}>
        {at > 0 && " · "}
        <LocaleLink to={to} className="underline underline-offset-2 transition-colors hover:text-foreground">
          {text}
        </LocaleLink>
      </Fragment>
    ))}
  </section>
);
