/**
 * Turns the text of a push into the title and options of a browser notification. The text is
 * parsed as a record or else becomes the body, then each field gets its fallback, and the type
 * picks the buttons. The resulting `data` travels with the notification and later tells the click
 * handling where to lead.
 */
interface TradeFields {
  url?: string;
  type?: string;
  signal_id?: string;
  asset?: string;
  direction?: string;
  entry_price?: number;
  stop_loss?: number;
  take_profit?: number;
}

/** What the backend sends to a browser. */
export interface WebPushPayload {
  title?: string;
  body?: string;
  message?: string;
  icon?: string;
  tag?: string;
  requireInteraction?: boolean;
  url?: string;
  type?: string;
  data?: TradeFields;
}

const icon = "/icon-192.png";

/**
 * `clickTarget` compares these action names, so a renamed one must change there too. `open_app`
 * has no case of its own there and leads to the address in `data`.
 */
const signalActions = [
  { action: "view_signal", title: "View Signal", icon },
  { action: "open_mt5", title: "Open MT5", icon },
];
const tradeActions = [{ action: "view_trade", title: "View Trade" }];
const otherActions = [{ action: "open_app", title: "Open" }];

const signalTypes = ["signal_activated", "new_signal", "signal_win", "signal_loss", "signal_modified"];
const tradeTypes = ["trade_executed", "trade_closed"];

function actionsFor(type: string) {
  if (signalTypes.includes(type)) return signalActions;
  return tradeTypes.includes(type) ? tradeActions : otherActions;
}

/** The record in a push. Anything else is shown as the text it is. */
function payloadOf(text: string): WebPushPayload {
  try {
    const payload = JSON.parse(text);
    // `typeof null` is also `object`, hence the first test. Numbers and strings parse without an
    // error but fall through to the plain text.
    if (payload && typeof payload === "object") return payload;
  } catch {
    // plain text
  }
  return { body: text };
}

/** The notification that shows a push. A price of 0 is no price, so every false-like field counts as absent. */
export function notificationOf(text: string) {
  const push = payloadOf(text);
  const trade = push.data || {};
  const type = trade.type || push.type || "general";
  // Notifications with the same tag replace each other, and `renotify` alerts again when they do.
  // It needs a tag that isn't empty, which the fallback made from the time provides.
  return {
    title: push.title || "Vornacle",
    options: {
      body: push.body || push.message || "",
      icon: push.icon || icon,
      badge: "/vornacle-mark.png",
      tag: push.tag || `vn-${Date.now()}`,
      renotify: true,
      silent: false,
      requireInteraction: Boolean(push.requireInteraction),
      actions: actionsFor(type),
      data: {
        url: trade.url || push.url || "/dashboard",
        type,
        signal_id: trade.signal_id || null,
        asset: trade.asset || null,
        direction: trade.direction || null,
        entry_price: trade.entry_price || null,
        stop_loss: trade.stop_loss || null,
        take_profit: trade.take_profit || null,
      },
    },
  };
}

/**
 * Derived from the function, so a field added to `data` above reaches the click handling without a
 * second declaration.
 */
export type NotificationData = ReturnType<typeof notificationOf>["options"]["data"];
