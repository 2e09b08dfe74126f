const words = (text: string) => new Set(text.trim().split(/\s+/));

const currencies = words(`
  EUR GBP USD JPY CHF AUD CAD NZD SGD HKD CNY CNH NOK SEK DKK PLN HUF CZK TRY ZAR MXN RUB INR THB ILS PHP IDR MYR TWD KRW
  BRL ARS CLP COP PEN SAR AED KWD QAR OMR BHD JOD EGP NGN KES GHS UAH RON BGN HRK ISK
`);

/** "EUR/USD", "eur-usd", "EURUSD" and "EURUSD_X" have two sides, "AAPL" and "DE40" have none. */
function sidesOf(symbol: string): [base: string, quote: string] | null {
  const [, base, quote] = /^(\w{2,}?)[/_-]?(USDT|\w{3})(_[A-Z]+)?$/.exec(symbol) ?? [];
  const isPair = base && quote && (currencies.has(quote) || /^(USDT|BTC|ETH)$/.test(quote));
  return isPair ? [base, quote] : null;
}

const symbolOf = (asset: string) => asset.replace(/\s/g, "").toUpperCase();

const coarseCurrency = /(JPY|HKD|KRW|TWD)(?!\w)/;

/** The pip of a pair of currencies; null for every other instrument, also for coins and metals. */
export function pipSize(asset: string): number | null {
  const symbol = symbolOf(asset);
  if (!sidesOf(symbol)?.every((side) => currencies.has(side))) return null;
  return coarseCurrency.test(symbol) ? 0.01 : 0.0001;
}

/** Indices outside America, by the currency of their exchange. */
const foreignIndices = Object.entries({
  EUR: words("DE40 DAX GDAXI FR40 CAC40 FCHI EU50 STOXX50 ES35 IBEX35 IT40 MIB NL25 AEX BEL20 ATX OMXH25"),
  GBP: words("UK100 FTSE100 FTSE"),
  JPY: words("JP225 N225 NIKKEI NKY TOPIX"),
  CHF: words("CH20 SMI"),
  SEK: words("OMX30"),
  AUD: words("AU200 ASX200"),
  HKD: words("HK50 HANGSENG HSI"),
  CNY: words("SSE SZSE CSI300 SHCOMP SZCOMP"),
  SGD: words("SG30"),
  INR: words("NIFTY50 NIFTY SENSEX"),
  KRW: words("KR200 KOSPI"),
  TWD: words("TWSE"),
  THB: words("SET"),
});

/** American shares, indices and futures, and raw materials. */
const inDollars = /^([A-Z]+(\.US|1!)?|(US|SP|SPX|NAS|DJ|RUSSELL)\d+)$/;

/** What the price of an instrument is told in; null where its symbol doesn't say. */
export function quoteCurrency(asset: string): string | null {
  const symbol = symbolOf(asset);
  const quote = sidesOf(symbol)?.[1] ?? foreignIndices.find(([, indices]) => indices.has(symbol))?.[0];
  if (quote) return quote === "USDT" ? "USD" : quote;
  return inDollars.test(symbol) ? "USD" : null;
}
