import type { Settings } from "./settings";

export interface Wallet {
  address: string;
  network: string;
}

const networks = { USDT_TRC20: "Tron (TRC20)", BTC: "Bitcoin", ETH: "Ethereum" };

/** The receiving wallets by coin. One without an address isn't offered. */
export const offeredWallets = ({ wallets }: Pick<Settings, "wallets">): Record<string, Wallet> =>
  Object.fromEntries(
    Object.entries(networks).flatMap(([coin, network]) => {
      const address = wallets[coin as keyof typeof networks];
      return address ? [[coin, { address, network }]] : [];
    }),
  );
