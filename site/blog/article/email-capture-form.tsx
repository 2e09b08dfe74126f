/*
 * Shows a short offer with an email field, and a confirmation in its place once the sign-up is
 * done. The variant picks the wording and whether the form draws its own card, while useSignUp
 * holds the address and the busy and done states. After a success the caller is told first, and
 * two seconds later the reader is led on to the start page.
 */
import { CircleCheck, type LucideIcon, Mail, TrendingUp } from "lucide-react";
import { useLocaleRouter } from "~/core/locale/navigation";
import { useSignUp } from "~/site/newsletter/use-sign-up";
import { cn } from "~/ui/cn";
import { roomyFieldStyle } from "~/ui/field-style";
import { Input } from "~/ui/input";
import { SubmitButton } from "~/ui/submit-button";

export type EmailCaptureVariant = "inline-mid" | "inline-end" | "popup";

/**
 * The Record type makes the compiler ask for texts here as soon as a variant is added to the
 * union.
 */
const texts: Record<EmailCaptureVariant, { icon: LucideIcon; title: string; text: string; button: string }> = {
  "inline-mid": {
    icon: TrendingUp,
    title: "Get Structured Trading Insights",
    text: "Join traders who use execution-based frameworks instead of guessing.",
    button: "Get Free Trading Framework",
  },
  "inline-end": {
    icon: Mail,
    title: "Improve Your Trading Execution",
    text: "Get a free structured trading checklist and weekly execution tips from real traders. The tips come soon.",
    button: "Join Vornacle Insights",
  },
  popup: {
    icon: Mail,
    title: "Before You Go — Free Trading Checklist",
    text: "Most traders fail because they lack structure. Get our execution-based trading checklist.",
    button: "Get Free Checklist",
  },
};

interface EmailCaptureFormProps {
  /** Where on the blog the address was left. */
  source: string;
  variant?: EmailCaptureVariant;
  /**
   * Runs right after a sign-up succeeds, before the redirect. The popup's dialog closes itself
   * with it.
   */
  onSuccess?: () => void;
}

/** Collects addresses for the newsletter. */
export function EmailCaptureForm({ source, variant = "inline-end", onSuccess }: EmailCaptureFormProps) {
  const { push } = useLocaleRouter();
  // The prefix marks where the address came from: a source of "risk" is passed on as "blog:risk".
  // The timer is deliberately not tied to the component's life, so clearing it on unmount would
  // cost popup readers their redirect.
  const { email, setEmail, isBusy, isDone, submit } = useSignUp(`blog:${source}`, () => {
    onSuccess?.();
    // Leads on even if the form has gone by then, since a popup closes at once.
    setTimeout(() => push("/get-started"), 2000);
  });
  const { icon: Icon, title, text, button } = texts[variant];

  // The card's border, margin and padding are for forms within the text, as the popup already sits
  // in a padded dialog. With noValidate the browser doesn't check the address itself, so submit
  // also runs for an empty or malformed one.
  return (
    <div
      className={cn(
        "flex flex-col items-center text-center",
        variant !== "popup" && "my-8 rounded-lg border bg-card p-6 last:mb-0 sm:p-8",
      )}
    >
      {isDone ? (
        <div role="status">
          <CircleCheck aria-hidden className="mx-auto size-8 text-success" />
          <p className="mt-3 text-base font-semibold text-foreground">You're in!</p>
          <p className="mt-1 text-sm text-muted-foreground">Redirecting you to get started...</p>
        </div>
      ) : (
        <>
          <Icon aria-hidden className="size-6 text-primary" />
          <p className="mt-3 text-base font-semibold text-balance text-foreground">{title}</p>
          <p className="mt-1 max-w-lg text-sm text-pretty text-muted-foreground">{text}</p>
          <form noValidate onSubmit={submit} className="mt-4 flex w-full max-w-lg flex-col gap-2 sm:flex-row">
            <Input
              type="email"
              autoComplete="email"
              aria-label="Email address"
              placeholder="you@example.com"
              value={email}
              onChange={(event) => setEmail(event.target.value)}
              className={cn(roomyFieldStyle, "sm:flex-1")}
            />
            <SubmitButton isBusy={isBusy} size="xl" className="h-11">
              {button}
            </SubmitButton>
          </form>
        </>
      )}
    </div>
  );
}
