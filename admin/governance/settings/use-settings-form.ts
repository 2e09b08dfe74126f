import { useMutation } from "@tanstack/react-query";
import { type PlatformSetting, useUpdatePlatformSetting } from "~/core/entitlements/platform-settings";
import { useChanges } from "~/core/use-changes";
import { type SettingKey, type SettingValues, settingText } from "./setting-values";

/** The settings with what was typed, which stays when stored settings change meanwhile. */
export function useSettingsForm(rows: PlatformSetting[]) {
  const stored: SettingValues = Object.fromEntries(rows.map(({ key, value }) => [key, value]));
  const { changes, values, hasChanges, change, settle, drop } = useChanges(stored);
  const update = useUpdatePlatformSetting();
  const save = useMutation({
    mutationFn: async () => {
      // Settings are saved one after the other. Where one fails, it and those behind it stay as they were typed.
      for (const key of Object.keys(values)) {
        const text = changes[key];
        if (typeof text !== "string") continue;
        if (text !== stored[key]) await update.mutateAsync({ key, value: text });
        settle({ [key]: text });
      }
    },
    // `update` names the changed tables for each setting, and says why one failed.
    meta: { changes: [], done: "Settings saved successfully" },
  });
  return {
    text: (key: SettingKey) => settingText(values, key),
    change: (key: SettingKey, text: string) => change({ [key]: text }),
    /** Discards what was typed for a setting that has been given its value in another way. */
    forget: (key: string) => settle({ [key]: changes[key] }),
    drop,
    hasChanges,
    update,
    save: () => save.mutate(),
    isBusy: save.isPending || update.isPending,
    isSaving: save.isPending,
  };
}

export type SettingsForm = ReturnType<typeof useSettingsForm>;
