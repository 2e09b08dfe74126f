interface More {
  /** Of several with the same one, only the latest stands. */
  id?: string;
  description?: string;
  /** How long it stands, in milliseconds. */
  duration?: number;
  action?: { label: string; onClick: () => void };
}

/** Says something in a toast. The script for it comes after the first paint, so that no page waits for it. */
export const say = (kind: "success" | "info" | "error", text: string, more?: More): void =>
  void import("sonner").then(({ toast }) => toast[kind](text, more));
