/*
 * Renders the public documentation of the API, from authentication to webhooks, out of fixed text
 * and the tables and samples in `./reference`. The one value that changes while the page is open
 * is the API's address, which `ApiDocsPage` gets from a hook and puts into its text; the small
 * components below it only style what they are given. The default of 60 requests per minute is
 * typed out in the hidden summary, the hero, the rate limits section and the questions, so a new
 * default has to be entered in all four.
 */
import { Check } from "lucide-react";
import type { ReactNode } from "react";
import { LocaleLink } from "~/core/locale/locale-link";
import { backendUrl } from "~/core/settings";
import { useHydrated } from "~/core/use-hydrated";
import { ButtonLink } from "~/site/content/button-link";
import { CallToAction, ContentHero } from "~/site/content/content-page";
import { FoldedQuestions } from "~/site/content/questions";
import { Badge } from "~/ui/badge";
import { ButtonRow } from "~/ui/button-row";
import { Card } from "~/ui/card";
import { questions } from "./questions";
import { endpoints, sampleResponse, sampleWebhook, statuses } from "./reference";

/**
 * Shared by the hero's button, `KeysLink` and the call to action, so that all three lead to the
 * same place. The query names the tab, and without it the link would name only the settings page
 * as a whole.
 */
const toKeys = "/settings?tab=api_keys";

/** The address of the API. The built page has none, since its host names the backend only to the browser. */
function useApiAddress(): string {
  // Until hydration the result is just "/functions/v1/public-api"; afterwards `backendUrl` stands
  // in front of it. Using `backendUrl` in the first render already would make the browser's text
  // differ from the built HTML, which React reports as a hydration mismatch.
  return `${useHydrated() ? backendUrl : ""}/functions/v1/public-api`;
}

/** How members' own programs read signals and providers. */
export function ApiDocsPage() {
  // Read once for both places that show it, the hidden summary and the authentication sample, so
  // they change together after hydration. The sample appends "/signals", so its first line in the
  // built page is "GET /functions/v1/public-api/signals HTTP/1.1". That sample is a template
  // string in braces because JSX would fold line breaks in plain text into spaces.
  const address = useApiAddress();
  return (
    <div className="mx-auto flex w-full max-w-4xl flex-col gap-12 px-4 py-10 sm:py-14 lg:px-6">
      <p className="sr-only">
        The Vornacle REST API is part of the Elite tier. It uses bearer tokens from your account settings, answers at{" "}
        {address}, has the scopes signals:read and providers:read, and takes 60 requests per minute per key by default.
      </p>
      <Hero />
      <Section title="Authentication">
        <p>
          Send your API key as a bearer token in the <Code>Authorization</Code> header of every request.
        </p>
        <Sample>
          {`GET ${address}/signals HTTP/1.1\nAuthorization: Bearer vn_<your-key>\nAccept: application/json`}
        </Sample>
        <p>
          Keys are created and revoked at <KeysLink>/settings → API Keys</KeysLink>. The raw key is shown once; we only
          store its SHA-256 hash.
        </p>
      </Section>
      <Section title="Endpoints">
        <ul className="flex flex-col gap-3">
          {endpoints.map(({ path, scope, text }) => (
            <li key={path}>
              <Card className="p-4">
                <h3 className="flex flex-wrap items-center gap-2">
                  <Badge variant="success" className="font-mono font-semibold">
                    GET
                  </Badge>
                  <code className="font-mono text-sm font-semibold text-foreground">{path}</code>
                  <Badge variant="outline" className="font-mono sm:ml-auto">
                    {scope}
                  </Badge>
                </h3>
                <p className="mt-2 text-sm text-muted-foreground">{text}</p>
              </Card>
            </li>
          ))}
        </ul>
      </Section>
      <Section title="Example response">
        <p>
          Every success is a JSON object: <Code>data</Code> holds the result, and lists add <Code>next_cursor</Code>.
          Send it back as <Code>cursor</Code> for the following page; it is <Code>null</Code> when there is none.
        </p>
        <Sample>{sampleResponse}</Sample>
      </Section>
      <Section title="Error codes">
        <p>
          Errors carry a JSON body with an object <Code>error</Code>, which holds a <Code>code</Code> for your program
          and a <Code>message</Code> for you. Retry 5xx with exponential backoff. Don't retry 4xx without fixing the
          request.
        </p>
        <dl className="divide-y rounded-lg border bg-card">
          {statuses.map(([status, meaning]) => (
            <div key={status} className="flex gap-4 px-4 py-2.5">
              <dt className="w-10 shrink-0 figure font-semibold text-foreground">{status}</dt>
              <dd className="min-w-0">{meaning}</dd>
            </div>
          ))}
        </dl>
      </Section>
      <Section title="Rate limits">
        <p>
          60 requests per minute per key by default. Every answer tells what is left in{" "}
          <Code>X-RateLimit-Remaining</Code> and when the window ends, in seconds since 1970, in{" "}
          <Code>X-RateLimit-Reset</Code>. Beyond the limit you get <Code>429 Too Many Requests</Code>. Need a higher
          limit? Reach out to your account manager.
        </p>
      </Section>
      <Section title="Webhooks">
        <p>
          Instead of asking, your program can be told: enter its address under{" "}
          <LocaleLink to="/alert-settings" className="brand-link font-medium">
            Alert Settings
          </LocaleLink>
          . It gets <Code>near_entry</Code>, <Code>triggered</Code>, <Code>tp_hit</Code> and <Code>sl_hit</Code> of the
          signals you follow. A market order is triggered when it is published. Discord shows <Code>content</Code>,
          Slack <Code>text</Code>.
        </p>
        <Sample>{sampleWebhook}</Sample>
        <p>
          <Code>X-Vornacle-Signature</Code> is the HMAC-SHA256 of the body as it came, with your webhook secret as the
          key. Answer with a 2xx status within five seconds. Otherwise we try twice more within ten minutes, so an event
          can come again: <Code>signal_id</Code> and <Code>event</Code> tell. The address must begin with{" "}
          <Code>https://</Code> and lie in the public network; redirects aren't followed.
        </p>
      </Section>
      <Section title="Frequently asked questions">
        <FoldedQuestions questions={questions} />
      </Section>
      <CallToAction
        title="Ready to integrate?"
        text="Elite subscribers can generate unlimited keys from Settings. Every key is scoped, rate-limited, and fully revocable."
        links={[["Manage API keys", toKeys]]}
      />
    </div>
  );
}

