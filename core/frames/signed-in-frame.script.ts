import { hasExpired, storedSession } from "~/core/backend/session-store";
import { isRiskNoticeDismissed } from "~/core/chrome/risk-notice";
import { backendPublicKey, backendUrl } from "~/core/settings";

/** What the page reads first, with these two in the place of the user and of the record in the page's address. */
declare const addresses: string[];
declare const somebody: string;
declare const something: string;

const session = storedSession();
if (session && !hasExpired()) {
  const token = session.access_token;
  const headers = { apikey: backendPublicKey, authorization: `Bearer ${token}` };
  const [record = something] = location.href.match(/[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}/i) ?? [];
  const answers = addresses.map((address) => {
    const own = backendUrl + address.replaceAll(somebody, session.user.id).replaceAll(something, record);
    // The page itself asks again, and says what is wrong.
    return [own, fetch(own, { headers }).catch(() => null)] as const;
  });
  window.earlyReads = { token, answers: new Map(answers) };
}

// What the built frame shows of itself.
const page = document.documentElement.dataset;
if (!session) page.visitor = "";
if (!isRiskNoticeDismissed()) page.riskNotice = "";
