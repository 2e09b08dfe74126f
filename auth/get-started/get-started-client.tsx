import { LoaderCircle } from "lucide-react";
import { useEffect } from "react";
import { useLocaleRouter } from "~/core/locale/navigation";
import { toRegister } from "~/core/session/open-to-register";
import { useVisitor } from "~/core/session/use-visitor";

/** Sends users to the first-run wizard and everybody else to the form for a new account. */
export function GetStartedClient() {
  const visitor = useVisitor();
  const { replace } = useLocaleRouter();

  useEffect(() => {
    if (visitor) replace("/onboarding");
    else if (visitor === null) replace("/auth", toRegister);
  }, [visitor, replace]);

  return (
    <div role="status" className="flex flex-col items-center gap-3 text-sm text-muted-foreground">
      <LoaderCircle aria-hidden className="size-5 animate-spin text-primary" />
      Taking you to sign in…
    </div>
  );
}
