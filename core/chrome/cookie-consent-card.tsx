/*
 * Renders the cookie question and stores its answer on the device. One card switches between two
 * views, the question and the detailed form, and holds the choices for both. Each final button
 * ends in `decide`, which stores the answer first and then calls `onDecided`, so that the parent
 * can take the card away. Switching views stores nothing.
 */
import { Cookie, X } from "lucide-react";
import { type ReactNode, useId, useRef, useState } from "react";
import { LocaleLink } from "~/core/locale/locale-link";
import { Button } from "~/ui/button";
import { forget, store } from "../storage";
import { useSafeTranslations } from "../translation";
import { decisionKey, preferencesKey } from "./cookie-decision";
import { type CookiePreferences, CookiePreferencesForm } from "./cookie-preferences";

type Decision = "accepted" | "essential_only" | "custom";

/**
 * Writes the two keys that `mayCount` reads later. The detailed choices count only beside
 * "custom", so any other decision removes them and none from an earlier answer stay behind.
 */
function storeDecision(decision: Decision, preferences?: CookiePreferences): void {
  store(decisionKey, decision);
  if (preferences) store(preferencesKey, JSON.stringify(preferences));
  else forget(preferencesKey);
}

/**
 * Asks about cookies and, behind "Customize", lets people choose in detail. The card takes room below the page's
 * content, so that whatever it covers can be scrolled out from under it.
 */
export function CookieConsentCard({ onDecided }: { onDecided: () => void }) {
  const text = useSafeTranslations("cookies");
  // True while the question is shown, false while the detailed form is.
  const [asks, setAsks] = useState(true);
  // What the form shows at first: analytics ticked, marketing not. This is no consent yet; it is
  // stored only when the form is saved. Kept here and not in the form, the choices outlast a
  // switch back to the question, which unmounts the form.
  const [preferences, setPreferences] = useState<CookiePreferences>({ analytics: true, marketing: false });
  const card = useRef<HTMLDivElement>(null);
  // Prefix for the ids that tie the dialog to its title and text.
  const id = useId();

  const decide = (decision: Decision) => {
    // Only "custom" hands the choices on. Someone who ticks marketing, goes back and presses
    // "Essential Only" stores "essential_only" and no preferences.
    storeDecision(decision, decision === "custom" ? preferences : undefined);
    onDecided();
  };
  const turn = () => {
    setAsks(!asks);
    // The pressed button disappears with its view. Without this, the next press of Tab would start at the top of the
    // page.
    card.current?.focus({ preventScroll: true });
  };

  // `tabIndex={-1}` lets `turn` focus the card by code without making it a stop for Tab. The
  // description is referred to only while the question is shown, because the element with that id
  // doesn't exist in the other view.
  return (
    <div
      ref={card}
      role="dialog"
      data-cookie-question
      aria-labelledby={`${id}-title`}
      aria-describedby={asks ? `${id}-text` : undefined}
      tabIndex={-1}
      className="sticky bottom-(--gap) z-40 mx-2 mb-(--gap) [--gap:calc(var(--mobile-nav-height)+0.5rem)] rounded-lg border bg-popover p-4 text-popover-foreground shadow-xl shadow-black/25 outline-hidden md:mr-4 md:ml-auto md:w-100 md:[--gap:1rem]"
    >
      <div className="flex items-start gap-2">
        <Cookie aria-hidden className="mt-px size-4 shrink-0 text-primary" />
        <h2 id={`${id}-title`} className="flex-1 text-sm font-semibold">
          {asks
            ? text("title", { defaultValue: "We use cookies" })
            : text("preferencesTitle", { defaultValue: "Cookie Preferences" })}
        </h2>
        {asks ? (
          <CloseButton
            label={text("reject", { defaultValue: "Reject non-essential cookies" })}
            onClick={() => decide("essential_only")}
          />
        ) : (
          <CloseButton label={text("closePreferences", { defaultValue: "Close customization" })} onClick={turn} />
        )}
      </div>
      {asks ? (
        <>
          <div
            id={`${id}-text`}
            className="mt-2 text-xs leading-relaxed text-muted-foreground max-sm:*:inline sm:space-y-2"
          >
            <p>
              {text("description", {
                defaultValue:
                  'We use cookies to enhance your experience, analyze site traffic, and for marketing purposes. By clicking "Accept All", you consent to our use of cookies.',
              })}
            </p>{" "}
            <p>
              {text("readOur", { defaultValue: "Read our" })}{" "}
              <PolicyLink to="/privacy">{text("privacyPolicy", { defaultValue: "Privacy Policy" })}</PolicyLink>{" "}
              {text("and", { defaultValue: "and" })}{" "}
              <PolicyLink to="/cookies">{text("cookiePolicy", { defaultValue: "Cookie Policy" })}</PolicyLink>{" "}
              {text("forMore", { defaultValue: "for more information." })}
            </p>
          </div>
          <div className="mt-4 flex flex-wrap gap-2">
            <Button size="lg" className="flex-1 px-2" onClick={() => decide("accepted")}>
              {text("acceptAll", { defaultValue: "Accept All" })}
            </Button>
            <Button size="lg" variant="outline" className="flex-1 px-2" onClick={() => decide("essential_only")}>
              {text("essentialOnly", { defaultValue: "Essential Only" })}
            </Button>
            <Button size="lg" variant="ghost" className="px-2.5 max-[22rem]:px-1" onClick={turn}>
              {text("customize", { defaultValue: "Customize" })}
            </Button>
          </div>
        </>
      ) : (
        <CookiePreferencesForm
          preferences={preferences}
          onChange={setPreferences}
          onSave={() => decide("custom")}
          onCancel={turn}
        />
      )}
    </div>
  );
}

/**
 * The cross is hidden from screen readers, so `label` is the button's whole name. It has to tell
 * what the press does, which differs by view: on the question it decides for "essential_only", on
 * the form it only leads back.
 */
const CloseButton = ({ label, onClick }: { label: string; onClick: () => void }) => (
  <Button variant="ghost" size="icon-sm" aria-label={label} onClick={onClick} className="-mt-1.5 -mr-1.5">
    <X aria-hidden />
  </Button>
);

const PolicyLink = ({ to, children }: { to: "/privacy" | "/cookies"; children: ReactNode }) => (
  <LocaleLink to={to} className="font-medium text-foreground underline underline-offset-2 hover:text-primary">
    {children}
  </LocaleLink>
);
