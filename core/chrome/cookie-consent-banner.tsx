import { useEffect, useState } from "react";
import { late, useLate } from "../late";
import { hasCookieDecision } from "./cookie-decision";

const pause = 400;

const consentCard = late(() => import("./cookie-consent-card").then(({ CookieConsentCard }) => CookieConsentCard));

/** Asks once per device which cookies may be set. Who has answered never loads the question again. */
export function CookieConsentBanner() {
  const [isDue, setDue] = useState(false);
  const { data: Card } = useLate(consentCard, isDue);

  useEffect(() => {
    if (hasCookieDecision()) return;
    const timer = setTimeout(() => setDue(true), pause);
    return () => clearTimeout(timer);
  }, []);

  return isDue && Card && <Card onDecided={() => setDue(false)} />;
}
