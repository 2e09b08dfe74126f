/*
 * Finds out which provider the address means and shows their profile, or else a loader, a failure
 * or a notice that there is none. The record and the code that draws it are fetched side by side,
 * and two nested views wait for them: the outer for the record, the inner for the component. The
 * figures are requested here too, before anything that shows them exists.
 */
import { useQuery } from "@tanstack/react-query";
import { ArrowLeft, UserX } from "lucide-react";
import { PublicNotice } from "~/core/chrome/public-notice";
import { late, useLate } from "~/core/late";
import { LocaleLink } from "~/core/locale/locale-link";
import { useRealParam } from "~/core/locale/use-real-param";
import { useSafeTranslations } from "~/core/translation";
import { useHydrated } from "~/core/use-hydrated";
import { BrandLoader } from "~/ui/brand-loader";
import { Button } from "~/ui/button";
import { ErrorPanel } from "~/ui/error-panel";
import { QueryView } from "~/ui/query-view";
import { providerActivity, publicProvider, signalCounts } from "./public-reads";

/** Fetched while the provider is being read. */
const view = late(() => import("./public-provider").then((file) => file.PublicProvider));

/** A provider as everybody sees them: made to be shared, and open to search engines. */
export function PublicProviderPage() {
  const id = useRealParam("id");
  // Without an id the page says "not found" only after hydration; until then the loader stands in,
  // as the id may not be known yet.
  const isHydrated = useHydrated();
  const provider = useQuery(publicProvider(id));
  const profile = useLate(view);
  // Read at the same time as the provider, so that the figures come sooner.
  useQuery(signalCounts(id));
  // The result isn't used here. `ProviderActivityChart` asks for the same query and, given the
  // same id, shares its cache entry. Should this read fail, the page itself is not affected.
  useQuery(providerActivity(id));
  // Each view gets the retry of its own query, so trying again repeats just the part that failed:
  // reading the record or loading the component.
  return (
    <QueryView
      query={provider}
      loading={id || !isHydrated ? <Loading /> : <NotFound />}
      empty={<NotFound />}
      failed={<Failed onRetry={provider.refetch} />}
    >
      {(found) => (
        <QueryView query={profile} loading={<Loading />} failed={<Failed onRetry={profile.refetch} />}>
          {/* The key makes the next provider start at the first tab. */}
          {(PublicProvider) => <PublicProvider key={found.id} provider={found} />}
        </QueryView>
      )}
    </QueryView>
  );
}

/**
 * Serves both waits, for the record and for the component, so nothing changes on screen between
 * them. The hidden heading gives the page a title while the provider's name is still unknown.
 */
function Loading() {
  const t = useSafeTranslations("publicProvider");
  return (
    <main className="flex min-h-dvh flex-col items-center justify-center">
      <h1 className="sr-only">Provider Profile</h1>
      <BrandLoader size="lg" text={t("loading", { defaultValue: "Loading provider profile..." })} />
    </main>
  );
}

/**
 * `onRetry` may return anything, so a `refetch` that gives a promise can be passed as it is. The
 * link to the marketplace offers a way on when trying again doesn't help.
 */
function Failed({ onRetry }: { onRetry: () => unknown }) {
  const t = useSafeTranslations("publicProvider");
  return (
    <main className="mx-auto flex min-h-dvh max-w-md flex-col items-center justify-center gap-3 p-4 pb-(--mobile-nav-height)">
      <h1 className="sr-only">Provider Profile</h1>
      <ErrorPanel
        title={t("error.title", { defaultValue: "Couldn't load provider" })}
        description={t("error.body", {
          defaultValue: "Something went wrong fetching this profile. Check your connection and try again.",
        })}
        onRetry={onRetry}
        className="w-full"
      />
      <Button asChild variant="ghost" size="sm">
        <LocaleLink to="/marketplace">
          <ArrowLeft aria-hidden />
          {t("error.browse", { defaultValue: "Back to marketplace" })}
        </LocaleLink>
      </Button>
    </main>
  );
}

/**
 * Covers an address without an id as well as one for which no provider was found. Unlike `Failed`
 * it offers no retry, only the way to other providers.
 */
function NotFound() {
  const t = useSafeTranslations("publicProvider");
  return (
    <PublicNotice
      icon={UserX}
      title={t("notFound.title", { defaultValue: "Provider not found" })}
      text={t("notFound.body", { defaultValue: "This profile is no longer available." })}
    >
      <Button asChild size="sm">
        <LocaleLink to="/marketplace">{t("notFound.browseProviders", { defaultValue: "Browse Providers" })}</LocaleLink>
      </Button>
    </PublicNotice>
  );
}
