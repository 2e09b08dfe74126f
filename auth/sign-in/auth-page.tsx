import { useEffect, useState } from "react";
import { useLocation } from "react-router";
import { useLocaleRouter } from "~/core/locale/navigation";
import { keepReturnPath } from "~/core/session/return-path";
import { useAuth } from "~/core/session/use-auth";
import { useHydrated } from "~/core/use-hydrated";
import { PageSpinner } from "~/ui/page-spinner";
import { AuthCard } from "./auth-card";
import { openingMode } from "./opening-place";
import { routeAfterSignIn } from "./route-after-sign-in";

/** All buttons but the one that sends the form wait for the page's scripts. */
const waiting = "[&_button:not([type=submit])]:pointer-events-none";

/**
 * The built page holds the two forms that most come for. `auth-page.script.ts` tells in its head which one is shown, or
 * that neither is: to somebody who is signed in, or wants another form.
 */
const builtForms = [
  { opensOn: null, className: `contents in-data-opens:hidden ${waiting}` },
  { opensOn: "register", className: `hidden in-data-[opens=register]:contents ${waiting}` },
];

/** Lets a visitor in, and sends whoever is signed in on to the right page. */
export function AuthPage() {
  const { user, loading } = useAuth();
  const { replace } = useLocaleRouter();
  const { search, state } = useLocation();
  const wantedReturn = new URLSearchParams(search).get("returnTo");
  const [opensOn] = useState(() => openingMode(search, state));
  const isHydrated = useHydrated();
  const [isBuilt] = useState(!isHydrated);
  const [isVisitor, setIsVisitor] = useState(false);
  // Whoever signs in here keeps seeing the busy form until the next page is there.
  if (!loading && !user && !isVisitor) setIsVisitor(true);
  const userId = user?.id;

  useEffect(() => void delete document.documentElement.dataset.opens, []);

  useEffect(() => keepReturnPath(wantedReturn), [wantedReturn]);

  useEffect(() => {
    if (!userId) return;
    let current = true;
    void routeAfterSignIn(userId).then((path) => {
      if (current) replace(path);
    });
    return () => {
      current = false;
    };
  }, [userId, replace]);

  const showsBuilt = isBuilt && loading;
  const forms = showsBuilt ? builtForms : isVisitor ? [{ opensOn, className: "contents" }] : [];
  return (
    <>
      {!isVisitor && (
        <div className={showsBuilt ? "hidden in-data-[opens=later]:contents" : "contents"}>
          <PageSpinner />
        </div>
      )}
      {forms.map((form) => (
        // What was typed into a built form stays in it.
        <div key={form.opensOn ?? "login"} className={form.className}>
          <AuthCard opensOn={form.opensOn} />
        </div>
      ))}
    </>
  );
}
