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

/** Until the page's scripts run, only the button that sends the form can be pressed. */
const waiting = "[&_button:not([type=submit])]:pointer-events-none";

/**
 * The built page holds the two forms that most visitors come for. `auth-page.script.ts`, in the page's head, says which
 * of them is shown, or neither: for signed-in users, and for visitors who want another form.
 */
const builtForms = [
  { opensOn: null, className: `contents in-data-opens:hidden ${waiting}` },
  { opensOn: "register", className: `hidden in-data-[opens=register]:contents ${waiting}` },
];

/** Shows visitors the forms, and sends signed-in users on to the right page. */
export function AuthPage() {
  const { user, loading } = useAuth();
  const { replace } = useLocaleRouter();
  const { search, state } = useLocation();
  const wantedReturn = new URLSearchParams(search).get("returnTo");
  const [opensOn] = useState(() => openingMode(search, state));
  const isHydrated = useHydrated();
  const [isBuilt] = useState(!isHydrated);
  const [isVisitor, setIsVisitor] = useState(false);
  // Stays true once a visitor has signed in here, so that they keep seeing the busy form until the next page is there.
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
        // The key is that of the built form, so that the form stays with what was typed into it.
        <div key={form.opensOn ?? "login"} className={form.className}>
          <AuthCard opensOn={form.opensOn} />
        </div>
      ))}
    </>
  );
}
