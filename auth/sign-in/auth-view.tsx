/*
 * Turns the `view` and `mode` of the shared form object into the one component on screen. It has
 * no state: values, busy flags and callbacks all come from `form`, and what the visitor does goes
 * back through them. Because the values live outside the single views, an address typed in the
 * sign-in form is already there in the forgotten-password form and is named in the notice that
 * follows.
 */
import { Scale, Smartphone } from "lucide-react";
import { AuthNoticePanel } from "./auth-notice-panel";
import { BanAppealForm } from "./ban-appeal-form";
import { EmailAuthForm } from "./email-auth-form";
import { ForgotPasswordForm } from "./forgot-password-form";
import { OtherWaysIn } from "./other-ways-in";
import { PhoneSignInForm } from "./phone-sign-in-form";
import type { AuthForm } from "./use-auth-form";

/** The one form or notice that the card shows at a time. */
export function AuthView({ form }: { form: AuthForm }) {
  const { mode, view, values, busy, field, change, backToLogin } = form;
  const back = { backLabel: "Back to Login", onBack: backToLogin };
  // Compares with "resend" so that the button shows only its own request as running, not just any
  // that is under way.
  const resend = { actionLabel: "Resend Email", onAction: form.resend, isRunning: busy === "resend" };
  // There is no default branch, so a new view needs a case of its own or the card stays empty.
  switch (view) {
    // Both notices about confirming an address read `form.unconfirmed`, whereas the appeal and
    // reset notices read `values.email`. The two need not be equal.
    case "verification-sent":
      return (
        <AuthNoticePanel
          title="Check Your Email"
          body="We sent a verification link to your email address. Click the link to verify your account."
          highlight={form.unconfirmed}
          footer="Did not receive the email? Check your spam folder or request a new one."
          {...resend}
          {...back}
        />
      );
    case "unconfirmed":
      return (
        <AuthNoticePanel
          title="Confirm Your Email"
          body="One step is missing: the link in the email that we sent you. It works for a day, then you need a new one."
          highlight={form.unconfirmed}
          {...resend}
          {...back}
        />
      );
    // The heading is the message of the current fault, so clearing the fault while this view is
    // open would leave it blank. The form shares the busy state "email" with the sign-in and
    // forgotten-password forms, which works because only one of them is on screen at a time.
    case "suspended":
      return (
        <BanAppealForm
          title={form.fault?.message ?? ""}
          onSubmit={form.submitAppeal}
          onBack={backToLogin}
          isRunning={busy === "email"}
        />
      );
    case "appeal-sent":
      return (
        <AuthNoticePanel
          icon={Scale}
          title="Appeal Sent"
          body="Our team looks at it. The answer goes to your email address."
          highlight={values.email}
          {...back}
        />
      );
    // Passes no `resend`, so the panel offers only the way back.
    case "reset-sent":
      return (
        <AuthNoticePanel
          title="Check Your Email"
          body="We sent a password reset link to your email address."
          highlight={values.email}
          footer="Did not receive the email? Check your spam folder."
          {...back}
        />
      );
    case "sms-sent":
      return (
        <AuthNoticePanel
          icon={Smartphone}
          title="SMS Link Sent"
          body="We sent a sign-in link to your phone number."
          highlight={values.phone}
          {...back}
        />
      );
    case "forgot-password":
      return (
        <ForgotPasswordForm
          email={values.email}
          onEmailChange={(email) => change({ email })}
          onSubmit={form.submitForgotPassword}
          onBack={backToLogin}
          isRunning={busy === "email"}
          {...field("email")}
        />
      );
    case "form":
      // The mode counts only in this view. While another request runs, say with `busy` at
      // "resend", the phone form is disabled but does not show itself as running.
      if (mode === "phone") {
        return (
          <PhoneSignInForm
            phone={values.phone}
            onPhoneChange={(phone) => change({ phone })}
            onSubmit={form.submitPhone}
            isRunning={busy === "phone"}
            disabled={busy !== "idle"}
            {...field("phone")}
          />
        );
      }
      // With "phone" handled above, `mode` can only be "login" or "register" here, which is what
      // the two components below receive.
      return (
        <>
          <EmailAuthForm
            mode={mode}
            values={values}
            onChange={change}
            usernameStatus={form.usernameStatus}
            field={field}
            reason={form.reason}
            isRunning={busy === "email"}
            disabled={busy !== "idle"}
            onSubmit={form.submitEmail}
            onForgotPassword={form.openForgotPassword}
          />
          <OtherWaysIn mode={mode} onSwitch={form.openMode} />
        </>
      );
  }
}
