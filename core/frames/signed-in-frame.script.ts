import { hasExpired, storedSession } from "~/core/backend/session-store";
import { isRiskNoticeDismissed } from "~/core/chrome/risk-notice";
import { backendPublicKey, backendUrl } from "~/core/settings";

type EarlyRead = [address: string, prefer: string];

/**
 * What the page reads first, and what follows as soon as the user's own provider is known, with these two in the place of
 * the user and of the record in the page's address, or of that provider.
 */
declare const reads: EarlyRead[];
declare const further: EarlyRead[];
declare const somebody: string;
declare const something: string;

const session = storedSession();
if (session && !hasExpired()) {
  const token = session.access_token;
  const headers = { apikey: backendPublicKey, authorization: `Bearer ${token}` };
  const [record = something] = location.href.match(/[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}/i) ?? [];
  const answers = new Map<string, Promise<Response | null>>();
  window.earlyReads = { token, answers };
  const read = ([address, prefer]: EarlyRead, about: string) => {
    const own = backendUrl + address.replaceAll(somebody, session.user.id).replaceAll(something, about);
    // The page itself asks again, and says what is wrong.
    const answer = fetch(own, { headers: prefer ? { ...headers, prefer } : headers }).catch(() => null);
    answers.set(own + prefer, answer);
    return answer;
  };
  const readFurther = async (answer: Promise<Response | null>) => {
    const [provider] = (await (await answer)?.clone().json()) ?? [];
    if (provider) for (const next of further) void read(next, provider.id);
  };
  for (const first of reads) {
    const answer = read(first, record);
    if (further.length > 0 && first[0].startsWith("/rest/v1/providers?")) readFurther(answer).catch(() => {});
  }
}

// What the built frame shows of itself.
const page = document.documentElement.dataset;
if (!session) page.visitor = "";
if (!isRiskNoticeDismissed()) page.riskNotice = "";
