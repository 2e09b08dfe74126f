import { isPublic, publicBackend, publicOrigin } from "../../backend/server/settings";

const addresses = ["ELITE_SUPPORT_EMAIL", "LEGAL_EMAIL", "PRESS_EMAIL", "PRIVACY_EMAIL", "SUPPORT_EMAIL"];
const accounts = ["LINKEDIN_URL", "X_ACCOUNT_URL"];

/** Settings for the pages whose names in the environment needn't begin with "VITE_". */
const named = [
  ...addresses,
  ...accounts,
  "AUTHOR_NAME",
  "AUTHOR_URL",
  "ELITE_ONBOARDING_URL",
  "GOOGLE_CLIENT_ID",
  "VAPID_PUBLIC_KEY",
];

/** The settings that are built into the pages. The bundler passes on only names that begin with "VITE_". */
export function pageSettings(env: NodeJS.ProcessEnv): Record<string, string> {
  const settings: Record<string, string> = {};
  for (const [name, value] of Object.entries(env)) {
    const key = named.includes(name) ? `VITE_${name}` : name;
    if (value && key.startsWith("VITE_")) settings[key] = value;
  }
  const origin = publicOrigin(env);
  if (origin) settings.VITE_SITE_ORIGIN = origin;
  const backend = publicBackend(env);
  if (backend) settings.VITE_BACKEND_URL = backend;
  // On a public site nothing may fall back to the examples, which would lead people to somebody else.
  if (isPublic({ siteOrigin: origin, publicUrl: backend })) {
    for (const name of addresses) settings[`VITE_${name}`] ??= settings.VITE_SUPPORT_EMAIL ?? "";
    for (const name of accounts) settings[`VITE_${name}`] ??= "";
  }
  return Object.fromEntries(Object.entries(settings).sort());
}
