/*
 * Signs in with a Google token through a button of our own that presses Google's hidden one.
 * Loading the script makes the component ready; a second effect then creates a nonce pair,
 * registers the callback and draws the hidden button. A press leads to Google, whose callback
 * brings the token to `signIn`, and that passes it to the backend with the raw nonce. If loading
 * fails, a message replaces the button.
 */
import { LoaderCircle } from "lucide-react";
import { useEffect, useRef, useState } from "react";
import { signInClient } from "~/core/backend/sign-in-client";
import { say } from "~/core/say";
import { claimReferral } from "~/core/session/claim-referral";
import { googleClientId } from "~/core/settings";
import { Button } from "~/ui/button";
import { googleScript, loadGoogleIdentityScript } from "./google-identity";
import { GoogleMark } from "./google-mark";
import { createNoncePair } from "./nonce-pair";

const hiddenButton = {
  type: "standard",
  theme: "filled_black",
  size: "large",
  text: "continue_with",
  shape: "rectangular",
  logo_alignment: "left",
  width: 400,
};

/**
 * Signs in with a Google account; the page then leads on, as after any sign-in. Google insists on a button of its own,
 * which is kept off the screen and pressed by ours.
 */
export function GoogleSignInButton() {
  const container = useRef<HTMLDivElement>(null);
  // Says only that the script is loaded; the hidden button follows a moment later, once the nonce
  // is made.
  const [isReady, setIsReady] = useState(false);
  // Empty means no failure; a text replaces the whole component with the alert.
  const [loadError, setLoadError] = useState("");
  const [isBusy, setIsBusy] = useState(false);

  useEffect(() => {
    // The shared promise can't be cancelled, so this flag keeps a late result from setting state
    // after unmounting.
    let mounted = true;
    loadGoogleIdentityScript().then(
      () => mounted && setIsReady(true),
      (error: Error) => mounted && setLoadError(error.message),
    );
    return () => {
      mounted = false;
    };
  }, []);

  useEffect(() => {
    if (!isReady) return;
    let current = true;

    const signIn = async (token: string, nonce: string) => {
      // Stays true after a success, so the button can't be pressed again while the page leads on.
      // Only a failure clears it.
      setIsBusy(true);
      try {
        const { data, error } = await signInClient().signInWithIdToken({ provider: "google", token, nonce });
        // Thrown so that a returned error and a rejected request end in the same catch.
        if (error) throw error;
        say("success", "Signed in");
        // Neither awaited nor reported: the sign-in has succeeded, whatever becomes of the
        // referral.
        void claimReferral(data.user).catch(() => {});
      } catch (error) {
        say("error", (error as Error).message || "Google sign-in failed");
        setIsBusy(false);
      }
    };

    // The script is already loaded here, so this call returns the kept promise, and in effect only
    // the nonce is waited for.
    void Promise.all([loadGoogleIdentityScript(), createNoncePair()]).then(([google, { nonce, hashedNonce }]) => {
      // The component may have gone while the nonce was being made.
      if (!current || !container.current) return;
      google.initialize({
        client_id: googleClientId,
        // Closes over the raw nonce of the very pair whose hash goes to Google below. Mixing two
        // pairs would make the backend refuse the token.
        callback: ({ credential }) => void signIn(credential, nonce),
        nonce: hashedNonce,
        use_fedcm_for_prompt: true,
      });
      // If the effect runs again, the earlier button would otherwise stay, and `press` takes the
      // first one it finds.
      container.current.replaceChildren();
      google.renderButton(container.current, hiddenButton);
    });
    return () => {
      current = false;
    };
  }, [isReady]);

  const press = () => {
    // Looks for either form, since Google's button may be an element with a button role. Until one
    // is drawn, the press asks for Google's prompt instead.
    const button = container.current?.querySelector<HTMLElement>('[role="button"], button');
    if (button) button.click();
    else window.google?.accounts?.id?.prompt();
  };

  if (loadError) {
    return (
      <p role="alert" className="text-xs leading-relaxed text-sell">
        Couldn't load Google sign-in ({loadError}). Check for ad-blockers that might be blocking{" "}
        <code>{new URL(googleScript).host}</code>, or use email sign-in above.
      </p>
    );
  }
  return (
    <div className="w-full">
      {/* `inert` keeps the keyboard away from it, while our script can still press it. */}
      <div ref={container} aria-hidden inert className="absolute -left-[9999px] size-0 overflow-hidden opacity-0" />
      <Button
        type="button"
        variant="outline"
        size="xl"
        className="h-11 w-full"
        aria-label="Continue with Google"
        disabled={!isReady || isBusy}
        onClick={press}
      >
        {isBusy ? <LoaderCircle aria-hidden className="animate-spin" /> : <GoogleMark />}
        {isBusy ? "Signing in…" : isReady ? "Continue with Google" : "Connecting to Google…"}
      </Button>
    </div>
  );
}
