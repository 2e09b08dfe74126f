/** The currencies in which a trading account may be held, with the signs before their amounts. */
export const accountSymbols = { USD: "$", EUR: "€", GBP: "£", JPY: "¥", AUD: "A$", CAD: "C$", CHF: "CHF " };

export type AccountCurrency = keyof typeof accountSymbols;

export const accountCurrencies = Object.keys(accountSymbols) as AccountCurrency[];
