import { LoaderCircle } from "lucide-react";
import { useEffect } from "react";
import { useLocaleRouter } from "~/core/locale/navigation";
import { useVisitor } from "~/core/session/use-visitor";

/** Sends users to the first-run wizard and everybody else to the sign-in page. */
export function GetStartedClient() {
  const visitor = useVisitor();
  const { replace } = useLocaleRouter();

  useEffect(() => {
    if (visitor !== undefined) replace(visitor ? "/onboarding" : "/auth");
  }, [visitor, replace]);

  return (
    <div role="status" className="flex flex-col items-center gap-3 text-sm text-muted-foreground">
      <LoaderCircle aria-hidden className="size-5 animate-spin text-primary" />
      Taking you to sign in…
    </div>
  );
}
