/*
 * Gathers the two ways of leaving: signing out, and deleting the account for good. The delete
 * button only opens and closes a form beneath it, and the deletion itself is left to that form.
 * One flag drives the button's expanded state and the form, and both the button and the form's
 * `onClose` can clear it.
 */
import { useId, useState } from "react";
import { useSafeTranslations } from "~/core/translation";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { SettingsSection } from "~/ui/settings-section";
import { useLostFocus } from "~/ui/use-lost-focus";
import { DeleteAccountForm } from "./delete-account-form";
import { SignOutHere } from "./sign-out-buttons";

export function DangerZone() {
  const t = useSafeTranslations("settings");
  // While this is false the form is unmounted rather than hidden, so a confirmation typed earlier
  // is gone when it opens again.
  const [isAsking, setAsking] = useState(false);
  // Ties the button to the panel it opens. `aria-controls` is set only while the panel is there,
  // as the id would otherwise point at nothing.
  const question = useId();
  const button = useLostFocus<HTMLButtonElement>(isAsking);
  return (
    <Card className="border-destructive/40">
      <SettingsSection title={t("danger.title")}>
        <div className="mt-4 flex items-center justify-between gap-3">
          <div className="min-w-0">
            <h3 className="text-xs font-medium text-foreground">{t("danger.signOut")}</h3>
            <p className="mt-0.5 text-xs text-muted-foreground">{t("danger.signOutDesc")}</p>
          </div>
          <SignOutHere />
        </div>
        <div className="mt-4 flex flex-wrap items-center justify-between gap-3 border-t pt-4">
          <p className="min-w-48 flex-1 text-xs text-muted-foreground">
            Permanently delete your account and all data. This cannot be undone.
          </p>
          <Button
            ref={button}
            variant="destructive"
            aria-expanded={isAsking}
            aria-controls={isAsking ? question : undefined}
            className="shrink-0"
            onClick={() => setAsking(!isAsking)}
          >
            Delete Account
          </Button>
        </div>
        {isAsking && (
          <div id={question} className="mt-4">
            <DeleteAccountForm onClose={() => setAsking(false)} />
          </div>
        )}
      </SettingsSection>
    </Card>
  );
}
