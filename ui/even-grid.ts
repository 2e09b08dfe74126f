import { cn } from "./cn";

/** Two or three cards side by side, whichever leaves no gap. A last card that stands alone fills its row. */
export const evenGrid = (count: number) =>
  cn(
    "grid gap-3 sm:grid-cols-2",
    count % 3 === 0 && "lg:grid-cols-3",
    count % 2 === 1 && (count % 3 === 0 ? "sm:max-lg:*:last:col-span-2" : "sm:*:last:col-span-2"),
  );
