import { useLocaleRouter } from "~/core/locale/navigation";
import { say } from "~/core/say";
import { useSafeTranslations } from "~/core/translation";

/** Says what a Pro membership is needed for, with the way to it. */
export function useUpgradePrompt(): () => void {
  const t = useSafeTranslations("signals");
  const common = useSafeTranslations("common");
  const { push } = useLocaleRouter();
  return () =>
    say("info", t("toasts.upgradePrompt", { defaultValue: "Upgrade to Pro for advanced dashboard features" }), {
      action: { label: common("upgrade", { defaultValue: "Upgrade" }), onClick: () => push("/pricing") },
    });
}
