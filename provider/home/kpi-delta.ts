export interface KpiDelta {
  value: number;
  /** "%" or "pp"; none for a count. */
  unit?: string;
  /** The time to which it belongs: "new this week". */
  label?: string;
  /** By default the sign of the value. */
  direction?: "up" | "down" | "flat";
  /** False for losses and costs, which are better when they fall. */
  goodWhenUp?: boolean;
}

const spoken = { up: "Up", down: "Down", flat: "No change" };

export function deltaLook({ value, unit = "", label, direction, goodWhenUp = true }: KpiDelta) {
  const way = direction ?? (value > 0 ? "up" : value < 0 ? "down" : "flat");
  const isGood = (way === "up") === goodWhenUp;
  return {
    direction: way,
    mood: way === "flat" ? ("muted" as const) : isGood ? ("buy" as const) : ("sell" as const),
    text: `${value > 0 ? "+" : ""}${value}${unit}`,
    /** The change in words, for people who can't see the arrow. */
    words: [spoken[way], `${Math.abs(value)}${unit}`, label].filter(Boolean).join(" "),
  };
}
