/*
 * Checks the token from the address, asks the visitor to confirm, and then reports how the
 * unsubscribing went. A hook holds the last answer together with the token it belongs to, and the
 * page draws a spinner, a confirm button or a link home from its state. The check starts once the
 * page is hydrated and again whenever the token changes. Confirming replaces the state but keeps
 * the token and the list, so the closing text can still name the kind of mail.
 */
import { CircleCheck, CircleX, type LucideIcon, MailX } from "lucide-react";
import { useEffect, useState } from "react";
import { useSearchParams } from "react-router";
import { LocaleLink } from "~/core/locale/locale-link";
import { useHydrated } from "~/core/use-hydrated";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { Spinner } from "~/ui/spinner";
import { SubmitButton } from "~/ui/submit-button";
import { checkToken, type LetterList, type UnsubscribeState, unsubscribe } from "./unsubscribe-calls";

/**
 * Icon, colour class, title and text for each state but "loading", which has a spinner instead.
 * Because of the Record type, a new state does not compile until it has an entry here.
 */
const words: Record<Exclude<UnsubscribeState, "loading">, [LucideIcon, look: string, title: string, text: string]> = {
  valid: [
    MailX,
    "text-primary",
    "Unsubscribe from emails",
    "You'll stop receiving app emails from Vornacle. Authentication emails (password resets, etc.) will still be sent.",
  ],
  success: [CircleCheck, "text-buy", "Unsubscribed", "You've been unsubscribed from Vornacle app emails."],
  already_unsubscribed: [
    CircleCheck,
    "text-muted-foreground",
    "Already unsubscribed",
    "You're already unsubscribed from these emails.",
  ],
  invalid: [CircleX, "text-destructive", "Invalid link", "This unsubscribe link is invalid or has expired."],
  error: [CircleX, "text-destructive", "Something went wrong", "Please try again later or contact support."],
};

/**
 * These stand in for the phrase "app emails" in the texts above, so they have to fit into the same
 * sentences.
 */
const lists: Record<LetterList, string> = { alerts: "alerts by email", newsletter: "newsletters" };

/** What is known of the newest token. An answer for an earlier one is ignored. */
function useUnsubscribe(token: string | null, isHydrated: boolean) {
  // Undefined until the first answer arrives, which reads as "loading". The token is stored with
  // the answer, so that confirming acts on the link that was checked.
  const [checked, setChecked] = useState<{ token: string | null; state: UnsubscribeState; list?: LetterList }>();
  const [isBusy, setBusy] = useState(false);

  useEffect(() => {
    if (!isHydrated) return;
    // Each run of the effect has its own flag. The cleanup clears it when the token changes or the
    // page goes away, so a slow answer for "first" can't replace the one for "second".
    let isCurrent = true;
    void checkToken(token).then((found) => isCurrent && setChecked({ token, ...found }));
    return () => {
      isCurrent = false;
    };
  }, [token, isHydrated]);

  const confirm = async () => {
    // Without a checked token there is nothing to send, whether no answer has come yet or the
    // address had none.
    if (!checked?.token) return;
    setBusy(true);
    const state = await unsubscribe(checked.token);
    // Compares by identity: if another check has replaced the answer while the request ran, the
    // newer one stays and this outcome is dropped.
    setChecked((now) => (now === checked ? { ...checked, state } : now));
    setBusy(false);
  };
  return { state: checked?.state ?? "loading", list: checked?.list, isBusy, confirm };
}

/** The page behind the link at the end of every mail. */
export function UnsubscribePage() {
  const [query] = useSearchParams();
  // While this is false the hook gets null as its token and starts no check, so the spinner stays.
  const isHydrated = useHydrated();
  // The token is read only in the browser, since the page was built for an address without one.
  const { state, list, isBusy, confirm } = useUnsubscribe(isHydrated ? query.get("token") : null, isHydrated);
  return (
    <div className="flex min-h-dvh justify-center p-4 pt-12 sm:items-center sm:pt-4">
      <main className="w-full max-w-md">
        <Card>
          <div role="status" className="flex flex-col items-center p-8 text-center">
            {state === "loading" ? (
              <>
                <Spinner className="size-10" />
                <p className="mt-4 text-sm text-muted-foreground">Validating your request...</p>
              </>
            ) : (
              <Answer state={state} list={list} />
            )}
            {state === "valid" && (
              <SubmitButton type="button" size="xl" className="mt-6 h-11 w-full" isBusy={isBusy} onClick={confirm}>
                Confirm Unsubscribe
              </SubmitButton>
            )}
            {state !== "valid" && state !== "loading" && (
              <Button asChild size="sm" variant="outline" className="mt-6">
                <LocaleLink to="/">Go Home</LocaleLink>
              </Button>
            )}
          </div>
        </Card>
      </main>
    </div>
  );
}

/**
 * The type of state leaves out "loading", so the caller has to rule that out first. With a list of
 * "alerts", "You'll stop receiving app emails" becomes "You'll stop receiving alerts by email";
 * texts without that phrase stay as they are.
 */
function Answer({ state, list }: { state: keyof typeof words; list?: LetterList }) {
  const [Icon, look, title, text] = words[state];
  return (
    <>
      <Icon aria-hidden className={`size-10 ${look}`} />
      <h1 className="mt-4 text-xl font-bold tracking-tight text-foreground">{title}</h1>
      <p className="mt-2 text-sm leading-relaxed text-pretty text-muted-foreground">
        {list ? text.replace("app emails", lists[list]) : text}
      </p>
    </>
  );
}
