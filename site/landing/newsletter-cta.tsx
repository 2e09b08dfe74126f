/*
 * Closes the page with a sign-up form for updates and links to further pages. Sending the form
 * runs an action that loads the subscribing code, passes it the typed address and keeps the answer
 * together with that address. The answer decides what is drawn: a success takes the place of the
 * form, while a failure leaves the form and adds a message below it. The subscription type is
 * imported as a type only, so it doesn't pull the module into the page.
 */
import { CircleCheck, Mail, Target } from "lucide-react";
import { useActionState } from "react";
import { useSafeTranslations } from "~/core/translation";
import { ButtonLink } from "~/site/content/button-link";
import { Button } from "~/ui/button";
import { ButtonRow } from "~/ui/button-row";
import { cn } from "~/ui/cn";
import { roomyFieldStyle } from "~/ui/field-style";
import { Input } from "~/ui/input";
import type { Subscription } from "./subscribe";

/** Fetched only when somebody sends an address, since it is larger than the page. */
const subscribe = (typed: string): Promise<Subscription> =>
  import("./subscribe").then(
    (file) => file.subscribe(typed),
    (error) => {
      // Reached only if the module itself can't be loaded, for example without a connection. As
      // the second argument of then, this handler doesn't cover the call to the loaded function,
      // which turns its own failures into an answer.
      console.error("[subscribe]", error);
      return { success: false, message: "Something went wrong. Please try again." };
    },
  );

/**
 * The address is kept with the answer because React resets a form's uncontrolled fields after its
 * action; the field gets it back as its default value.
 */
type Result = Subscription & { typed: string };

export function NewsletterCta() {
  const t = useSafeTranslations("landing");
  // An action also runs if the form was sent before this script came.
  const [result, submit, isPending] = useActionState(async (_last: Result | undefined, form: FormData) => {
    // The browser's own check is off, so an empty or malformed address arrives here too and is
    // judged by the subscribing code.
    const typed = String(form.get("email"));
    return { typed, ...(await subscribe(typed)) };
  }, undefined);
  // Undefined before the first attempt as well as after a success, so a message appears only for
  // an answer that reports a failure.
  const failure = result?.success === false ? result.message : undefined;
  // Field and button are disabled while an attempt runs, which keeps a second one from starting
  // meanwhile. The field refers to the message only when there is one, as the id would otherwise
  // point to nothing. A failure is an alert, which screen readers announce at once, while a
  // success is a status, which waits its turn.
  return (
    <section aria-labelledby="cta-heading" className="border-t bg-card">
      <div className="mx-auto flex max-w-3xl flex-col items-center px-4 py-16 text-center lg:py-24">
        <Target aria-hidden className="size-8 text-primary" />
        <h2 id="cta-heading" className="mt-6 text-2xl leading-snug font-bold tracking-tight text-balance sm:text-3xl">
          {t("cta.heading", {
            defaultValue:
              "Whether you're here to sharpen your edge or share your strategy, Vornacle gives you the tools to trade with confidence.",
          })}
        </h2>
        {result?.success ? (
          <p
            role="status"
            className="mt-8 flex min-h-11 items-center gap-2 rounded-sm border border-buy/30 bg-buy/10 px-4 text-sm font-medium text-buy"
          >
            <CircleCheck aria-hidden className="size-4" />
            {result.message}
          </p>
        ) : (
          <form
            aria-label="Subscribe to Vornacle updates"
            noValidate
            action={submit}
            className="mt-8 flex w-full max-w-md flex-col gap-2 sm:flex-row"
          >
            <div className="relative grow">
              <label htmlFor="cta-email" className="sr-only">
                Email address
              </label>
              <Mail aria-hidden className="absolute top-3.5 left-3 size-4 text-muted-foreground" />
              <Input
                id="cta-email"
                name="email"
                type="email"
                inputMode="email"
                autoComplete="email"
                required
                defaultValue={result?.typed}
                disabled={isPending}
                placeholder={t("cta.emailPlaceholder", { defaultValue: "Enter your email for updates" })}
                aria-invalid={failure ? true : undefined}
                aria-describedby={failure ? "cta-failure" : undefined}
                className={cn(roomyFieldStyle, "pl-9")}
              />
            </div>
            <Button type="submit" variant="secondary" size="xl" disabled={isPending} className="h-11">
              {isPending
                ? t("cta.subscribing", { defaultValue: "Subscribing..." })
                : t("cta.subscribe", { defaultValue: "Subscribe" })}
            </Button>
          </form>
        )}
        {failure && (
          <p id="cta-failure" role="alert" className="mt-2 text-sm font-medium text-sell">
            {failure}
          </p>
        )}
        <p className="mt-3 text-xs text-muted-foreground">
          {t("cta.notifyText", { defaultValue: "Get notified about new verified providers and platform updates." })}
        </p>
        <ButtonRow className="mt-10 justify-center">
          <ButtonLink to="/marketplace" isMain>
            {t("cta.exploreMarketplace", { defaultValue: "Explore the Marketplace" })}
          </ButtonLink>
          <ButtonLink to="/pricing">{t("cta.viewPricing", { defaultValue: "View Pricing" })}</ButtonLink>
          <ButtonLink to="/become-a-provider">
            {t("cta.applyProvider", { defaultValue: "Apply as a Provider" })}
          </ButtonLink>
        </ButtonRow>
      </div>
    </section>
  );
}
