import { useRef } from "react";
import { useLiveRows } from "~/core/backend/use-live-rows";
import { say } from "~/core/say";
import { useSafeTranslations } from "~/core/translation";
import { useNotificationSound } from "~/feed/sound/use-notification-sound";
import { useSoundPreferences } from "~/feed/sound/use-sound-preferences";

const silence = 10_000;

/** Says and sounds that somebody has published a signal, once for all that come within ten seconds. */
export function useNewSignalToast(): void {
  const t = useSafeTranslations("signals");
  const { soundEnabled, newSignalSound } = useSoundPreferences().preferences;
  const { playSignalAlert } = useNotificationSound();
  const lastTime = useRef(0);

  useLiveRows("signals-realtime-dashboard", [{ table: "signals", event: "INSERT" }], {
    onChange: ({ new: signal }) => {
      if (Date.now() - lastTime.current < silence) return;
      lastTime.current = Date.now();
      say("success", t("toasts.newSignal", { defaultValue: "New signal received!" }), {
        description: `${signal.asset} - ${String(signal.direction).toUpperCase()}`,
      });
      if (soundEnabled && newSignalSound) playSignalAlert(false);
    },
    onSubscribed: () => {},
  });
}
