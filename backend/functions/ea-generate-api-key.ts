/*
 * Lets signed-in users manage the keys of their trading terminals: the action in the body decides
 * whether a key is made or switched off.
 */
import { z } from "zod";
import type { Handler } from "../server/backend";
import { json, Refusal } from "../server/http";
import { jsonBody } from "../server/json-body";
import { signedInUser } from "../server/signed-in-user";
import { newTerminalKey, permissions } from "./terminal-key";

/**
 * Labels are trimmed before they are measured, so blanks alone are refused.
 */
const order = z.discriminatedUnion("action", [
  z.object({
    action: z.literal("generate"),
    label: z.string().trim().min(1).max(64),
    permissions: z.array(z.enum(permissions)).min(1),
  }),
  z.object({ action: z.literal("revoke"), key_id: z.string() }),
]);

/** Makes a key for the user's trading terminal, or ends one for good. */
export const eaGenerateApiKey: Handler = async (request, backend) => {
  const user = await signedInUser(request, backend);
  const wanted = await jsonBody(request, order);
  if (wanted.action === "generate") return json({ key: await newTerminalKey(backend, user, wanted) });

  // Comparing the id as text makes a malformed one match nothing, so it gets the same 404 as
  // somebody else's key.
  const [key] = await backend.db.as(user, (sql) =>
    sql("update ea_api_keys set is_active = false where id::text = $1 and user_id = auth.uid() returning id", [
      wanted.key_id,
    ]),
  );
  if (!key) throw new Refusal(404, "You have no such key");
  return json({ success: true });
};
