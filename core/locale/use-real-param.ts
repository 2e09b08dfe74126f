import { useLocation, useParams } from "react-router";
import { useHydrated } from "~/core/use-hydrated";

const placeholders = ["_", "_placeholder"];
const identifier = /^[A-Za-z0-9_\-.%]{1,200}$/;

const valid = (value: string | null | undefined, form: RegExp): string | undefined =>
  value && !placeholders.includes(value) && form.test(value) ? value : undefined;

/**
 * The identifier in the page's address. A page that was opened through its prebuilt placeholder finds it in the
 * query, from the second render on: the first one must draw what was prebuilt.
 */
export function useRealParam(name: string, form = identifier): string | undefined {
  const fromRoute = valid(useParams()[name], form);
  const { search } = useLocation();
  const isHydrated = useHydrated();
  if (fromRoute || !isHydrated) return fromRoute;
  return valid(new URLSearchParams(search).get("__realId"), form);
}
