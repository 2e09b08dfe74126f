/*
 * Lists how the user signs in, as rows of which two fold out a form to change the email or the
 * password. FoldedForm keeps whether its form is open and passes a function that closes it to its
 * children, which hand it on as onClose. The password form, for one, calls it on success and on
 * cancelling, and so folds itself away.
 */
import type { User } from "@supabase/supabase-js";
import { CircleCheck, KeyRound, LogOut, Mail, MonitorSmartphone, ShieldCheck, UserRound } from "lucide-react";
import { type ReactNode, useId, useState } from "react";
import { displayName } from "~/core/session/display-name";
import { useSafeTranslations } from "~/core/translation";
import { Badge } from "~/ui/badge";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { SettingRow, SettingsSection } from "~/ui/settings-section";
import { useLostFocus } from "~/ui/use-lost-focus";
import { EmailForm } from "./email-form";
import { PasswordForm } from "./password-form";
import { SignOutEverywhere } from "./sign-out-buttons";

/** How the user signs in, and where. */
export function SecurityCard({ user }: { user: User }) {
  const t = useSafeTranslations("settings");
  const auth = useSafeTranslations("auth");
  const common = useSafeTranslations("common");
  // Only the email and the display name are read from the user. The other rows show translated
  // texts that don't depend on the account.
  return (
    <Card>
      <SettingsSection title={t("security.title", { defaultValue: "Account Security" })}>
        <ul className="mt-2 -mb-3 divide-y">
          <FoldedForm icon={Mail} title={auth("email")} text={user.email || "—"}>
            {(close) => <EmailForm onClose={close} />}
          </FoldedForm>
          <SettingRow
            icon={UserRound}
            title={auth("fullName", { defaultValue: "Display Name" })}
            text={displayName(user)}
          >
            {null}
          </SettingRow>
          <FoldedForm icon={KeyRound} title={t("security.password")} text={t("security.lastChanged")}>
            {(close) => <PasswordForm onClose={close} />}
          </FoldedForm>
          <SettingRow
            icon={ShieldCheck}
            title={t("security.twoFactor")}
            text={t("security.twoFactorDesc")}
            badge={<Badge variant="muted">{t("security.notEnabled")}</Badge>}
          >
            <span className="shrink-0 text-xs text-muted-foreground">{common("comingSoon")}</span>
          </SettingRow>
          <SettingRow icon={MonitorSmartphone} title={t("security.currentDevice")} text={t("security.active")}>
            <CircleCheck aria-hidden className="size-4 shrink-0 text-success" />
          </SettingRow>
          <SettingRow icon={LogOut} title={t("security.signOutAll")} text={t("security.signOutAllDesc")}>
            <SignOutEverywhere />
          </SettingRow>
        </ul>
      </SettingsSection>
    </Card>
  );
}

interface FoldedFormProps {
  icon: typeof Mail;
  title: string;
  text: string;
  /**
   * A function rather than an element, so that the form receives the way to close itself. It is
   * called only while the form is open.
   */
  children: (close: () => void) => ReactNode;
}

/** A setting with a form that folds out below it, and is empty each time. */
function FoldedForm({ icon, title, text, children }: FoldedFormProps) {
  const t = useSafeTranslations("settings");
  // Each row has its own state, so both forms can be open at the same time.
  const [isOpen, setOpen] = useState(false);
  const form = useId();
  // Closing removes the form together with the field or button in it that had the focus. The
  // button that opened it stays in the page, so it is the one handed to the hook, along with the
  // open state.
  const button = useLostFocus<HTMLButtonElement>(isOpen);
  // Unmounting is what empties the form: its state, such as a half-typed password, goes with it.
  // The id is named in aria-controls only while the form exists, since it would otherwise point to
  // nothing.
  return (
    <>
      <SettingRow icon={icon} title={title} text={text} className="wrap-anywhere">
        <Button
          ref={button}
          variant="link"
          aria-label={`${t("security.change")} ${title}`}
          aria-expanded={isOpen}
          aria-controls={isOpen ? form : undefined}
          onClick={() => setOpen(!isOpen)}
          className="shrink-0 px-0"
        >
          {t("security.change")}
        </Button>
      </SettingRow>
      {isOpen && (
        <li id={form} className="py-4">
          {children(() => setOpen(false))}
        </li>
      )}
    </>
  );
}