/**
 * Can stand below `ApiDocsPage`, although a `const` isn't hoisted with its value, because it is
 * looked up only when the page renders, after the whole module has run. The three points use their
 * own text as the key, so no two may be alike. The tick is hidden from screen readers, since it
 * adds nothing to the words.
 */
const Hero = () => (
  <ContentHero
    label="Elite API"
    title="Vornacle REST API"
    lead="Programmatic access to signals, providers, and portfolio data for Elite subscribers. Build bots, dashboards, and integrations against the same data the Vornacle app uses."
  >
    <ButtonRow className="mt-6">
      <ButtonLink to={toKeys} isMain>
        Generate API key
      </ButtonLink>
      <ButtonLink to="/pricing">View Elite plan</ButtonLink>
    </ButtonRow>
    <ul className="mt-6 flex flex-wrap gap-x-5 gap-y-2 text-sm text-muted-foreground">
      {["Bearer-authenticated", "60 req/min default", "Scope-gated & revocable"].map((point) => (
        <li key={point} className="flex items-center gap-1.5">
          <Check aria-hidden className="size-3.5 text-primary" />
          {point}
        </li>
      ))}
    </ul>
  </ContentHero>
);

/**
 * Sets the muted colour and small type that its children inherit, so parts that should stand out,
 * such as `Code`, set `text-foreground` themselves. The title is an h2, and headings inside, like
 * those of the endpoints, start at h3.
 */
const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <section className="flex flex-col gap-4 text-sm leading-relaxed text-muted-foreground">
    <h2 className="text-xl font-bold tracking-tight text-foreground">{title}</h2>
    {children}
  </section>
);

/**
 * For names within a sentence. It takes a single string, so text mixed with an expression has to
 * be joined in a template first. Long header names may break anywhere, which keeps them from
 * widening a narrow screen.
 */
const Code = ({ children }: { children: string }) => (
  <code className="rounded-sm bg-secondary px-1 py-0.5 font-mono text-xs wrap-anywhere text-foreground">
    {children}
  </code>
);

/**
 * For whole requests and answers. `whitespace-pre-wrap` keeps the line breaks and the indentation
 * of the JSON but wraps long lines, so a sample needs no sideways scrolling.
 */
const Sample = ({ children }: { children: string }) => (
  <pre className="rounded-lg border bg-card p-4 font-mono text-xs leading-relaxed wrap-anywhere whitespace-pre-wrap text-foreground">
    {children}
  </pre>
);

/**
 * Takes only the words of the link, as its target is fixed to `toKeys`.
 */
const KeysLink = ({ children }: { children: string }) => (
  <LocaleLink to={toKeys} className="brand-link font-medium">
    {children}
  </LocaleLink>
);
