import type { Backend } from "../../server/backend";
import type { Caller } from "../../server/database";
import { Refusal } from "../../server/http";
import { digestOf } from "../../server/secrets";

/** How many requests are left, and when the minute ends, in seconds since 1970. */
export interface Allowance {
  left: number;
  endsAt: number;
}

interface ApiKey {
  /** The key's owner: requests see what the owner may see. */
  owner: Caller;
  scopes: string[];
  /** Below zero when this request was one too many. */
  allowance: Allowance;
}

/** One statement finds the key, counts the request and tells what is left, so that requests of one moment all count. */
const countRequest = `
  with key as (
    select k.id, k.user_id, k.scopes, k.rate_limit_per_minute as most
    from public_api_keys k join public_api_key_secrets s on s.key_id = k.id
    where s.digest = $1 and k.is_active and (k.expires_at is null or k.expires_at > now()) and may_use_api(k.user_id)
    for no key update of k
  ), counted as (
    update public_api_key_secrets s set
      window_started_at = case when s.window_started_at > now() - interval '1 minute' then s.window_started_at else now() end,
      window_requests = case when s.window_started_at > now() - interval '1 minute' then s.window_requests else 0 end + 1
    from key where s.key_id = key.id
    returning key.*, key.most - s.window_requests as left, s.window_started_at + interval '1 minute' as ends
  ), served as (
    update public_api_keys k set last_used_at = now(), total_requests = k.total_requests + 1
    from counted where k.id = counted.id and counted.left >= 0
  )
  select user_id, scopes, "left", extract(epoch from ends)::float8 as ends from counted`;

export async function admitKey({ db }: Backend, rawKey: string | null): Promise<ApiKey> {
  const [key] = rawKey ? await db.service((sql) => sql(countRequest, [digestOf(rawKey)])) : [];
  if (!key) throw new Refusal(401, "Missing or invalid bearer token.", "unauthorized");
  return {
    owner: { role: "authenticated", claims: { sub: key.user_id, role: "authenticated" } },
    scopes: key.scopes,
    allowance: { left: key.left, endsAt: Math.ceil(key.ends) },
  };
}
