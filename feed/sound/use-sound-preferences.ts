import { useEffect } from "react";
import { storedRecord } from "../stored-record";
import { vibrateDevice } from "./vibrate-device";

export interface SoundPreferences {
  /** Without it the device plays nothing. */
  soundEnabled: boolean;
  newSignalSound: boolean;
  priceAlertSound: boolean;
  vibrationEnabled: boolean;
}

const { current, change, useRecord } = storedRecord<SoundPreferences>("vornacle_sound_preferences", {
  soundEnabled: true,
  newSignalSound: true,
  priceAlertSound: true,
  vibrationEnabled: true,
});

const toggleSound = () => change({ soundEnabled: !current().soundEnabled });

function vibrate(milliseconds = 200): void {
  if (current().vibrationEnabled) vibrateDevice(milliseconds);
}

/** The device's sound and vibration switches. */
export function useSoundPreferences() {
  const preferences = useRecord();
  // Stores all preferences at the first use, so that changed defaults of a later version don't change them.
  useEffect(() => change({}), []);
  return {
    preferences,
    updatePreferences: change,
    toggleSound,
    vibrate,
    isSoundEnabled: preferences.soundEnabled,
  };
}
