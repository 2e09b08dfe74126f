import { z } from "zod";
import type { Tables } from "~/core/backend/database.gen";

/** The signed-in user's row, which always has an owner. */
export type ProviderRow = Tables<"providers"> & { user_id: string };

export const providerSpecializations = [
  "Forex",
  "Crypto",
  "Stocks",
  "Commodities",
  "Indices",
  "Day Trading",
  "Swing Trading",
  "Scalping",
  "Long-term",
  "Technical Analysis",
  "Fundamental Analysis",
  "News Trading",
];

export const providerPriceCurrencies = ["USD", "EUR", "GBP", "BTC", "USDT"] as const;

const currency = z.enum(providerPriceCurrencies);

/** An empty price means free. */
const price = z
  .number()
  .min(0, "A price can't be below zero")
  .nullable()
  .transform((typed) => typed ?? 0);

/** The fields by their tab. "Cancel" on a tab only resets the tab's own. */
const fields = {
  profile: {
    name: z.string().trim().min(1, "Enter a display name"),
    description: z.string(),
    specializations: z.array(z.string()),
  },
  monetization: {
    subscription_price: price,
    subscription_currency: currency,
    free_signals_enabled: z.boolean(),
  },
};

export const settingsSchema = z.object({ ...fields.profile, ...fields.monetization });

export type ProviderSettings = z.output<typeof settingsSchema>;

export const fieldsOn = (tab: keyof typeof fields) => Object.keys(fields[tab]) as (keyof ProviderSettings)[];

/** The choice that a stored word means. Older rows hold "forex", which would otherwise be listed beside "Forex". */
const specializationIn = (word: string): string =>
  providerSpecializations.find((name) => name.toLowerCase() === word.toLowerCase()) ?? word;

/** The stored settings as the form shows them. */
export const storedSettings = (row: ProviderRow) => ({
  name: row.name,
  description: row.description ?? "",
  specializations: [...new Set(row.specializations?.map(specializationIn))],
  subscription_price: row.subscription_price ?? 0,
  subscription_currency: currency.safeParse(row.subscription_currency).data ?? "USD",
  free_signals_enabled: row.free_signals_enabled ?? true,
});
