/** Settings of the pages whose names are the same wherever the system runs. */
const named = [
  "AUTHOR_NAME",
  "AUTHOR_URL",
  "ELITE_ONBOARDING_URL",
  "ELITE_SUPPORT_EMAIL",
  "GOOGLE_CLIENT_ID",
  "LEGAL_EMAIL",
  "LINKEDIN_URL",
  "PRESS_EMAIL",
  "PRIVACY_EMAIL",
  "SUPPORT_EMAIL",
  "VAPID_PUBLIC_KEY",
  "X_ACCOUNT_URL",
];

/** What the environment fixes into the pages. The bundler hands on only names that begin with "VITE_". */
export function pageSettings(env: NodeJS.ProcessEnv): Record<string, string> {
  const settings = Object.entries(env).map(([name, value = ""]) => [
    named.includes(name) ? `VITE_${name}` : name,
    value,
  ]);
  return Object.fromEntries(settings.filter(([name]) => name?.startsWith("VITE_")).sort());
}
