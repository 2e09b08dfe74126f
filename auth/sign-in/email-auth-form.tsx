/*
 * Draws the email and password form in two shapes, login and register, and leaves checking and
 * sending to its parent. The field texts live with the parent too: each edit goes up through
 * `onChange` as a partial and comes back in `values`, while verdicts arrive through `field`,
 * `reason` and `usernameStatus`. On mount the text standing in the inputs is read once and sent up
 * the same way, before the user goes on typing. The only state kept here is which of the two
 * passwords is readable.
 */
import { type FormEvent, useEffectEvent, useLayoutEffect, useRef, useState } from "react";
import { LocaleLink } from "~/core/locale/locale-link";
import { type UsernameStatus, usernameHint } from "~/core/session/username";
import { UsernameField } from "~/core/session/username-field";
import { useSafeTranslations } from "~/core/translation";
import { Checkbox } from "~/ui/checkbox";
import { wrongMessageStyle } from "~/ui/field-style";
import { Label } from "~/ui/label";
import { AuthField } from "../auth-field";
import { PasswordField } from "../password-field";
import { PasswordStrengthIndicator } from "../password-strength-indicator";
import { SubmitButton } from "../submit-button";
import type { AuthFormValues } from "./check-auth-form";
import type { AuthForm } from "./use-auth-form";

/**
 * The form is fully controlled, so a value that the parent doesn't store after `onChange` is lost
 * at the next render.
 */
interface EmailAuthFormProps {
  mode: "login" | "register";
  values: AuthFormValues;
  /**
   * Gets only the keys that changed, so the parent must merge them into what it holds: `{ email }`
   * alone must leave the password as it was.
   */
  onChange: (some: Partial<AuthFormValues>) => void;
  usernameStatus: UsernameStatus;
  /**
   * Looked up by the key in `AuthFormValues`, not by the input's `name`: the full name is
   * `fullName` here but `name` in the DOM.
   */
  field: AuthForm["field"];
  /**
   * A message for the form as a whole, drawn just above the submit button. An empty string draws
   * nothing.
   */
  reason: string;
  isRunning: boolean;
  /**
   * Reaches only the submit button; the fields stay editable while it is true.
   */
  disabled: boolean;
  onSubmit: (event: FormEvent) => void;
  /**
   * Called only in login mode, as the register shape has no button for it.
   */
  onForgotPassword: () => void;
}

const legalLink = "font-medium brand-link";

