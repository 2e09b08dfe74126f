/*
 * Holds the form for notification preferences. The stored ones are read and handed to useChanges,
 * whose merged values feed the sections, while each flip comes back through `change`. Nothing is
 * sent until the save button is pressed, and then only the changes go out, not the whole set. The
 * sound section is given neither the values nor `change`, so it stands apart from the save and
 * cancel buttons.
 */
import { useQuery } from "@tanstack/react-query";
import { usePlatformFeatures } from "~/core/entitlements/use-platform-features";
import { LoadingForm } from "~/core/late-form";
import { useSafeTranslations } from "~/core/translation";
import { useChanges } from "~/core/use-changes";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { SettingsSection } from "~/ui/settings-section";
import { SubmitButton } from "~/ui/submit-button";
import { UnreadSettings } from "~/ui/unread-note";
import { DeliveryMethods } from "./delivery-methods";
import { ChannelNames, NoticeTypeRow } from "./notice-type-row";
import { noticeTypes } from "./notice-types";
import { notificationPreferences, useSaveNotificationPreferences } from "./notification-preferences";
import { SoundSettings } from "./sound-settings";

/**
 * The page also uses the user's id as the key, so another user starts with fresh state instead of
 * the unsaved changes of the one before.
 */
export function NotificationSettings({ userId }: { userId: string }) {
  const t = useSafeTranslations("notifications");
  const common = useSafeTranslations("common");
  const { features, isLoading: isTierUnknown } = usePlatformFeatures();
  // When the first read fails there is no data, and the empty object makes the switches show off.
  // Somebody who has never saved isn't such a case: the read itself hands back firstPreferences
  // for them.
  const { data: stored = {}, isPending, isError, refetch } = useQuery(notificationPreferences(userId));
  const { changes, values, hasChanges, change, settle, drop } = useChanges(stored);
  // Its own success handler puts the saved row into the cache before the button's handler calls
  // `settle`, so the stored values are already new when the changes are settled.
  const save = useSaveNotificationPreferences(userId);
  // Guards both buttons: without changes there is nothing to save or drop, and during a save the
  // same changes can't be sent twice.
  const canDecide = hasChanges && !save.isPending;

  // Waits for the membership as well, since it decides which priority rows are locked; a paying
  // user could otherwise see the upgrade button for a moment. A failed read is no longer pending,
  // so it goes on to the form and its note.
  if (isPending || isTierUnknown) {
    return (
      // On narrow screens the recent alerts stand below. The height keeps them off the screen until the settings are
      // there, so that they don't jump.
      <div className="max-md:min-h-dvh">
        <LoadingForm label="Loading notification settings" />
      </div>
    );
  }
  // The switches stay usable during a save. That is why `settle` gets the very changes that were
  // sent: a choice made in the meantime isn't among them.
  return (
    <Card className="divide-y">
      {isError && (
        <UnreadSettings onRetry={refetch}>
          Your saved choices couldn't be read, so every switch below shows off. What you change is saved, and nothing
          else.
        </UnreadSettings>
      )}
      <SettingsSection
        title={t("deliveryMethods", { defaultValue: "Delivery Methods" })}
        text={t("deliveryMethodsHelp", { defaultValue: "Choose how you receive notifications" })}
      >
        <DeliveryMethods preferences={values} onChange={change} />
      </SettingsSection>
      <SettingsSection
        title={t("soundNotifications", { defaultValue: "Sound Notifications" })}
        text={t("soundNotificationsHelp", { defaultValue: "Control sound alerts for real-time notifications" })}
      >
        <SoundSettings />
      </SettingsSection>
      <SettingsSection
        title={t("notificationTypes", { defaultValue: "Notification Types" })}
        text={t("notificationTypesHelp", {
          defaultValue: "Select which notifications you want to receive and how",
        })}
      >
        <ChannelNames />
        <ul className="-mb-3 divide-y sm:mt-2">
          {noticeTypes.map((type) => (
            <NoticeTypeRow
              key={type.name}
              type={type}
              isLocked={type.isPriority && !features.hasPriorityAlerts}
              preferences={values}
              onChange={change}
            />
          ))}
        </ul>
      </SettingsSection>
      {/* Stays in view while something is unsaved, also for somebody who changes a switch far above. */}
      <div
        className={cn(
          "-mt-px flex justify-end gap-2 rounded-b-lg border-t bg-card px-4 py-3 sm:px-5",
          hasChanges && "sticky bottom-(--mobile-nav-height)",
        )}
      >
        <Button variant="outline" size="lg" disabled={!canDecide} onClick={drop}>
          {common("cancel")}
        </Button>
        <SubmitButton
          type="button"
          size="lg"
          className="min-w-32"
          disabled={!canDecide}
          isBusy={save.isPending}
          busyLabel={common("saving")}
          onClick={() => save.mutate(changes, { onSuccess: () => settle(changes) })}
        >
          {common("save", { defaultValue: "Save Changes" })}
        </SubmitButton>
      </div>
    </Card>
  );
}
