/** How the cached reads that every area can use begin; `signals/keys.ts` says what for. */
export const coreKeys = {
  alerts: ["signal-alerts"],
  platformFeatures: ["platform-features"],
  platformSetting: ["platform-setting"],
  platformSettings: ["platform-settings"],
  username: ["own-username"],
} as const;
