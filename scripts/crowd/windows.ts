import { ask, many, openSocket, thief, user } from "./backend";

const signalColumns = "id,asset,direction,entry_price,stop_loss,take_profit_1,status,result,created_at,provider_id";
const withProvider = `select=${signalColumns},providers(name,avatar_url,is_verified,win_rate)`;

/** About the same requests as an opened dashboard sends. */
const dashboardAsks = (own: string): [path: string, body?: unknown][] => [
  [`user_roles?select=role&user_id=${own}`],
  [`profiles?select=username,full_name,avatar_url&user_id=${own}`],
  [`signals?${withProvider}&order=created_at.desc&limit=20`],
  [`signals?${withProvider}&status=eq.closed&order=closed_at.desc&limit=20`],
  [`signals?${withProvider}&status=eq.pending&order=created_at.desc&limit=6`],
  [`provider_followers?select=provider_id&user_id=${own}`],
  [`bookmarks?select=signal_id&user_id=${own}`],
  [`profiles?select=subscription_tier,subscription_expiry&user_id=${own}`],
  ["rpc/signal_current_prices", { p_symbols: ["EUR/GBP", "GBP/JPY", "US500", "XAU/USD"] }],
  [`signal_alerts?select=*&user_id=${own}&order=created_at.desc&limit=50`],
  ["rpc/my_conversations", {}],
  [`chat_group_members?select=group_id,role,muted_until&user_id=${own}`],
  [`community_read_receipts?select=convo_id,muted_until&user_id=${own}&convo_type=eq.dm`],
  ["rpc/my_group_activity", {}],
];

const feeds = [
  { event: "INSERT", schema: "public", table: "signals" },
  { event: "*", schema: "public", table: "chat_group_messages" },
  { event: "INSERT", schema: "public", table: "signal_alerts", filter: `user_id=eq.${user.id}` },
];

/** Opens a dashboard with its channels, with six requests at a time, as in a browser. Returns how many were refused. */
async function openWindow(from: string): Promise<number> {
  const socket = await openSocket(from);
  let refused = 0;
  const joined = new Promise<void>((resolve) => {
    let answers = 0;
    socket.on("message", (text) => {
      const [, , , event, payload] = JSON.parse(String(text));
      if (event !== "phx_reply") return;
      if (payload.status !== "ok") refused += 1;
      if (++answers === feeds.length) resolve();
    });
  });
  for (const [at, feed] of feeds.entries()) {
    const config = { postgres_changes: [feed] };
    socket.send(JSON.stringify([`${at}`, `${at}`, `realtime:${at}`, "phx_join", { config, access_token: thief }]));
  }
  const asks = dashboardAsks(`eq.${user.id}`);
  const askNext = async () => {
    for (let next = asks.shift(); next; next = asks.shift()) {
      const [path, body] = next;
      if ((await ask(`/rest/v1/${path}`, { body, token: thief, from })).status !== 200) refused += 1;
    }
  };
  await Promise.all([...many(6, askNext), joined]);
  socket.terminate();
  return refused;
}

/**
 * A hundred people, each at a network of their own, open three windows one after the other, and all at the same time.
 */
export async function openAll() {
  const lasted: number[] = [];
  let refused = 0;
  const openThree = async (person: number) => {
    for (let window = 0; window < 3; window++) {
      const began = performance.now();
      refused += await openWindow(`10.1.${person}.1`);
      lasted.push(Math.round(performance.now() - began));
    }
  };
  await Promise.all(many(100, (person) => openThree(person)));
  lasted.sort((a, b) => a - b);
  return { "windows of 100 people": lasted.length, refused, "median (ms)": lasted[150], "slowest (ms)": lasted.at(-1) };
}
