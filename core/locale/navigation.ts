import { useMemo } from "react";
import { useLocation, useNavigate } from "react-router";
import { useLocale } from "use-intl/react";
import { cleanPath, withLocale } from "./routing";

interface LocaleRouter {
  push: (path: string) => void;
  /** `state` goes along without standing in the address. */
  replace: (path: string, state?: unknown) => void;
}

/** Moves inside the site; paths are written without a locale. */
export function useLocaleRouter(): LocaleRouter {
  const navigate = useNavigate();
  const locale = useLocale();
  return useMemo(
    () => ({
      push: (path) => void navigate(withLocale(path, locale)),
      replace: (path, state) => void navigate(withLocale(path, locale), { replace: true, state }),
    }),
    [navigate, locale],
  );
}

/** The current path in the form in which paths are compared. */
export const useLocalePathname = (): string => cleanPath(useLocation().pathname);
