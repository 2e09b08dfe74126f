import { useState } from "react";
import { tonePlayer } from "./tone-player";

/** Plays whatever it is told to: whether a sound is wanted, its caller asks the sound preferences. */
export function useNotificationSound() {
  const [playSound] = useState(tonePlayer);
  return {
    playSound,
    playSignalAlert: (isUrgent = false) => playSound(isUrgent ? "alert" : "success"),
  };
}
