/**
 * Lets a user's trading terminal report to the running backend once, so that its page shows a connection:
 * `npx tsx backend/seed/terminal.ts elite@vornacle.test`
 */
import { readFileSync } from "node:fs";
import { join } from "node:path";
import { createClient } from "@supabase/supabase-js";
import { WebSocket } from "ws";
import { settingsFrom } from "../server/settings";
import { instrumentOf } from "./instruments";

const email = process.argv[2] ?? "elite@vornacle.test";
const { port, dataDir, keysFile } = settingsFrom(process.env);
/**
 * The service key passes the row rules, which lets this script write rows for somebody else
 * without signing in as them.
 */
const keys = JSON.parse(readFileSync(keysFile ?? join(dataDir, "keys.json"), "utf8"));
const backend = createClient(`http://localhost:${port}`, keys.service, {
  auth: { persistSession: false },
  realtime: { transport: WebSocket as never }, // the package asks for one in Node 20, though it isn't used here
});

const { data: person } = await backend
  .from("profiles")
  .select("user_id")
  .eq("email", email)
  .maybeSingle()
  .throwOnError();
// With maybeSingle an unknown address gives null and no error, so it has to be caught here, before
// user_id is read.
if (!person) throw new Error(`Nobody has the address ${email}`);

const balance = 12_480.5;
/**
 * The open positions are 64.20 ahead, which makes 12,544.70. With a margin of 740, 11,804.70 stay
 * free and the margin level is about 1,695 percent.
 */
const equity = balance + 64.2;
const margin = 740;
await backend
  .from("ea_account_snapshots")
  .insert({
    user_id: person.user_id,
    account_login: "5012884",
    account_server: "Sample-Demo",
    platform: "MT5",
    balance,
    equity,
    margin_used: margin,
    free_margin: equity - margin,
    margin_level: (equity / margin) * 100,
    leverage: 100,
    open_positions_count: 2,
  })
  .throwOnError();

const order = (command_type: string, asset: string, volume: number, status: string, minutesAgo: number) => {
  const { price, dailyMove } = instrumentOf(asset);
  // Puts stop and target on the right sides of the price. At a price of 100 and a daily move of
  // 0.01, a buy gets 99.4 and 101.4, a sell 100.6 and 98.6. Whatever doesn't begin with "sell",
  // "close" among it, counts as a buy.
  const way = command_type.startsWith("sell") ? -1 : 1;
  const isFilled = status === "executed";
  const created = Date.now() - minutesAgo * 60_000;
  // Only an executed order has a fill and a ticket. The ticket number is built from the minutes
  // (95 gives 88120095), so two executed orders need different ones.
  return {
    user_id: person.user_id,
    command_type,
    symbol: asset.replace("/", ""),
    volume,
    entry_price: price,
    stop_loss: price * (1 - way * dailyMove * 0.6),
    take_profit: price * (1 + way * dailyMove * 1.4),
    status,
    created_at: new Date(created).toISOString(),
    executed_at: isFilled ? new Date(created + 412).toISOString() : null,
    fill_price: isFilled ? price * 1.00002 : null,
    fill_slippage: isFilled ? price * 0.00002 : null,
    ticket_id: isFilled ? String(88_120_000 + minutesAgo) : null,
    error_message: status === "failed" ? "Market closed" : null,
    risk_percentage: 0.5,
    account_balance_at_open: balance,
  };
};
// The client returns errors instead of throwing them; without throwOnError the message below would
// appear even if nothing was written.
await backend
  .from("ea_trade_commands")
  .insert([
    order("buy", "EUR/USD", 0.4, "executed", 95),
    order("sell_limit", "GBP/USD", 0.3, "executed", 61),
    order("close", "DE40", 0.2, "executed", 34),
    order("buy_stop", "US500", 0.1, "sent", 6),
    order("buy", "XAU/USD", 0.1, "failed", 240),
    order("buy_limit", "XAG/USD", 0.1, "pending", 1),
  ])
  .throwOnError();

console.log(`The terminal of ${email} has reported.`);
