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
  // Coins that go to an address that was given up are lost: it is read again by whoever comes back to the page.
  staleTime: 0,
  refetchOnMount: "always",
  refetchOnWindowFocus: true,
});
