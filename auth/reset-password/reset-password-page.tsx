/*
 * Walks a visitor through four screens: checking, refused, the form and success. `useRecovery`
 * settles the first three by whether a session turns up, and the form's `onSaved` brings the last
 * one. Success then starts a timer that replaces the page with the sign-in page.
 */
import { Check, LoaderCircle, Lock } from "lucide-react";
import { useEffect, useState } from "react";
import { LocaleLink } from "~/core/locale/locale-link";
import { useLocaleRouter } from "~/core/locale/navigation";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { OutcomePanel } from "../outcome-panel";
import { NewPasswordForm } from "./new-password-form";
import { useRecovery } from "./use-recovery";

/** Where the link of a password mail ends: the visitor chooses a new password. */
export function ResetPasswordPage() {
  const recovery = useRecovery();
  // Held here and not in the form, because the form disappears as soon as the success panel takes
  // its place.
  const [isUpdated, setIsUpdated] = useState(false);
  const { replace } = useLocaleRouter();

  useEffect(() => {
    // The effect also runs on the first render, when nothing has been saved and no timer may
    // start.
    if (!isUpdated) return;
    // The sign-in page leads on to the right place, which for new users is the wizard.
    const timer = setTimeout(() => replace("/auth"), 2000);
    return () => clearTimeout(timer);
  }, [isUpdated, replace]);

  // Has to come before the checks of `recovery`. That value is still "ready" after saving, so the
  // form would otherwise stay on screen.
  if (isUpdated) {
    return (
      <OutcomePanel
        icon={Check}
        tone="success"
        title="Password Updated!"
        text="Your password has been successfully updated. Redirecting you to the dashboard..."
      >
        <LoaderCircle aria-hidden className="mt-2 size-4 animate-spin text-muted-foreground" />
      </OutcomePanel>
    );
  }
  if (recovery === "checking") {
    return (
      <div role="status" className="flex flex-col items-center gap-3 text-sm text-muted-foreground">
        <LoaderCircle aria-hidden className="size-6 animate-spin text-primary" />
        Verifying reset link...
      </div>
    );
  }
  // This panel can give way to the form: a session that arrives after 1.5 seconds, half a second
  // past the limit in `useRecovery`, turns the state to "ready".
  if (recovery === "refused") {
    return (
      <OutcomePanel
        icon={Lock}
        tone="destructive"
        title="Invalid Reset Link"
        text="This password reset link is invalid or has expired. Please request a new one."
      >
        <Button asChild size="xl" className="mt-4 h-11 w-full font-semibold">
          <LocaleLink to="/auth">Back to Login</LocaleLink>
        </Button>
      </OutcomePanel>
    );
  }
  return (
    <Card className="w-full max-w-md p-5 shadow-xl shadow-black/5 sm:p-8">
      <h1 className="text-center text-2xl font-bold tracking-tight">Reset Your Password</h1>
      <p className="mt-1.5 mb-6 text-center text-sm text-muted-foreground">Enter your new password below.</p>
      <NewPasswordForm onSaved={() => setIsUpdated(true)} />
    </Card>
  );
}
