import { z } from "zod";
import type { Handler } from "../server/backend";
import { json, Refusal } from "../server/http";
import { jsonBody } from "../server/json-body";
import { signedInUser } from "../server/signed-in-user";

const events = {
  modified: "was modified",
  closed: "was closed",
  cancelled: "was cancelled",
  expired: "has expired",
  deleted: "was deleted",
  break_even: "was closed at break-even",
};

const notice = z.object({
  signal_id: z.string(),
  action: z.enum(Object.keys(events) as (keyof typeof events)[]),
});

/** Tells everybody who follows, saved or copied a signal what its provider did with it. */
export const notifySignalModification: Handler = async (request, backend) => {
  const user = await signedInUser(request, backend);
  const { signal_id, action } = await jsonBody(request, notice);
  await backend.db.as(user, async (sql) => {
    const [signal] = await sql(
      `select s.id, s.asset || ' ' || upper(s.direction) as name
       from signals s join providers p on p.id = s.provider_id where s.id::text = $1 and p.user_id = auth.uid()`,
      [signal_id],
    );
    if (!signal) throw new Refusal(403, "Only the signal's provider can do this");
    await sql("select alert_about_signal(($1::text)::uuid, $2, $3)", [
      signal.id,
      `signal_${action}`,
      `${signal.name} ${events[action]}`,
    ]);
  });
  return json({ success: true });
};
