import { hasExpired, storedSession } from "~/core/backend/session-store";
import { keepReturnPath } from "~/core/session/return-path";
import { backendPublicKey, backendUrl } from "~/core/settings";
import { openingMode, openingPlace } from "./opening-place";
import { pageAfterSignIn } from "./page-after-sign-in";

const session = storedSession();
const { mode, view } = openingPlace(openingMode(location.search, history.state?.usr));
const page = document.documentElement.dataset;
if (session || mode === "phone" || view !== "form") page.opens = "later";
else if (mode === "register") page.opens = mode;

/** Sends a signed-in user on before the page's scripts are there. If they come first, the page does it. */
async function sendOn(userId: string, token: string): Promise<void> {
  const address = `${backendUrl}/rest/v1/user_roles?select=role&user_id=eq.${userId}&limit=1`;
  const answer = await fetch(address, { headers: { apikey: backendPublicKey, authorization: `Bearer ${token}` } });
  const roles = answer.ok && (await answer.json());
  if (!roles || page.opens !== "later" || storedSession() !== session) return;
  keepReturnPath(new URLSearchParams(location.search).get("returnTo"));
  const next = new URL(pageAfterSignIn(roles), location.origin);
  // In the phone shell addresses have to name their file. This page's own address tells whether that is so.
  next.pathname = next.pathname.replace(/\/?$/, location.pathname.endsWith(".html") ? "/index.html" : "/");
  location.replace(next);
}

if (session && !hasExpired()) sendOn(session.user.id, session.access_token).catch(() => {});
