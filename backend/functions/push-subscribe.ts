/*
 * Registers a browser for push messages on behalf of the signed-in user. The session is checked
 * before the body is read, and the limit before anything is written.
 */
import { z } from "zod";
import type { Handler } from "../server/backend";
import { json } from "../server/http";
import { jsonBody } from "../server/json-body";
import { signedInUser } from "../server/signed-in-user";
import { refuseTooMany } from "../server/too-many";

const subscription = z.object({
  action: z.literal("subscribe"),
  endpoint: z.url({ protocol: /^https$/ }).max(2000),
  p256dh: z.string().min(1).max(500),
  auth: z.string().min(1).max(500),
});

/** Keeps a browser's push address for its latest user. */
export const pushSubscribe: Handler = async (request, backend) => {
  const user = await signedInUser(request, backend);
  const { endpoint, p256dh, auth } = await jsonBody(request, subscription);
  await refuseTooMany(backend, user.id, "push_subscriptions");
  // Runs as the user, so auth.uid() names the owner and the request can't. An endpoint that is
  // already stored changes its owner and both keys in place, which needs a unique constraint on
  // endpoint.
  await backend.db.as(user, (sql) =>
    sql(
      `insert into push_subscriptions (endpoint, user_id, p256dh, auth) values ($1, auth.uid(), $2, $3)
       on conflict (endpoint) do update
         set user_id = excluded.user_id, p256dh = excluded.p256dh, auth = excluded.auth`,
      [endpoint, p256dh, auth],
    ),
  );
  return json({ success: true });
};
