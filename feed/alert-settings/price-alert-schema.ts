import { z } from "zod";
import { requiredPrice } from "~/signals/level-schema";

export const priceAlertSchema = z.object({
  asset: z.string().trim().min(1, "Asset is required").toUpperCase(),
  target_price: requiredPrice("Price"),
  direction: z.enum(["above", "below"]),
});

export type NewPriceAlert = z.output<typeof priceAlertSchema>;
