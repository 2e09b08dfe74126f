import { type ComponentType, useEffect, useState } from "react";
import { readStored } from "~/core/storage";

export const decisionKey = "vn_cookie_consent";
const pause = 400;

/** Asks once per device which cookies may be set. Who has answered never loads the question again. */
export function CookieConsentBanner() {
  const [Card, setCard] = useState<ComponentType<{ onDecided: () => void }> | null>(null);

  useEffect(() => {
    if (readStored(decisionKey)) return;
    let mounted = true;
    const timer = setTimeout(async () => {
      const loaded = await import("./cookie-consent-card").catch(() => null);
      if (mounted && loaded) setCard(() => loaded.CookieConsentCard);
    }, pause);
    return () => {
      mounted = false;
      clearTimeout(timer);
    };
  }, []);

  return Card && <Card onDecided={() => setCard(null)} />;
}
