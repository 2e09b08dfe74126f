/*
 * Reads the user's platform features and picks one of four views: a loading form, the booking
 * page, an error panel with a retry, or the Elite offer. The booking page sets two parts side by
 * side, a way to book and the list of topics. The way to book depends on a setting: with a
 * scheduler URL the calendar is embedded, without one the user is asked to write an email. Nothing
 * is stored here, and a booking made in the embedded calendar isn't reported back to this code.
 */
import { CalendarCheck, Check, Mail } from "lucide-react";
import { useId } from "react";
import { usePlatformFeatures } from "~/core/entitlements/use-platform-features";
import { LoadingForm } from "~/core/late-form";
import { mailTo } from "~/core/mail-to";
import { eliteOnboardingUrl, eliteSupportEmail } from "~/core/settings";
import { buttonVariants } from "~/ui/button";
import { Card, CardContent } from "~/ui/card";
import { ErrorPanel } from "~/ui/error-panel";
import { Page } from "~/ui/page";
import { EliteOffer } from "../elite-offer";

/**
 * The topics appear in this order. The ids serve as React keys, so titles and texts can be
 * reworded freely as long as the ids stay unique.
 */
const agenda = [
  {
    id: "goals",
    title: "Your trading goals",
    text: "What kind of returns, timeframes, and risk appetite fit your situation.",
  },
  {
    id: "providers",
    title: "Provider selection",
    text: "Which verified providers on Vornacle match your style and portfolio.",
  },
  {
    id: "risk-setup",
    title: "Risk control setup",
    text: "Configure position sizing, max drawdown, and exposure limits in the Risk Control panel.",
  },
  {
    id: "alerts",
    title: "Custom alerts & webhooks",
    text: "Wire up Vornacle to your existing bot, Discord, or Slack via webhooks.",
  },
  {
    id: "api",
    title: "API access walkthrough",
    text: "Generate your first API key and test a read call against `public-api`.",
  },
];

/** Where an Elite member books the call that comes with the membership. */
export function OnboardingCallPage() {
  // `refetch` is handed to the error panel, so a retry repeats this same read and the branches
  // below are chosen anew.
  const { features, isLoading, error, refetch } = usePlatformFeatures();
  // Has to come before the feature check: a member whose features are still being read would
  // otherwise be shown the offer for a plan they already have.
  if (isLoading) return <LoadingForm label="Loading onboarding call" />;
  // Asked before `error`, so a membership that is known keeps the booking page even if an error is
  // reported too. The error only decides what somebody without the feature sees: a failed check
  // must not look like a missing membership.
  if (features.hasOnboardingCall) return <Booking />;
  return (
    <div className="p-3 py-10 sm:p-4 sm:py-14">
      {error ? (
        <ErrorPanel title="Couldn't check your membership" error={error} onRetry={refetch} />
      ) : (
        <EliteOffer
          heading="h1"
          title="Elite onboarding call"
          text="A 1:1 setup session with our team. Included on the Elite plan — we walk you through provider selection, risk controls, custom alerts, and API access."
        />
      )}
    </div>
  );
}

/**
 * An empty or unset scheduler URL leads to the email card, so one of the two is shown in each
 * case. From the `lg` width on, the agenda takes 320px and the first column the rest; its minimum
 * of 0 lets it shrink below the width of its content.
 */
const Booking = () => (
  <Page
    title="Book your onboarding call"
    description="30-minute 1:1 with the Vornacle team. Included with your Elite plan."
    icon={CalendarCheck}
  >
    <div className="grid items-start gap-4 lg:grid-cols-[minmax(0,1fr)_320px]">
      {eliteOnboardingUrl ? <Scheduler /> : <BookByEmail />}
      <Agenda />
    </div>
  </Page>
);

/**
 * Rendered only when the URL is set. A frame doesn't grow with the page inside it, hence the fixed
 * height, and `lazy` puts off loading until the frame comes near the viewport.
 */
const Scheduler = () => (
  <Card className="overflow-hidden">
    <iframe
      src={eliteOnboardingUrl}
      title="Schedule your Elite onboarding call"
      loading="lazy"
      className="block h-180 w-full border-0"
    />
  </Card>
);

/**
 * The address may be missing too: the button then reads "Write to us" instead of "Email" and the
 * address. A long address is cut off inside the button rather than widening the card on a small
 * screen.
 */
const BookByEmail = () => (
  <Card>
    <CardContent className="flex flex-col items-center px-4 py-10 text-center sm:px-8">
      <span aria-hidden className="flex size-10 items-center justify-center rounded-full brand-tint">
        <Mail className="size-4.5" />
      </span>
      <h2 className="mt-4 text-sm font-semibold text-foreground">Book by email</h2>
      <p className="mt-1 max-w-md text-xs leading-relaxed text-balance text-muted-foreground">
        Our scheduler is being set up. In the meantime, email us with three time windows that work for you and we'll
        confirm within one business day.
      </p>
      <a
        href={mailTo(eliteSupportEmail, "Elite onboarding call request")}
        className={buttonVariants({ size: "xl", className: "mt-5 max-w-full max-sm:h-11" })}
      >
        <span className="truncate">{eliteSupportEmail ? `Email ${eliteSupportEmail}` : "Write to us"}</span>
      </a>
    </CardContent>
  </Card>
);

function Agenda() {
  // Ties the `aside` to its visible heading, which gives the landmark a name. A generated id can't
  // clash with another one on the page.
  const heading = useId();
  return (
    <aside aria-labelledby={heading} className="rounded-lg border bg-card p-4 sm:p-5">
      <h2 id={heading} className="text-sm font-semibold text-foreground">
        What we'll cover
      </h2>
      <ul className="mt-4 flex flex-col gap-4">
        {agenda.map(({ id, title, text }) => (
          <li key={id} className="flex gap-2.5">
            <Check aria-hidden className="mt-0.5 size-3.5 shrink-0 text-primary" />
            <div className="min-w-0">
              <h3 className="text-xs font-semibold text-foreground">{title}</h3>
              <p className="mt-0.5 text-xs leading-relaxed text-muted-foreground">{text}</p>
            </div>
          </li>
        ))}
      </ul>
      <p className="mt-5 border-t pt-4 text-xs leading-relaxed text-muted-foreground">
        Need something more specific? Mention it in the booking notes and we'll tailor the session.
      </p>
    </aside>
  );
}
