/*
 * Reads the register of payment gateways and adds entries to it. The query declares that it shows
 * the payment_gateways table, and addGateway turns the typed form values into a row of that table.
 */
import { queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { rowsOf } from "~/core/backend/rows";
import { insertOnce } from "~/core/backend/stored-once";

export type PaymentGateway = Tables<"payment_gateways">;

/**
 * Sorting by id after name keeps gateways of the same name in a steady order.
 */
export const paymentGateways = queryOptions({
  queryKey: ["admin-payment-gateways"],
  meta: { shows: ["payment_gateways"] },
  queryFn: (): Promise<PaymentGateway[]> =>
    rowsOf(getBackendClient().from("payment_gateways").select("*").order("name").order("id")),
  refetchOnMount: "always",
});

interface NewGateway {
  name: string;
  gateway_type: "fiat" | "crypto";
  api_key_hint: string;
  /** The typed text, with commas between the coins. */
  supported_cryptos: string;
}

/**
 * Blank pieces vanish because flatMap flattens the empty array: "BTC, , ETH" gives BTC and ETH.
 * Duplicates and letter case are kept.
 */
const coinsIn = (text: string): string[] => text.split(",").flatMap((coin) => coin.trim() || []);

/** Adds a gateway, which stays inactive until somebody switches it on. */
export async function addGateway({ name, gateway_type, api_key_hint, supported_cryptos }: NewGateway): Promise<void> {
  const coins = gateway_type === "crypto" ? coinsIn(supported_cryptos) : [];
  await insertOnce("payment_gateways", {
    name,
    gateway_type,
    status: "inactive",
    api_key_hint: api_key_hint || null,
    credentials_hint: null,
    supported_cryptos: coins.length > 0 ? coins : undefined,
  });
}
