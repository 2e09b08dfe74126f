import { queryOptions } from "@tanstack/react-query";
import { callFunction } from "~/core/backend/call-function";

export interface CryptoWallet {
  address: string;
  /** The chain, as people know it. */
  network: string;
}

/** By coin, in the order in which they are offered. */
export type CryptoWallets = Partial<Record<string, CryptoWallet>>;

export const cryptoWallets = queryOptions({
  queryKey: ["crypto-wallets"],
  meta: { shows: [] },
  queryFn: async (): Promise<CryptoWallets> =>
    (await callFunction<{ wallets?: CryptoWallets } | null>("get-crypto-wallets"))?.wallets ?? {},
  // Read again whenever somebody comes back to the page, since coins sent to an address that was given up are lost.
  staleTime: 0,
  refetchOnMount: "always",
  refetchOnWindowFocus: true,
});
