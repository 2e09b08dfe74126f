/** "10:05"; hours are counted in minutes. */
export function durationText(seconds: number | null): string {
  if (!seconds) return "--:--";
  return `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, "0")}`;
}
