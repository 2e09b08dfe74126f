import { useEffect } from "react";
import { useLocation } from "react-router";
import { useLocaleRouter } from "~/core/locale/navigation";

/** Turns the referral links that users share into the page that keeps the code. */
export function JoinReferralRedirect() {
  const code = new URLSearchParams(useLocation().search).get("ref") || "_";
  const { replace } = useLocaleRouter();

  useEffect(() => replace(`/join/${encodeURIComponent(code)}`), [code, replace]);

  return (
    <main className="flex min-h-[80vh] items-center justify-center">
      <p role="status" className="text-sm text-muted-foreground">
        Redirecting...
      </p>
    </main>
  );
}
