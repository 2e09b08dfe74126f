/*
 * Holds the reference tables and the two samples of the API page. Both samples grow out of one
 * made-up signal, so its id, asset and direction agree in the response and the webhook.
 */
import { siteOrigin } from "~/core/settings";

/**
 * The page uses `path` as the key, so each may occur once. It prints GET before every one.
 */
export const endpoints = [
  {
    path: "/signals",
    scope: "signals:read",
    text: "List recent signals. Optional query parameters provider_id, asset, direction, status and since (an ISO 8601 timestamp).",
  },
  { path: "/signals/{id}", scope: "signals:read", text: "One signal by id, including full analysis text." },
  {
    path: "/providers",
    scope: "providers:read",
    text: "Providers ranked by performance, best first. Providers in their early-access period are included for Elite keys.",
  },
  { path: "/providers/{id}", scope: "providers:read", text: "One provider's full profile and performance history." },
];

/**
 * Statuses are strings because "5xx" stands for a whole range.
 */
export const statuses: [status: string, meaning: string][] = [
  ["400", "Malformed request — check query params or JSON body."],
  ["401", "Missing or invalid bearer token."],
  ["403", "Valid key but missing required scope for this endpoint."],
  ["404", "Resource ID not found (or hidden from your account)."],
  ["429", "Rate limit exceeded. Respect X-RateLimit-Reset / Retry-After."],
  ["5xx", "Transient server error. Safe to retry with exponential backoff."],
];

/**
 * The prices fit a buy: the stop of 1.081 lies below the entry, both targets above it.
 */
const signal = {
  id: "7c9e6679-7425-40de-944b-e07fc1f90ae7",
  provider_id: "550e8400-e29b-41d4-a716-446655440000",
  asset: "EUR/USD",
  direction: "buy",
  entry_price: 1.0842,
  stop_loss: 1.081,
  take_profits: [1.0885, 1.092],
  status: "active",
  created_at: "2024-10-14T15:58:12.000000Z",
};

/**
 * The blank line parts headers from body, as in HTTP itself.
 */
export const sampleResponse = `HTTP/1.1 200 OK
Content-Type: application/json
X-RateLimit-Remaining: 58
X-RateLimit-Reset: 1728945600

${JSON.stringify({ data: [signal], next_cursor: null }, null, 2)}`;

const url = `${siteOrigin}/signals/${signal.id}`;
/**
 * The gain is that of the first target: (1.0885 - 1.0842) / 1.0842 is about 0.40 %, the same as
 * `pnl_percentage` below.
 */
const text = `Northline FX: EUR/USD BUY reached its target, +0.40 %\n${url}`;
/**
 * `content` and `text` carry the same message, for Discord and Slack. With the empty `parse` list,
 * Discord notifies nobody mentioned in it.
 */
const event = {
  content: text,
  text,
  allowed_mentions: { parse: [] },
  event: "tp_hit",
  signal_id: signal.id,
  provider_id: signal.provider_id,
  provider: "Northline FX",
  asset: signal.asset,
  direction: signal.direction,
  pnl_percentage: 0.4,
  created_at: "2024-10-14T18:20:41.000Z",
  url,
};

/**
 * `JSON.stringify` writes the line break within the message as \n.
 */
export const sampleWebhook = `POST /signals HTTP/1.1
Content-Type: application/json
X-Vornacle-Signature: <64 hexadecimal digits>

${JSON.stringify(event, null, 2)}`;
