import { useState } from "react";
import { say } from "~/core/say";
import { readStored, store } from "~/core/storage";
import { useSafeTranslations } from "~/core/translation";
import { useUpgradePrompt } from "../use-upgrade-prompt";

const key = "vn-pro-mode";

/**
 * Whether this device shows the Pro tools. The choice stays when the plan has ended, and the tools are then shown
 * locked.
 */
export function useProMode(isProUser: boolean): [isProMode: boolean, toggle: () => void] {
  const t = useSafeTranslations("signals");
  const promptUpgrade = useUpgradePrompt();
  const [isProMode, setProMode] = useState(() => readStored(key) === "true");

  const toggle = () => {
    if (!isProUser) return promptUpgrade();
    setProMode(!isProMode);
    store(key, String(!isProMode));
    say(
      "info",
      isProMode
        ? t("toasts.proModeOff", { defaultValue: "Pro mode disabled" })
        : t("toasts.proModeOn", { defaultValue: "Pro mode enabled" }),
    );
  };
  return [isProMode, toggle];
}
