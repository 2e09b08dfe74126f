import { z } from "zod";
import type { Handler } from "../server/backend";
import { json } from "../server/http";
import { jsonBody } from "../server/json-body";
import { callerOf } from "../server/tokens";

const claim = z.object({
  referral_code: z.string().catch(""),
  new_user_id: z.string().catch(""),
  new_user_email: z.string().catch(""),
});

/**
 * Counts only for an account of the last hour that has signed up with this code or sends the request itself, and never
 * for the code's owner.
 */
const creditReferrer = `
  insert into referrals (referrer_id, referred_id)
  select p.user_id, u.id
  from auth.users u join profiles p on p.referral_code = $3
  where u.id::text = $1 and u.email = lower(trim($2)) and p.user_id <> u.id
    and (u.raw_user_meta_data ->> 'referred_by' = $3 or u.id::text = $4)
    and u.created_at > now() - interval '1 hour'
  on conflict (referred_id) do nothing`;

/**
 * Notes who has invited a new user. Before the address is confirmed there is no session, so the database checks all
 * that the request says.
 */
export const processReferral: Handler = async (request, backend) => {
  const { referral_code, new_user_id, new_user_email } = await jsonBody(request, claim);
  const { sub = null } = callerOf(request, backend).claims;
  await backend.db.service((sql) => sql(creditReferrer, [new_user_id, new_user_email, referral_code, sub]));
  return json({ success: true });
};
