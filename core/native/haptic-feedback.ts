import type { HapticsPlugin, ImpactStyle, NotificationType } from "@capacitor/haptics";
import { isNativeApp } from "./shell";

/** A cue of the phone; a browser does nothing, and nobody waits for it. */
const cue = (play: (haptics: HapticsPlugin) => Promise<void>) => async (): Promise<void> => {
  if (!isNativeApp()) return;
  try {
    const { Haptics } = await import("@capacitor/haptics");
    await play(Haptics);
  } catch {
    // a phone without the plug-in stays still
  }
};

const impact = (style: `${ImpactStyle}`) => cue((haptics) => haptics.impact({ style: style as ImpactStyle }));
const notification = (type: `${NotificationType}`) =>
  cue((haptics) => haptics.notification({ type: type as NotificationType }));

export const hapticFeedback = {
  light: impact("LIGHT"),
  medium: impact("MEDIUM"),
  heavy: impact("HEAVY"),
  success: notification("SUCCESS"),
  warning: notification("WARNING"),
  error: notification("ERROR"),
};
