import { queryOptions, useMutation, useQueryClient } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { oneOrNone, savedRow } from "~/core/backend/rows";
import type { Channel } from "./channels";
import { type NoticeType, noticeTypes } from "./notice-types";

/** A switch that isn't there is off. */
export type NotificationPreferences = Partial<Omit<Tables<"notification_preferences">, "user_id">>;

/** What holds for somebody who has never saved anything: the same as the table's defaults. */
export const firstPreferences: NotificationPreferences = {
  email_enabled: true,
  in_app_enabled: true,
  ...Object.fromEntries(
    noticeTypes
      .filter(({ isPriority }) => !isPriority)
      .flatMap(({ name }) => [
        [`${name}_email`, true],
        [`${name}_in_app`, true],
      ]),
  ),
};

/**
 * The state of the switch for one type of notice in one channel. While the channel itself is off, the switch is shown
 * as off, whatever is stored for it.
 */
export function noticeSwitch(type: NoticeType["name"], channel: Channel, preferences: NotificationPreferences) {
  const isOpen = Boolean(preferences[`${channel}_enabled`]);
  return { isOpen, isOn: isOpen && Boolean(preferences[`${type}_${channel}`]) };
}

const table = () => getBackendClient().from("notification_preferences");

export const notificationPreferences = (userId: string) =>
  queryOptions({
    queryKey: ["notification-preferences", userId],
    meta: { shows: ["notification_preferences"] },
    queryFn: async (): Promise<NotificationPreferences> =>
      (await oneOrNone(table().select("*").eq("user_id", userId).maybeSingle())) ?? firstPreferences,
  });

/**
 * Sends only what was changed. The table's defaults fill the rest of a first row, and choices made in another tab stay.
 */
async function save(userId: string, changes: NotificationPreferences): Promise<NotificationPreferences> {
  const { data: changed } = await table().update(changes).eq("user_id", userId).select("*").maybeSingle();
  const first = { ...changes, user_id: userId };
  return changed ?? savedRow(table().insert(first).select("*").maybeSingle(), "The preferences were not saved");
}

export function useSaveNotificationPreferences(userId: string) {
  const queries = useQueryClient();
  return useMutation({
    mutationFn: (changes: NotificationPreferences) => save(userId, changes),
    onSuccess: (saved) => queries.setQueryData(notificationPreferences(userId).queryKey, saved),
    meta: {
      changes: ["notification_preferences"],
      done: "Notification preferences saved!",
      failed: "Failed to save preferences",
      reason: "unsaid",
    },
  });
}
