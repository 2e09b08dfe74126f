/*
 * Holds the state of the sign-in page: the open mode and view, the typed values, the last refusal,
 * the running request and the address still to be confirmed. A submit handler first checks the
 * values through isRefused, then runs its request inside runWhileBusy and moves to the next view
 * when the answer allows it. A refusal is stored together with the values it judged, so later
 * typing makes it stale without anybody clearing it. State is set through updater functions where
 * an answer may arrive after the user has moved on.
 */
import { type FormEvent, useState } from "react";
import { hapticFeedback } from "~/core/native/haptic-feedback";
import { say } from "~/core/say";
import { useAuth } from "~/core/session/use-auth";
import { useUsernameStatus } from "~/core/session/use-username-status";
import {
  type AuthFieldName,
  type AuthFormFault,
  type AuthFormValues,
  checkEmail,
  checkRegistration,
  phoneNumberOf,
} from "./check-auth-form";
import { appealBan, requestPasswordReset, requestSmsLink, resendVerification } from "./message-requests";
import type { AuthMode, AuthPlace } from "./opening-place";
import { refusedField, registrationRefusal, signInRefusal } from "./refusals";

export type AuthBusyState = "idle" | "email" | "phone" | "resend";

/** Values that are emptied when another tab is opened. */
const fleeting = { password: "", confirmPassword: "", fullName: "", acceptsTerms: false };
/**
 * Email, username, phone and the remember choice aren't in `fleeting`, so they survive a change of
 * tab.
 */
const blank: AuthFormValues = { ...fleeting, email: "", username: "", phone: "", remember: true };

