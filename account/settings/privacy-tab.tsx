/*
 * Shows the privacy switches in two cards and saves them together with one button. The query
 * brings the stored row, useSwitches lays the user's unsaved presses over it, and the toggles draw
 * that mix and report each press back through touch. Saving sends only what useSwitches calls
 * changed, and the mutation names the same table that the query says it shows. If the first read
 * fails, a panel offers another try, and the switches stay usable.
 */
import { useMutation, useQuery } from "@tanstack/react-query";
import { useState } from "react";
import { useSafeTranslations } from "~/core/translation";
import { Card } from "~/ui/card";
import { ErrorPanel } from "~/ui/error-panel";
import { SettingsSection } from "~/ui/settings-section";
import { SubmitButton } from "~/ui/submit-button";
import { type PrivacySwitches, privacyPreferences, savePrivacy, switchesOf } from "./privacy-preferences";
import { SettingToggle } from "./setting-toggle";

type Switch = keyof PrivacySwitches;
/**
 * The name is typed as a key of the switches, so a misspelt one in the lists below doesn't
 * compile.
 */
type Row = [name: Switch, label: string, description: string];

/** Who sees what of the user, and what is counted. Nothing changes before it is saved. */
export function PrivacyTab({ userId }: { userId: string }) {
  const t = useSafeTranslations("settings");
  const common = useSafeTranslations("common");
  const { data: stored, error, isLoadingError, refetch } = useQuery(privacyPreferences(userId));
  const { switches, changed, touch } = useSwitches(stored);
  const save = useMutation({
    // Sends the changes as they were at the last render. If nothing has changed, the request still
    // goes out, with the user's id alone.
    mutationFn: () => savePrivacy(userId, changed),
    meta: {
      changes: ["feed_preferences"],
      done: "Privacy settings saved",
      failed: "Failed to save settings",
      reason: "unsaid",
    },
  });

  // Builds the list of one card. The mark for a coming feature goes to show_trading_activity
  // alone; that switch can be pressed and saved like the others.
  const toggles = (rows: Row[]) => (
    <ul className="mt-2 -mb-3 divide-y">
      {rows.map(([name, label, description]) => (
        <SettingToggle
          key={name}
          label={label}
          description={description}
          isOn={switches[name]}
          isComing={name === "show_trading_activity"}
          onChange={(isOn) => touch({ [name]: isOn })}
        />
      ))}
    </ul>
  );
  return (
    <div className="grid items-start gap-4 lg:grid-cols-2">
      {isLoadingError && (
        <ErrorPanel
          title="Couldn't load your saved settings"
          description="These switches may not show them. Saving changes only the ones that you press."
          error={error}
          className="p-5 lg:col-span-2"
          onRetry={refetch}
        />
      )}
      <Card>
        <SettingsSection title={t("privacy.title", { defaultValue: "Privacy Settings" })}>
          {toggles([
            [
              "public_profile",
              t("privacy.profileVisibility", { defaultValue: "Public Profile" }),
              t("privacy.profileVisibilityDesc", {
                defaultValue: "Allow others to see your profile and trading stats",
              }),
            ],
            ["show_online_status", t("privacy.showOnline"), t("privacy.showOnlineDesc")],
            [
              "show_trading_activity",
              t("privacy.showTradingStats"),
              t("privacy.showTradingStatsDesc", {
                defaultValue: "Display your signal tracking activity on your profile",
              }),
            ],
            ["allow_direct_messages", t("privacy.allowDM"), t("privacy.allowDMDesc")],
          ])}
        </SettingsSection>
      </Card>
      <Card>
        <SettingsSection title={t("privacy.dataTitle", { defaultValue: "Data & Analytics" })}>
          {toggles([
            [
              "usage_analytics",
              "Usage Analytics",
              "Help improve Vornacle by sharing anonymous usage data. For now it is stored with your account.",
            ],
            [
              "personalized_recs",
              "Personalized Recommendations",
              'Use your activity to suggest relevant providers and signals. So far, providers of the markets that you chose come first in "Recommended For You".',
            ],
          ])}
        </SettingsSection>
      </Card>
      <SubmitButton
        type="button"
        size="xl"
        className="w-full max-sm:h-11 lg:col-span-2"
        isBusy={save.isPending}
        busyLabel={common("saving")}
        onClick={() => save.mutate()}
      >
        {t("privacy.saveBtn")}
      </SubmitButton>
    </div>
  );
}

/**
 * Undefined means not read yet or unreadable, null means that the user has no saved row.
 * useSwitches treats the two differently, so don't merge them.
 */
type StoredRow = Awaited<ReturnType<typeof savePrivacy>> | null | undefined;

/** The switches as they are shown. What the user has touched holds until a later read brings other stored values. */
function useSwitches(stored: StoredRow) {
  const [known, setKnown] = useState(stored);
  const [touched, setTouched] = useState<Partial<PrivacySwitches>>({});
  // Sets state while rendering, which makes React render again before it shows anything, so the
  // old presses never flash over new stored values. setKnown has to run here, or the condition
  // would stay true and the rendering would never end.
  if (stored !== known) {
    setKnown(stored);
    // The first answer keeps the presses made while the row was still loading. Later answers, such
    // as the one after a save, clear them, because the stored values now count.
    if (known !== undefined) setTouched({});
  }
  // With public_profile stored as true, one press puts false into touched, and the switch counts
  // as changed. A second press puts true there, which equals the stored value, so it is no longer
  // saved.
  const shown = switchesOf(stored);
  // Saves only switches that differ from the stored ones, so that changes from another window stay. Where the stored
  // ones couldn't be read, it saves all that were touched.
  const changed = Object.entries(touched).filter(
    ([name, isOn]) => stored === undefined || isOn !== shown[name as Switch],
  );
  return {
    switches: { ...shown, ...touched },
    changed: Object.fromEntries(changed),
    // Merges into the latest state rather than the rendered one, so two quick presses on different
    // switches both hold.
    touch: (change: Partial<PrivacySwitches>) => setTouched((earlier) => ({ ...earlier, ...change })),
  };
}
