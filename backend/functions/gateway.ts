/*
 * Routes a request to the handler whose name is the first path segment after `/functions/v1/`. The
 * request, the backend and the parsed URL are handed over unchanged, and the handler's answer or
 * refusal goes back as it is. Neither method nor caller is checked here, so a handler that needs a
 * session or a certain method has to ask for it itself.
 */
import type { Handler } from "../server/backend";
import { Refusal } from "../server/http";
import { appealBan } from "./appeal-ban";
import { deleteUserAccount } from "./delete-user-account";
import { eaDownloadInstaller } from "./ea-download-installer";
import { eaGenerateApiKey } from "./ea-generate-api-key";
import { generateSignalAnalysis } from "./generate-signal-analysis";
import { getCryptoWallets } from "./get-crypto-wallets";
import { handleEmailUnsubscribe } from "./handle-email-unsubscribe";
import { liveChat } from "./live-chat";
import { notifyNewSignup } from "./notify-new-signup";
import { notifySignalModification } from "./notify-signal-modification";
import { processReferral } from "./process-referral";
import { publicApi } from "./public-api/public-api";
import { pushSubscribe } from "./push-subscribe";
import { sendPasswordReset } from "./send-password-reset";
import { sendSubscriptionEmail } from "./send-subscription-email";
import { sendTransactionalEmail } from "./send-transactional-email";
import { sendWeeklyPerformanceEmail } from "./send-weekly-performance-email";
import { supportTransfer } from "./support-transfer";
import { testIntegration } from "./test-integration";
import { validateMyfxbook } from "./validate-myfxbook";
import { verifyCryptoPayment } from "./verify-crypto-payment";

/**
 * The keys are the names clients call, as in `functions.invoke("live-chat")`, so changing one
 * breaks its callers. A Map knows only these entries, whereas a plain object would also answer to
 * inherited names such as `constructor`.
 */
const known = new Map<string, Handler>([
  ["push-subscribe", pushSubscribe],
  ["notify-new-signup", notifyNewSignup],
  ["send-transactional-email", sendTransactionalEmail],
  ["process-referral", processReferral],
  ["send-password-reset", sendPasswordReset],
  ["generate-signal-analysis", generateSignalAnalysis],
  ["notify-signal-modification", notifySignalModification],
  ["validate-myfxbook", validateMyfxbook],
  ["ea-generate-api-key", eaGenerateApiKey],
  ["ea-download-installer", eaDownloadInstaller],
  ["send-weekly-performance-email", sendWeeklyPerformanceEmail],
  ["delete-user-account", deleteUserAccount],
  ["public-api", publicApi],
  ["get-crypto-wallets", getCryptoWallets],
  ["verify-crypto-payment", verifyCryptoPayment],
  ["live-chat", liveChat],
  ["support-transfer", supportTransfer],
  ["handle-email-unsubscribe", handleEmailUnsubscribe],
  ["test-integration", testIntegration],
  ["send-subscription-email", sendSubscriptionEmail],
  ["appeal-ban", appealBan],
]);

/** Everything below `/functions/v1/`. A function may have addresses of its own below its name. */
export const functions: Handler = async (request, backend, url) => {
  // For `/functions/v1/public-api/signals/7` the name is `public-api`, and the handler finds the
  // rest in `url`. The prefix is cut by its length without being compared, so the caller must send
  // only matching paths here.
  const [name = ""] = url.pathname.slice("/functions/v1/".length).split("/");
  const answer = known.get(name);
  if (!answer) throw new Refusal(404, "Unknown function");
  return answer(request, backend, url);
};
