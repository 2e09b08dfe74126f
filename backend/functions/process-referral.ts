import { z } from "zod";
import type { Handler } from "../server/backend";
import { json } from "../server/http";
import { jsonBody } from "../server/json-body";

const claim = z.object({
  referral_code: z.string().catch(""),
  new_user_id: z.string().catch(""),
  new_user_email: z.string().catch(""),
});

/** Only an account that was just made with this very code counts, and never for its own owner. */
const creditReferrer = `
  insert into referrals (referrer_id, referred_id)
  select p.user_id, u.id
  from auth.users u join profiles p on p.referral_code = u.raw_user_meta_data ->> 'referred_by'
  where u.id::text = $1 and u.email = lower(trim($2)) and p.referral_code = $3 and p.user_id <> u.id
    and u.created_at > now() - interval '1 hour'
  on conflict (referred_id) do nothing`;

/** Notes who brought a new user. The request comes without a session, so every word of it is looked up. */
export const processReferral: Handler = async (request, { db }) => {
  const { referral_code, new_user_id, new_user_email } = await jsonBody(request, claim);
  await db.service((sql) => sql(creditReferrer, [new_user_id, new_user_email, referral_code]));
  return json({ success: true });
};
