/*
 * Checks the stored settings of one integration for the staff page. A single query brings both the
 * caller's permission and the integration's row, and the checks after it go from permission to
 * existence, then to the switch and the fields. Missing rights and unknown names are refusals,
 * while an incomplete integration is a normal answer with success false.
 */
import { z } from "zod";
import type { Handler } from "../server/backend";
import { json, Refusal } from "../server/http";
import { jsonBody } from "../server/json-body";
import { signedInUser } from "../server/signed-in-user";

/** What each integration needs in `config`. Its secrets are never there. */
const neededFields: Record<string, string[]> = {
  exness: ["server", "login"],
  metatrader: ["server", "login", "platform"],
  ctrader: ["client_id"],
  stripe: ["publishable_key"],
  paypal: ["client_id", "mode"],
  crypto: ["wallet_address", "provider"],
};

/** Tells whether an integration is switched on and filled in. No outside service is asked. */
export const testIntegration: Handler = async (request, backend) => {
  const user = await signedInUser(request, backend);
  const { integration_name: name } = await jsonBody(request, z.object({ integration_name: z.string() }));
  // The one-row caller on the left of the join yields a row even if no integration has this name,
  // so a missing permission and a missing integration can be told apart.
  const [found] = await backend.db.as(user, (sql) =>
    sql(
      `select may('settings', 'view') as may, i.is_connected, i.config
       from (select) caller left join integration_configs i on i.integration_name = $1`,
      [name],
    ),
  );
  if (!found?.may) throw new Refusal(403, "Only staff who may view settings can do this");
  // For an unknown name the outer join leaves is_connected null, whereas false means switched off.
  if (found.is_connected === null) throw new Refusal(404, "There is no such integration");
  // Blank values count as missing. A name without an entry in neededFields needs nothing.
  const missing = (neededFields[name] ?? []).filter((field) => !String(found.config?.[field] ?? "").trim());
  if (!found.is_connected) return json({ success: false, message: "This integration is switched off" });
  if (missing.length > 0) {
    // Turns client_id into "client id" for the message.
    const fields = missing.map((field) => field.replaceAll("_", " ")).join(", ");
    return json({ success: false, message: `Fill in and save first: ${fields}` });
  }
  return json({ success: true, message: "Switched on, and everything is filled in" });
};
