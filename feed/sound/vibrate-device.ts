/** False on a device that can't vibrate. */
export function vibrateDevice(pattern: VibratePattern): boolean {
  if (typeof navigator.vibrate !== "function") return false;
  navigator.vibrate(pattern);
  return true;
}
