import { z } from "zod";

/** An empty field needs no words of its own: the form says "Fill in all fields". */
export const priceAlertSchema = z.object({
  asset: z.string().trim().min(1, "").toUpperCase(),
  target_price: z.number("").positive("Price must be positive"),
  direction: z.enum(["above", "below"]),
});

export type NewPriceAlert = z.output<typeof priceAlertSchema>;
