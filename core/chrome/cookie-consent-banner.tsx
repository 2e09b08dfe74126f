import { useEffect, useState } from "react";
import { late, useLate } from "../late";
import { readStored } from "../storage";

export const decisionKey = "vn_cookie_consent";
const pause = 400;

const consentCard = late(() => import("./cookie-consent-card").then(({ CookieConsentCard }) => CookieConsentCard));

/** Asks once per device which cookies may be set. Who has answered never loads the question again. */
export function CookieConsentBanner() {
  const [isDue, setDue] = useState(false);
  const { data: Card } = useLate(consentCard, isDue);

  useEffect(() => {
    if (readStored(decisionKey)) return;
    const timer = setTimeout(() => setDue(true), pause);
    return () => clearTimeout(timer);
  }, []);

  return isDue && Card && <Card onDecided={() => setDue(false)} />;
}