/** Everything that the sign-in page holds and does; the card only draws it. */
export function useAuthForm(opensOn: AuthPlace) {
  const { user, signIn, signUp } = useAuth();
  const [{ mode, view }, setPlace] = useState(opensOn);
  const [values, setValues] = useState(blank);
  /** The last refusal, with the values that were refused. */
  const [fault, setFault] = useState<(AuthFormFault & { values: AuthFormValues }) | null>(null);
  const [busy, setBusy] = useState<AuthBusyState>("idle");
  /** The address that has yet to be confirmed. */
  const [unconfirmed, setUnconfirmed] = useState("");
  const { status: usernameStatus } = useUsernameStatus(mode === "register" ? values.username : "");

  const change = (some: Partial<AuthFormValues>) => setValues((before) => ({ ...before, ...some }));

  const openMode = (next: AuthMode) => {
    setPlace({ mode: next, view: "form" });
    setValues((before) => ({ ...before, ...fleeting }));
    setFault(null);
  };

  const isRefused = (found: AuthFormFault | null): boolean => {
    // `values` is kept as the very same object: `reason` below compares its identity, while
    // `field` compares single entries.
    setFault(found && { ...found, values });
    if (found) say("error", found.message);
    return found !== null;
  };

  const field = (name: AuthFieldName) => {
    // A username that was still being checked when the form was sent may have turned out to be free.
    const isMended = fault?.values[name] !== values[name] || (name === "username" && usernameStatus === "available");
    // Without a refusal, fault?.values[name] is undefined and differs from what the field holds.
    // The field then counts as mended, and fault.fields isn't read from null.
    const isWrong = !isMended && fault.fields.includes(name);
    // Several fields can be marked, but the message stands only at the first one listed. Once that
    // one is edited, the others stay marked without a text.
    return { isWrong, reason: isWrong && fault.fields[0] === name ? fault.message : "" };
  };

  const runWhileBusy = async (state: AuthBusyState, work: () => Promise<unknown>) => {
    setBusy(state);
    // The state returns to idle only if `work` resolves, which is why submitEmail catches errors
    // before they get here.
    await work();
    setBusy("idle");
  };

  const register = async () => {
    const { email, password, fullName, username } = values;
    const { error } = await signUp(email, password, fullName, username);
    if (error) {
      const { text, hasAccount } = registrationRefusal(error.message);
      if (!hasAccount) return void isRefused(refusedField(text));
      // openMode empties the passwords and the old refusal but keeps the email, so the user can
      // sign in with it right away. The username has to be emptied separately.
      openMode("login");
      change({ username: "" });
      say("error", text);
      return;
    }
    // The address moves here because the email field is emptied below, and `resend` still needs
    // it.
    setUnconfirmed(email);
    setPlace((now) => ({ ...now, view: "verification-sent" }));
    change({ email: "", password: "", confirmPassword: "", fullName: "" });
    say("success", "Account created! Check your email to verify.");
    void hapticFeedback.success();
  };

  const login = async () => {
    const { error } = await signIn(values.email, values.password, values.remember);
    if (error) {
      const { text, next } = signInRefusal(error.message);
      if (!next) return void isRefused(refusedField(text));
      // No toast here: with an empty field list, the text comes out as `reason` for as long as the
      // values stay untouched.
      if (next === "suspended")
        setFault({ message: text, fields: [], values }); // shown by the next view
      else say("error", text);
      if (next === "unconfirmed") setUnconfirmed(values.email);
      // The answer may come after the user has opened another tab or view; then the place stays as
      // it is.
      setPlace((now) => (now.mode === "login" && now.view === "form" ? { ...now, view: next } : now));
      return;
    }
    say("success", "Welcome back!");
    void hapticFeedback.success();
  };

  const submitEmail = (event: FormEvent) => {
    event.preventDefault();
    const isNew = mode === "register";
    if (isRefused(isNew ? checkRegistration(values, usernameStatus) : checkEmail(values))) return;
    void runWhileBusy("email", () =>
      (isNew ? register() : login()).catch(() => say("error", "An unexpected error occurred")),
    );
  };

  const submitForgotPassword = (event: FormEvent) => {
    event.preventDefault();
    if (isRefused(checkEmail(values))) return;
    void runWhileBusy("email", async () => {
      if (!(await requestPasswordReset(values.email))) return;
      // The view changes only if the user is still here. The same holds for the requests below.
      setPlace((now) => (now.view === "forgot-password" ? { ...now, view: "reset-sent" } : now));
    });
  };

  const submitAppeal = (reason: string) =>
    void runWhileBusy("email", async () => {
      if (!(await appealBan({ email: values.email, password: values.password, reason }))) return;
      setPlace((now) => (now.view === "suspended" ? { ...now, view: "appeal-sent" } : now));
    });

  const submitPhone = (event: FormEvent) => {
    event.preventDefault();
    const number = phoneNumberOf(values.phone);
    if (!number) {
      isRefused({ fields: ["phone"], message: "Please enter a valid phone number with country code" });
      return;
    }
    void runWhileBusy("phone", async () => {
      if (!(await requestSmsLink(number))) return;
      setPlace((now) => (now.mode === "phone" ? { ...now, view: "sms-sent" } : now));
    });
  };

  const resend = () =>
    void runWhileBusy("resend", async () => {
      if (!(await resendVerification(unconfirmed))) return;
      setPlace((now) => (now.view === "unconfirmed" ? { ...now, view: "verification-sent" } : now));
    });

  return {
    ...{ mode, view, values, usernameStatus, unconfirmed },
    ...{ fault, field },
    /** The reason of a refusal for which no field is to blame. */
    reason: fault?.values === values && fault.fields.length === 0 ? fault.message : "",
    // Somebody has just signed in: the form stays busy until the next page is there.
    busy: user ? ("email" as const) : busy,
    ...{ change, openMode, submitEmail, submitForgotPassword, submitAppeal, submitPhone, resend },
    // Keeps the mode and the typed values, so an email entered for signing in is already there.
    openForgotPassword: () => setPlace((now) => ({ ...now, view: "forgot-password" })),
    backToLogin: () => setPlace({ mode: "login", view: "form" }),
  };
}

export type AuthForm = ReturnType<typeof useAuthForm>;
