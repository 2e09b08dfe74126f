import { useEffect } from "react";
import { FullWindow } from "~/core/chrome/full-window";
import { motionFeatures } from "~/core/late-motion";
import { useLocaleRouter } from "~/core/locale/navigation";
import { useRedirect } from "~/core/locale/use-redirect";
import { useAuth } from "~/core/session/use-auth";
import { useRole } from "~/core/session/use-role";
import { useOwnProvider } from "~/provider/use-own-provider";
import { PageSpinner } from "~/ui/page-spinner";
import { ProviderApplicationWizard } from "./provider-application-wizard";

/** Where a user applies to publish signals. */
export function BecomeAProviderPage() {
  const { user } = useAuth();
  const { loading, isProvider } = useRole();
  const { data: provider, isPending } = useOwnProvider();
  const { push } = useLocaleRouter();
  // Somebody who chose the provider's view when signing up holds that role here, but has yet to apply.
  const isDone = !loading && isProvider && Boolean(provider);
  const isKnown = !loading && !(isProvider && isPending);
  useRedirect(isDone && "/dashboard");
  // Fetches the animations in advance, since already the first slide moves.
  useEffect(motionFeatures.fetch, []);

  if (!user) return null;
  return (
    <FullWindow>
      {isKnown && !isDone ? (
        <ProviderApplicationWizard
          key={user.id}
          user={user}
          onComplete={() => push("/my-application")}
          onCancel={() => push("/")}
        />
      ) : (
        <PageSpinner />
      )}
    </FullWindow>
  );
}
