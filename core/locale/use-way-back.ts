import { useNavigate } from "react-router";
import { useLocaleRouter } from "./navigation";

/** Older browsers only know how many pages a tab has shown, not where among them it stands. */
const hasPageBefore = () => window.navigation?.canGoBack ?? window.history.length > 1;

/** Leads to the page before, or to the given one: a link that opened a tab of its own has nothing before it. */
export function useWayBack(otherwise = "/"): () => void {
  const navigate = useNavigate();
  const { push } = useLocaleRouter();
  return () => (hasPageBefore() ? void navigate(-1) : push(otherwise));
}
