import type { Handler } from "../server/backend";
import { json } from "../server/http";
import { offeredWallets } from "../server/offered-wallets";
import { signedInUser } from "../server/signed-in-user";

/** Where plans are paid to. The buttons of the page have the order of these. */
export const getCryptoWallets: Handler = async (request, backend) => {
  await signedInUser(request, backend);
  return json({ wallets: offeredWallets(backend.settings) });
};
