import { Check, LoaderCircle, LogIn, Mail, MailCheck, X } from "lucide-react";
import { useEffect, useState } from "react";
import { useLocation, useNavigate } from "react-router";
import { storedSession } from "~/core/backend/session-store";
import { signInClient } from "~/core/backend/sign-in-client";
import { LocaleLink } from "~/core/locale/locale-link";
import { keepReturnPath } from "~/core/session/return-path";
import { Button } from "~/ui/button";
import { PageSpinner } from "~/ui/page-spinner";
import { OutcomePanel } from "../outcome-panel";
import { mailedLinkKind, readMailedLink } from "./mailed-link";

/**
 * The page to which the visitor goes on, or what is wrong with the link. "old" means that it was used before or has
 * expired.
 */
type Verification = { target: string; title: string } | { fault: string } | "old";

/** Goes on by way of the sign-in page, which sends new users to the wizard first. */
function byWayOfSignIn(target: string, title: string): Verification {
  keepReturnPath(target);
  return { target: "/auth", title };
}

async function openLink(query: string): Promise<Verification> {
  const link = readMailedLink(query);
  if ("fault" in link) return link;
  const { token_hash, type, target } = link;
  const { opened, isConfirmation } = mailedLinkKind(query);
  try {
    const { data, error } = await signInClient().verifyOtp({ token_hash, type });
    if (error?.code === "otp_expired" && isConfirmation) {
      // If they have to sign in first, they are led to that page afterwards.
      const onward = byWayOfSignIn(target, "You're signed in");
      return storedSession() ? onward : "old";
    }
    if (error) return { fault: error.message || "Verification failed. The link may have expired." };
    // No password counts for this account yet, since the one typed at the sign-up may have been somebody else's. So its
    // owner chooses one now.
    if (data.user?.identities?.length === 0) {
      keepReturnPath(target);
      return { target: "/reset-password", title: opened };
    }
    return ["recovery", "email_change"].includes(type) ? { target, title: opened } : byWayOfSignIn(target, opened);
  } catch (error) {
    return { fault: (error as Error).message || "Unexpected error." };
  }
}

/**
 * Opens a mailed link and goes on to the page that it names. It waits for a press, since programs that check mails open
 * links, too.
 */
export function VerifyEmailPage() {
  const { search } = useLocation();
  const navigate = useNavigate();
  const [state, setState] = useState<Verification | "prebuilt" | "asking" | "pending">("prebuilt");

  useEffect(() => {
    const link = readMailedLink(search);
    setState("fault" in link ? link : "asking");
  }, [search]);

  const target = typeof state === "object" && "target" in state ? state.target : null;
  useEffect(() => {
    if (!target) return;
    const timer = setTimeout(() => void navigate(target, { replace: true }), 900);
    return () => clearTimeout(timer);
  }, [target, navigate]);

  if (state === "prebuilt") return <PageSpinner />;
  const { question, effect, answer, opening, again } = mailedLinkKind(search);
  if (state === "asking") {
    const open = () => {
      setState("pending");
      void openLink(search).then(setState);
    };
    return (
      <OutcomePanel icon={MailCheck} tone="primary" title={question} text={effect}>
        <Button size="xl" className="mt-4 h-11 w-full font-semibold" onClick={open}>
          {answer}
        </Button>
      </OutcomePanel>
    );
  }
  if (state === "pending") {
    return <OutcomePanel icon={LoaderCircle} spins tone="primary" title="Verifying…" text={opening} />;
  }
  if (state === "old") {
    return (
      <OutcomePanel
        icon={MailCheck}
        tone="primary"
        title="This link was used or has expired"
        text="Your email may be confirmed already: sign in to go on. If it isn't, we'll offer you a new link there."
      >
        <Button asChild size="xl" className="mt-4 h-11 w-full font-semibold">
          <LocaleLink to="/auth">
            <LogIn aria-hidden />
            Sign in
          </LocaleLink>
        </Button>
      </OutcomePanel>
    );
  }
  if ("target" in state) {
    return <OutcomePanel icon={Check} tone="buy" title={state.title} text="Redirecting you to Vornacle…" />;
  }
  return (
    <OutcomePanel icon={X} tone="sell" title="Can't verify this link" text={state.fault}>
      <Button asChild size="xl" className="mt-4 h-11 w-full font-semibold">
        <LocaleLink to={again}>
          <Mail aria-hidden />
          Request a new link
        </LocaleLink>
      </Button>
      <LocaleLink
        to="/"
        className="reach rounded-sm p-2 text-xs text-muted-foreground underline-offset-4 hover:text-foreground hover:underline"
      >
        Back to home
      </LocaleLink>
    </OutcomePanel>
  );
}
