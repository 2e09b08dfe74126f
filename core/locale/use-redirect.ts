import { useEffect } from "react";
import { useLocaleRouter } from "./navigation";

/** Puts another page in the place of this one as soon as it is known where to go. */
export function useRedirect(to: string | null | false): void {
  const { replace } = useLocaleRouter();
  useEffect(() => {
    if (to) replace(to);
  }, [to, replace]);
}
