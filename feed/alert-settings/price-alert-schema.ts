/*
 * Checks and tidies a new price alert, so that " btc " is stored as "BTC".
 */
import { z } from "zod";

export const priceAlertSchema = z.object({
  asset: z.string().trim().min(1, "Asset is required").toUpperCase(),
  target_price: z.number("Price is required"),
  direction: z.enum(["above", "below"]),
});

export type NewPriceAlert = z.output<typeof priceAlertSchema>;
