/** Settings that are fixed when the site is built. `scripts/site/page-settings.ts` hands them in. */
const settings: Partial<ImportMetaEnv> = import.meta.env ?? process.env; // plain Node, outside the bundler

/** The public web origin of the site: https scheme and host, no path, no last slash. */
export const siteOrigin: string = settings.VITE_SITE_ORIGIN || "https://www.vornacle.example";
export const apkDownloadUrl = `${siteOrigin}/api/download/android.apk`;

/**
 * The name of a meta tag in which the host of the pages can name their backend, so that one build serves every host.
 */
export const backendTag = "backend-url";

/**
 * Reads that tag. The backend is never taken from the page's address or from storage: a link could then send the
 * session to a stranger.
 */
function backendNamedByHost(): string {
  if (typeof document === "undefined") return "";
  return document.querySelector<HTMLMetaElement>(`head > meta[name="${backendTag}"]`)?.content ?? "";
}

/** Plain hosts and the phone shell name no backend, and use the one of the build. */
export const backendUrl: string = backendNamedByHost() || settings.VITE_BACKEND_URL || "http://localhost:4401";
export const backendPublicKey: string = settings.VITE_BACKEND_KEY || "vornacle-public-key";

/** The addresses for visitors and members, and for the press. All addresses here can be empty: see `mailTo`. */
export const supportEmail: string = settings.VITE_SUPPORT_EMAIL ?? "support@vornacle.example";
export const pressEmail: string = settings.VITE_PRESS_EMAIL ?? "press@vornacle.example";

/** Who signs the blog's articles, and their page elsewhere. Without a name the organisation does. */
export const authorName: string = settings.VITE_AUTHOR_NAME || "";
export const authorUrl: string = settings.VITE_AUTHOR_URL || "";

/** Where Elite members write to while nobody looks after them in person. */
export const eliteSupportEmail: string = settings.VITE_ELITE_SUPPORT_EMAIL ?? "elite@vornacle.example";

/** Page where Elite members book their onboarding call. Empty: they book by mail. */
export const eliteOnboardingUrl: string = settings.VITE_ELITE_ONBOARDING_URL || "";

/** The service's accounts in other networks. Empty: it has none. */
export const xAccountUrl: string = settings.VITE_X_ACCOUNT_URL ?? "https://x.com/vornacle";
export const linkedInUrl: string = settings.VITE_LINKEDIN_URL ?? "https://www.linkedin.com/company/vornacle";

/** Who answers questions about the legal texts, and about people's data. */
export const legalEmail: string = settings.VITE_LEGAL_EMAIL ?? "legal@vornacle.example";
export const privacyEmail: string = settings.VITE_PRIVACY_EMAIL ?? "privacy@vornacle.example";

/** Empty: web push is never offered. */
export const vapidPublicKey: string = settings.VITE_VAPID_PUBLIC_KEY || "";
/** Empty: Google sign-in is not offered. */
export const googleClientId: string = settings.VITE_GOOGLE_CLIENT_ID || "";

/** Address of the chart vendor's embedding script. Empty: the chart page says that there is no chart. */
export const chartWidgetScript: string = settings.VITE_CHART_WIDGET_SCRIPT || "";
/** The chart vendor's main web origin, which the widget asks for. */
export const chartWidgetOrigin: string = settings.VITE_CHART_WIDGET_ORIGIN || "";
