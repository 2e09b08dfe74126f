import { testAddresses } from "./addresses";

/** Sets a price, or brings the sample data back. */
export const tellBackend = (call: "price" | "reset", body = {}): Promise<Response> =>
  fetch(`${testAddresses.backend}/_dev/${call}`, { method: "POST", body: JSON.stringify(body) });
