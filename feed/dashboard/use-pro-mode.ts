import { useState } from "react";
import { useLocaleRouter } from "~/core/locale/navigation";
import { say } from "~/core/say";
import { readStored, store } from "~/core/storage";
import { useSafeTranslations } from "~/core/translation";

const key = "vn-pro-mode";

/** Whether the device shows the Pro tools. It keeps that choice when the plan has ended, and shows them locked. */
export function useProMode(isProUser: boolean): [isProMode: boolean, toggle: () => void] {
  const t = useSafeTranslations("signals");
  const common = useSafeTranslations("common");
  const { push } = useLocaleRouter();
  const [isProMode, setProMode] = useState(() => readStored(key) === "true");

  const toggle = () => {
    if (!isProUser) {
      return say(
        "info",
        t("toasts.upgradePrompt", { defaultValue: "Upgrade to Pro for advanced dashboard features" }),
        {
          action: { label: common("upgrade", { defaultValue: "Upgrade" }), onClick: () => push("/pricing") },
        },
      );
    }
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
