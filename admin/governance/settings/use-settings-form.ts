import { useMutation } from "@tanstack/react-query";
import { type PlatformSetting, useUpdatePlatformSetting } from "~/core/entitlements/platform-settings";
import { useChanges } from "~/core/use-changes";
import { type SettingKey, type SettingValues, settingText } from "./setting-values";

/** What was typed lies over the stored settings, also when one of them is saved or changed elsewhere meanwhile. */
export function useSettingsForm(rows: PlatformSetting[]) {
  const stored: SettingValues = Object.fromEntries(rows.map(({ key, value }) => [key, value]));
  const { changes, values, hasChanges, change, settle, drop } = useChanges(stored);
  const update = useUpdatePlatformSetting();
  const save = useMutation({
    mutationFn: async () => {
      // One after the other, in the order of the rows. Where one fails, the rest stays as it was typed.
      for (const key of Object.keys(values)) {
        const text = changes[key];
        if (typeof text !== "string") continue;
        if (text !== stored[key]) await update.mutateAsync({ key, value: text });
        settle({ [key]: text });
      }
    },
    // Each setting that is written says by itself what it changes, and why it failed.
    meta: { changes: [], done: "Settings saved successfully" },
  });
  return {
    text: (key: SettingKey) => settingText(values, key),
    change: (key: SettingKey, text: string) => change({ [key]: text }),
    /** Ends what was typed for one setting, which has been given a value in another way. */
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
