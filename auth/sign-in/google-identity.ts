/**
 * Loads Google's sign-in script and hands out the service that it leaves on `window`. All callers
 * share one promise, which starts with the first call. Behind it, a timer and the script's own
 * events both look for the service, and whichever finds it or fails first settles the promise.
 */
interface GoogleIdentity {
  initialize: (settings: {
    client_id: string;
    callback: (response: { credential: string }) => void;
    nonce: string;
    use_fedcm_for_prompt: boolean;
  }) => void;
  renderButton: (container: HTMLElement, look: Record<string, string | number>) => void;
  prompt: () => void;
}

declare global {
  interface Window {
    /**
     * Optional at each level, because nothing is there until the script has run.
     */
    google?: { accounts?: { id?: GoogleIdentity } };
  }
}

export const googleScript = "https://accounts.google.com/gsi/client";

/**
 * In milliseconds, counted from the start of the loading.
 */
const patience = 10_000;

function load(): Promise<GoogleIdentity> {
  return new Promise((resolve, reject) => {
    // A tag that is already on the page is reused. Its load event may have passed, which is why
    // the timer looks too.
    const known = document.querySelector<HTMLScriptElement>(`script[src="${googleScript}"]`);
    const script = known ?? document.createElement("script");
    const start = Date.now();
    let next: ReturnType<typeof setTimeout>;
    const look = () => {
      // The load event can call this while a timer is pending; clearing it keeps a single chain of
      // looks.
      clearTimeout(next);
      const service = window.google?.accounts?.id;
      if (service) resolve(service);
      else if (Date.now() - start > patience) reject(new Error("GIS script timed out after 10s"));
      else next = setTimeout(look, 60);
    };
    look();
    // The first look has already resolved, so no tag or listener is needed.
    if (window.google?.accounts?.id) return;
    script.addEventListener("load", look, { once: true });
    script.addEventListener(
      "error",
      () => {
        clearTimeout(next);
        reject(new Error("GIS load failed"));
      },
      { once: true },
    );
    if (!known) {
      Object.assign(script, { src: googleScript, async: true, defer: true });
      document.head.append(script);
    }
  });
}

/**
 * Keeps a rejected promise as well, so later callers get the same error at once.
 */
let attempt: Promise<GoogleIdentity> | undefined;

/** Google Identity Services, loaded once for the page; a failure stays until the page is loaded again. */
export function loadGoogleIdentityScript(): Promise<GoogleIdentity> {
  attempt ??= load();
  return attempt;
}
