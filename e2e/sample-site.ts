import { prepareSite } from "../scripts/prepare-site";
import { startTestBackend } from "./test-backend";

/** The site as it is built beside the sample data. */
export async function prepareSampleSite(): Promise<string> {
  const { addresses, stop } = await startTestBackend();
  return prepareSite(addresses.backend).finally(stop);
}
