import type { Handler } from "../server/backend";
import { json } from "../server/http";
import { offeredWallets } from "../server/offered-wallets";
import { signedInUser } from "../server/signed-in-user";

/** The addresses to which plans are paid. The page's buttons stand in the same order. */
export const getCryptoWallets: Handler = async (request, backend) => {
  await signedInUser(request, backend);
  return json({ wallets: offeredWallets(backend.settings) });
};
