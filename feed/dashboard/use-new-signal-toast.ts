import { useRef } from "react";
import { useLiveRows } from "~/core/backend/use-live-rows";
import { useLocaleRouter } from "~/core/locale/navigation";
import { say } from "~/core/say";
import { useSafeTranslations } from "~/core/translation";
import { useNotificationSound } from "~/feed/sound/use-notification-sound";
import { useSoundPreferences } from "~/feed/sound/use-sound-preferences";
import { useIsOwnProvider } from "~/provider/use-own-provider";

const silence = 10_000;

/**
 * Tells with a toast and a sound that somebody else has published a signal. Signals that follow within ten seconds
 * aren't told of.
 */
export function useNewSignalToast(): void {
  const t = useSafeTranslations("signals");
  const { soundEnabled, newSignalSound } = useSoundPreferences().preferences;
  const { playSignalAlert } = useNotificationSound();
  const { push } = useLocaleRouter();
  const isOwnProvider = useIsOwnProvider();
  const lastTime = useRef(0);
  const isQuiet = () => Date.now() - lastTime.current < silence;

  useLiveRows("signals-realtime-dashboard", [{ table: "signals", event: "INSERT" }], {
    onChange: async ({ new: signal }) => {
      // Checked again after the provider was looked up, since another signal may have been told of meanwhile.
      if (isQuiet() || (await isOwnProvider(signal.provider_id)) || isQuiet()) return;
      lastTime.current = Date.now();
      say("success", t("toasts.newSignal", { defaultValue: "New signal received!" }), {
        description: `${signal.asset} - ${String(signal.direction).toUpperCase()}`,
        action: { label: "Open", onClick: () => push(`/signals/${signal.id}`) },
      });
      if (soundEnabled && newSignalSound) playSignalAlert(false);
    },
    onSubscribed: () => {},
  });
}
