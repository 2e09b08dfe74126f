/*
 * Stores the referral code from the address, shows a short waiting screen and then replaces it
 * with the sign-up form. The code is worked out during render, and a single effect both hands it
 * to `keepReferralCode` and starts the timer. The same value picks the status line and the badge,
 * so a visit without a code still moves on, only with other words.
 */
import { TrendingUp } from "lucide-react";
import { useEffect } from "react";
import { useParams } from "react-router";
import { LocaleLink } from "~/core/locale/locale-link";
import { useLocaleRouter } from "~/core/locale/navigation";
import { useRealParam } from "~/core/locale/use-real-param";
import { toRegister } from "~/core/session/open-to-register";
import { keepReferralCode } from "~/core/session/referral-code";
import { Badge } from "~/ui/badge";
import { Wordmark } from "~/ui/wordmark";

/**
 * Heights in pixels, as React adds the unit to a bare number. The position sets the delay: the
 * third bar starts 2 * 0.08 = 0.16 s after the first.
 */
const bars = [4, 14, 6, 10, 4];

/** Keeps the code of a referral link on the device and goes on to the form for a new account. */
export function JoinReferralPage() {
  const segment = useParams().code;
  // If `useRealParam` gives nothing, the raw segment counts, unless it is `_`, which the redirect
  // page writes for a missing or empty `ref`.
  const code = useRealParam("code") ?? (segment === "_" ? undefined : segment);
  const { replace } = useLocaleRouter();

  useEffect(() => {
    if (code) keepReferralCode(code);
    const timer = setTimeout(() => replace("/auth", toRegister), 1500);
    // Without this, a visitor who leaves within the 1.5 seconds would still be pulled to the
    // sign-up form.
    return () => clearTimeout(timer);
  }, [code, replace]);

  return (
    <main className="flex min-h-dvh flex-col items-center justify-center gap-5 p-4 text-center">
      <div className="flex size-16 items-center justify-center rounded-lg border border-primary/30 brand-tint shadow-[0_0_48px_hsl(var(--primary)/0.25)]">
        <TrendingUp aria-hidden className="size-8" />
      </div>
      <h1>
        <Wordmark className="text-3xl" />
      </h1>
      <p role="status" className="text-sm text-muted-foreground">
        {code ? "Applying referral code..." : "Redirecting you to sign up..."}
      </p>
      <div role="progressbar" aria-label="Redirecting" className="flex h-4 items-center gap-1">
        {bars.map((height, at) => (
          <span
            // biome-ignore lint/suspicious/noArrayIndexKey: the bars never change
            key={at}
            className="w-1 animate-[vornacle-inline-pulse-anim_1.4s_ease-in-out_infinite] rounded-full bg-primary"
            style={{ height, animationDelay: `${at * 0.08}s` }}
          />
        ))}
      </div>
      {code && (
        <Badge variant="buy" className="max-w-full truncate">
          Referral: {code}
        </Badge>
      )}
      <noscript>
        Please{" "}
        <LocaleLink to="/auth" className="brand-link">
          continue to sign up
        </LocaleLink>
        .
      </noscript>
    </main>
  );
}
