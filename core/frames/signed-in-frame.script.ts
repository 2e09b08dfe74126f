import { hasExpired, storedSession } from "~/core/backend/session-store";
import { isRiskNoticeDismissed } from "~/core/chrome/risk-notice";
import { backendPublicKey, backendUrl } from "~/core/settings";

type EarlyRead = [address: string, prefer: string];

/**
 * The build fills these in. `reads` are the page's first reads. `further` are those that need the identifier of the
 * user's own provider, and follow once that is known. In their addresses, `somebody` stands for the user, and
 * `something` for the record in the page's address or for that provider.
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
    // Failures are left to the page itself, which reads again and shows what is wrong.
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

// The built page's styles show or hide parts of the frame by these.
const page = document.documentElement.dataset;
if (!session) page.visitor = "";
if (!isRiskNoticeDismissed()) page.riskNotice = "";
