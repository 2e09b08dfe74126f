import type { Question } from "~/core/structured-data";

/** What people ask about the public API, on its page and for search engines. */
export const questions: Question[] = [
  [
    "Who can use the Vornacle API?",
    "Elite members only. Trader and Pro members can read this documentation, but keys are made and work only on an active Elite membership.",
  ],
  [
    "How do I authenticate?",
    "Send your key with every request in the header “Authorization: Bearer vn_<your-key>”. The raw key is shown once, when you create it, so copy it then.",
  ],
  [
    "What are the rate limits?",
    "60 requests per minute per key by default. X-RateLimit-Remaining and X-RateLimit-Reset tell where you stand. Beyond the limit the API answers 429 with a Retry-After header.",
  ],
  [
    "Which scopes are available?",
    "signals:read opens the signal endpoints and providers:read the provider endpoints. A key without the scope of an endpoint gets 403.",
  ],
  [
    "How do I revoke a compromised key?",
    "Find it by its prefix under Settings → API Keys and revoke it. That takes effect at once. New keys leave your old ones untouched.",
  ],
  [
    "Is there a sandbox or test environment?",
    "No. The data is live, and the API only reads. Start with a key that has few scopes.",
  ],
];
