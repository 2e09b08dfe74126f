import { prepareSite } from "../scripts/prepare-site";
import { startTestBackend } from "./test-backend";

/** Builds the site with the content of the sample data, and returns its folder. */
export async function prepareSampleSite(): Promise<string> {
  const { addresses, stop } = await startTestBackend();
  return prepareSite(addresses.backend).finally(stop);
}
