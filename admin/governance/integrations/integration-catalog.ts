/**
 * Describes the integrations that can be set up, with the fields each one asks for, and answers
 * lookups by stored name. Lookups go through one helper that yields undefined for an unknown name,
 * and the exported functions turn that into a usable fallback, so callers needn't check. Secrets
 * are only described here, by a flag on the field and by a rule for their names in the backend's
 * store.
 */
export interface IntegrationField {
  key: string;
  label: string;
  type: "text" | "password";
  placeholder: string;
  /** Whether the field is a secret. The page never saves those: they belong in the backend's secret store. */
  isSecret: boolean;
}

interface KnownIntegration {
  /**
   * The group it belongs to. tileOf compares it with the group it is asked about.
   */
  type: string;
  label: string;
  description: string;
  /** About two letters, in place of a logo. */
  tile: string;
  fields: IntegrationField[];
}

/**
 * Makes a field whose value isn't a secret and may be seen while it is typed.
 */
const open = (key: string, label: string, placeholder: string): IntegrationField => ({
  key,
  label,
  type: "text",
  placeholder,
  isSecret: false,
});

/**
 * Sets the hidden input and the secret flag together, so that no field gets one without the other.
 * A key used here also becomes part of the secret's name: client_secret of paypal gives
 * PAYPAL_CLIENT_SECRET, so changing the key changes that name too.
 */
const secret = (key: string, label: string, placeholder = "--------"): IntegrationField => ({
  key,
  label,
  type: "password",
  placeholder,
  isSecret: true,
});

/**
 * The keys are the stored names, and case matters: "stripe" is found, "Stripe" isn't.
 */
const integrationCatalog: Record<string, KnownIntegration> = {
  exness: {
    type: "broker",
    label: "Exness",
    description: "Connect to Exness trading accounts for signal tracking",
    tile: "EX",
    fields: [
      open("server", "Server", "Exness-MT5Real"),
      open("login", "Account Login", "Your account number"),
      secret("password", "Password"),
    ],
  },
  metatrader: {
    type: "broker",
    label: "MetaTrader 4/5",
    description: "Connect to MT4/MT5 accounts for signal tracking",
    tile: "MT",
    fields: [
      open("server", "Server Address", "mt5.broker.example:443"),
      open("login", "Account Number", "12345678"),
      secret("password", "Password"),
      open("platform", "Platform", "MT4 or MT5"),
    ],
  },
  ctrader: {
    type: "broker",
    label: "cTrader",
    description: "Connect to cTrader accounts for signal tracking",
    tile: "cT",
    fields: [
      open("client_id", "Client ID", "Your cTrader Client ID"),
      secret("client_secret", "Client Secret"),
      secret("access_token", "Access Token", "Your access token"),
    ],
  },
  stripe: {
    type: "payment",
    label: "Stripe",
    description: "Accept credit cards, subscriptions, and one-time payments",
    tile: "S",
    fields: [
      open("publishable_key", "Publishable Key", "pk_..."),
      secret("secret_key", "Secret Key", "sk_live_..."),
      secret("webhook_secret", "Webhook Secret", "whsec_..."),
    ],
  },
  paypal: {
    type: "payment",
    label: "PayPal",
    description: "Accept PayPal payments and payouts to providers",
    tile: "PP",
    fields: [
      open("client_id", "Client ID", "Your PayPal Client ID"),
      secret("client_secret", "Client Secret", "Your PayPal Secret"),
      open("mode", "Mode", "sandbox or live"),
    ],
  },
  crypto: {
    type: "payment",
    label: "Crypto Payments",
    description: "Accept Bitcoin, Ethereum, and other cryptocurrencies",
    tile: "B",
    fields: [
      open("wallet_address", "Wallet Address", "0x..."),
      secret("api_key", "Payment Provider API Key", "Your API key"),
      open("provider", "Provider", "coinbase, binance, etc."),
    ],
  },
};

/**
 * Looks at own keys only. Plain indexing would find inherited members for names such as
 * "constructor" and return something that is no integration.
 */
const known = (name: string): KnownIntegration | undefined =>
  Object.hasOwn(integrationCatalog, name) ? integrationCatalog[name] : undefined;

/**
 * Goes by the name alone, whatever the group.
 */
export const labelOf = (name: string): string => known(name)?.label ?? name;

/**
 * Gives the catalog's own array, not a copy, so callers mustn't change it.
 */
export const fieldsOf = (name: string): IntegrationField[] => known(name)?.fields ?? [];

/** How the list shows an integration. One that isn't known in its group is shown by its stored name. */
export function tileOf(name: string, type: string): Pick<KnownIntegration, "tile" | "label" | "description"> {
  // The group has to match as well: "stripe" stored as a broker gets the tile "ST" and the label
  // "stripe", not the entry for payments.
  const integration = known(name);
  if (integration?.type === type) return integration;
  return { tile: name.slice(0, 2).toUpperCase(), label: name, description: "Configure this integration" };
}

/** The name of a secret in the backend's store, such as STRIPE_WEBHOOK_SECRET. */
export const secretName = (integration: string, field: string): string => `${integration}_${field}`.toUpperCase();
