import { useEffect, useState } from "react";
import { readStored } from "../storage";
import { useOnDemand } from "../use-on-demand";

export const decisionKey = "vn_cookie_consent";
const pause = 400;

const loadCard = () => import("./cookie-consent-card").then(({ CookieConsentCard }) => CookieConsentCard);

/** Asks once per device which cookies may be set. Who has answered never loads the question again. */
export function CookieConsentBanner() {
  const [Card, fetchCard] = useOnDemand(loadCard);
  const [decided, setDecided] = useState(false);

  useEffect(() => {
    if (readStored(decisionKey)) return;
    const timer = setTimeout(fetchCard, pause);
    return () => clearTimeout(timer);
  }, [fetchCard]);

  return Card && !decided && <Card onDecided={() => setDecided(true)} />;
}
