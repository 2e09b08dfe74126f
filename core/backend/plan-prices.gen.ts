// Made from backend/schema/plan-prices.sql by `npm run types`. Not to be edited.
/** What a month of each plan costs, in dollars and in the other coins' own units. */
export const planPrices = {
  "trader": {
    "usd": 39,
    "btc": "0.00060",
    "eth": "0.0156"
  },
  "pro": {
    "usd": 89,
    "btc": "0.00137",
    "eth": "0.0356"
  },
  "elite": {
    "usd": 199,
    "btc": "0.00306",
    "eth": "0.0796"
  }
};