/** Signs in or registers with an address and a password. It is a real form, so that password managers recognise it. */
export function EmailAuthForm(props: EmailAuthFormProps) {
  const { mode, values, onChange, usernameStatus, field, reason, isRunning, disabled, onSubmit, onForgotPassword } =
    props;
  const t = useSafeTranslations("auth");
  // Two separate flags, so that revealing the password doesn't reveal its confirmation. They
  // outlive a switch of mode for as long as this component stays mounted.
  const [isPasswordShown, showPassword] = useState(false);
  const [isConfirmShown, showConfirm] = useState(false);
  const isNew = mode === "register";
  // These two verdicts are taken apart by hand below, while the other fields get theirs spread as
  // props. The username needs this because its reason competes with the status for one hint line,
  // and the terms because their reason is drawn in a paragraph of its own.
  const username = field("username");
  const terms = field("acceptsTerms");
  const form = useRef<HTMLFormElement>(null);

  // The built form is visible before its scripts run. This takes over what was typed or filled in until then.
  const takeOver = useEffectEvent((typed: FormData) => {
    // An input that isn't in the form gives null, which becomes an empty string here. The names
    // must match the `name` attributes below: after renaming only one side, the takeover would
    // overwrite that value with an empty text.
    const textOf = (name: string) => String(typed.get(name) ?? "");
    // All texts go up in one partial. In login mode `isNew && …` is false and spreads to nothing,
    // so the register fields keep their values; the two checkboxes are not part of it in either
    // mode. The username is lowercased because its pattern accepts no capitals: `Trader_1` goes up
    // as `trader_1`.
    onChange({
      ...{ email: textOf("email"), password: textOf("password") },
      ...(isNew && {
        fullName: textOf("name"),
        username: textOf("username").toLowerCase(),
        confirmPassword: textOf("confirm-password"),
      }),
    });
  });
  // A layout effect runs before the browser paints again. The empty list limits it to the mount,
  // so switching the mode of a mounted form doesn't read the inputs again; the effect event still
  // sees the current `onChange` and `isNew` without being listed.
  useLayoutEffect(() => {
    if (form.current) takeOver(new FormData(form.current));
  }, []);

  // Spread into both password fields, so that their eye buttons carry the same labels.
  const eye = {
    showLabel: t("showPassword", { defaultValue: "Show password" }),
    hideLabel: t("hidePassword", { defaultValue: "Hide password" }),
  };

  // With `post`, a submit that the browser handles by itself puts the password in the request body
  // and not in the address. The username is optional, and the browser skips `minLength` and
  // `pattern` for an empty input. Otherwise the pattern wants a letter or digit and then 2 to 19
  // more characters, 3 to 20 in all: `ab` and `_abc` fail, `a_1` passes. An empty refusal becomes
  // undefined for `data-refused`, which leaves the attribute out.
  return (
    <form ref={form} method="post" autoComplete="on" onSubmit={onSubmit} className="flex flex-col gap-4">
      {isNew && (
        <>
          <AuthField
            label={t("fullName", { defaultValue: "Full Name" })}
            placeholder={t("fullNamePlaceholder", { defaultValue: "Enter your full name" })}
            name="name"
            autoComplete="name"
            required
            value={values.fullName}
            onValueChange={(fullName) => onChange({ fullName })}
            {...field("fullName")}
          />
          <UsernameField
            label={
              <span className="flex items-center justify-between">
                {t("username", { defaultValue: "Username" })}
                <span className="text-xs font-normal">{t("optional", { defaultValue: "Optional" })}</span>
              </span>
            }
            placeholder="yourhandle (you can pick later)"
            name="username"
            minLength={3}
            pattern="[a-z0-9][a-z0-9_]{2,19}"
            value={values.username}
            onValueChange={(username) => onChange({ username })}
            status={usernameStatus}
            hint={
              // The reason is shown only while the status says nothing about the username.
              (usernameStatus === "idle" && username.reason) ||
              t(`username_${usernameStatus}`, {
                defaultValue: usernameHint(usernameStatus, values.username),
                username: values.username,
              })
            }
            aria-invalid={username.isWrong}
            data-refused={username.reason || undefined}
          />
        </>
      )}
      <AuthField
        label={t("email", { defaultValue: "Email" })}
        placeholder={t("emailPlaceholder", { defaultValue: "Enter your email address" })}
        type="email"
        name="email"
        autoComplete="email"
        required
        value={values.email}
        onValueChange={(email) => onChange({ email })}
        {...field("email")}
      />
      <PasswordField
        {...eye}
        label={t("password", { defaultValue: "Password" })}
        placeholder={t("passwordPlaceholder", { defaultValue: "Enter your password" })}
        name="password"
        autoComplete={isNew ? "new-password" : "current-password"}
        required
        value={values.password}
        onValueChange={(password) => onChange({ password })}
        {...field("password")}
        isShown={isPasswordShown}
        onShownChange={showPassword}
      />
      {isNew && (
        <>
          <PasswordField
            {...eye}
            label={t("confirmPassword", { defaultValue: "Confirm Password" })}
            placeholder={t("confirmPasswordPlaceholder", { defaultValue: "Confirm your password" })}
            name="confirm-password"
            autoComplete="new-password"
            required
            value={values.confirmPassword}
            onValueChange={(confirmPassword) => onChange({ confirmPassword })}
            {...field("confirmPassword")}
            isShown={isConfirmShown}
            onShownChange={showConfirm}
          />
          <PasswordStrengthIndicator password={values.password} />
        </>
      )}
      {isNew ? (
        <div className="flex flex-col gap-1.5">
          <div className="flex items-start gap-2.5">
            <Checkbox
              id="accept-terms"
              checked={values.acceptsTerms}
              onCheckedChange={(acceptsTerms) => onChange({ acceptsTerms })}
              aria-invalid={terms.isWrong}
              aria-describedby={terms.reason && "accept-terms-reason"}
              data-refused={terms.reason || undefined}
            />
            <Label htmlFor="accept-terms" className="leading-4 font-normal">
              {t("agreeTo", { defaultValue: "I agree to the" })}{" "}
              <LocaleLink to="/terms" target="_blank" className={legalLink}>
                {t("termsOfService", { defaultValue: "Terms of Service" })}
              </LocaleLink>{" "}
              {t("and", { defaultValue: "and" })}{" "}
              <LocaleLink to="/privacy" target="_blank" className={legalLink}>
                {t("privacyPolicy", { defaultValue: "Privacy Policy" })}
              </LocaleLink>
            </Label>
          </div>
          {terms.reason && (
            <p id="accept-terms-reason" className={wrongMessageStyle}>
              {terms.reason}
            </p>
          )}
        </div>
      ) : (
        <div className="flex items-center gap-2.5">
          <Checkbox id="remember-me" checked={values.remember} onCheckedChange={(remember) => onChange({ remember })} />
          <Label htmlFor="remember-me" className="py-1 font-normal">
            {t("rememberMe", { defaultValue: "Remember me" })}
          </Label>
          <button
            type="button"
            onClick={onForgotPassword}
            className="reach ml-auto rounded-sm py-1 text-xs font-medium brand-link"
          >
            {t("forgotPassword", { defaultValue: "Forgot password?" })}
          </button>
        </div>
      )}
      {reason && <p className={wrongMessageStyle}>{reason}</p>}
      <SubmitButton
        isRunning={isRunning}
        disabled={disabled}
        runningLabel={
          isNew
            ? t("creatingAccount", { defaultValue: "Creating account..." })
            : t("signingIn", { defaultValue: "Signing in..." })
        }
      >
        {isNew ? t("createAccount", { defaultValue: "Create Account" }) : t("signIn", { defaultValue: "Sign In" })}
      </SubmitButton>
    </form>
  );
}
