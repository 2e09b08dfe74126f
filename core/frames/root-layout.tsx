import "@fontsource-variable/inter/wght.css";
import "@fontsource-variable/jetbrains-mono/wght.css";
import "./root.css";
import { type ReactNode, useState } from "react";
import { Links, Meta, Scripts, useMatches } from "react-router";
import { IntlProvider } from "use-intl/react";
import { hasBottomNav } from "~/core/chrome/bottom-nav-tabs";
import { CookieConsentBanner } from "~/core/chrome/cookie-consent-banner";
import { MobileBottomNav } from "~/core/chrome/mobile-bottom-nav";
import { EarlySteps, earlyStepsScript } from "~/core/early-steps";
import { useLocalePathname } from "~/core/locale/navigation";
import { routing } from "~/core/locale/routing";
import { AppResumeRefresher } from "~/core/native/app-resume-refresher";
import { AppUrlHandler } from "~/core/native/app-url-handler";
import { FcmMessageHandler } from "~/core/native/fcm-message-handler";
import { FcmRegistrar } from "~/core/native/fcm-registrar";
import { HardwareBack } from "~/core/native/hardware-back";
import { OfflineBanner } from "~/core/native/offline-banner";
import { SplashGate } from "~/core/native/splash-gate";
import { UpdateChecker } from "~/core/native/update-checker";
import { QueryProvider } from "~/core/query/query-provider";
import { firstPaintScript } from "~/core/theme/theme";
import { ThemeProvider } from "~/core/theme/theme-provider";
import { Typefaces, typefaceScript } from "~/core/theme/typeface";
import { ToastHost } from "~/core/toast-host";
import messages from "~/messages/en.json";
import { PageScripts } from "./page-scripts";
import { ScrollBack } from "./scroll-back";

/** The message catalogue may lack a text: the translator then shows the default given at the call. */
const missingTextIsFine = () => {};

const isSignedIn = (handle: unknown) => (handle as { signedIn?: boolean } | undefined)?.signedIn === true;

/**
 * Has zod check forms without `eval`, which the pages' security policy forbids. It has to be set before any script that
 * uses zod.
 */
const zodScript = "\n__zod_globalConfig = { jitless: true };";

const firstScript = (signedIn: boolean) => firstPaintScript(signedIn) + typefaceScript + zodScript + earlyStepsScript;

/** The document and everything that lives as long as the page, whatever is shown in it. */
export function RootLayout({ children }: { children: ReactNode }) {
  const signedIn = useMatches().some(({ handle }) => isSignedIn(handle));
  const [staysHere, setStaysHere] = useState(0);
  const locale = routing.defaultLocale;
  const bottomNav = hasBottomNav(useLocalePathname());
  return (
    <html lang={locale} dir="ltr" data-bottom-nav={bottomNav || undefined} suppressHydrationWarning>
      <head>
        <meta charSet="utf-8" />
        <meta name="viewport" content="width=device-width,initial-scale=1,viewport-fit=cover" />
        <meta name="theme-color" media="(prefers-color-scheme: light)" content="#eff0f3" />
        <meta name="theme-color" media="(prefers-color-scheme: dark)" content="#0a0b0d" />
        <link rel="manifest" href="/manifest.json" />
        <link rel="icon" href="/icon" type="image/png" sizes="32x32" />
        <link rel="icon" href="/icon.svg" type="image/svg+xml" />
        <link rel="apple-touch-icon" href="/apple-icon" />
        <Meta />
        <Links />
        {/* biome-ignore lint/security/noDangerouslySetInnerHtml: a script of our own, made of constants */}
        <script suppressHydrationWarning dangerouslySetInnerHTML={{ __html: firstScript(signedIn) }} />
      </head>
      <body>
        <ThemeProvider>
          <IntlProvider locale={locale} messages={messages} timeZone="UTC" onError={missingTextIsFine}>
            <QueryProvider>
              {children}
              {/* A tapped tab is lit before its page comes. A new key takes that back when the user stays on this
                  page. */}
              <MobileBottomNav key={staysHere} />
              <CookieConsentBanner />
              <OfflineBanner />
              <AppResumeRefresher />
              <AppUrlHandler />
              <FcmMessageHandler />
              <FcmRegistrar />
              <HardwareBack />
              <SplashGate />
              <UpdateChecker />
              {/* On signed-in pages `UserQueries` fetches the typefaces. */}
              {!signedIn && <Typefaces />}
              <PageScripts onStay={() => setStaysHere((times) => times + 1)} />
            </QueryProvider>
            <ToastHost />
          </IntlProvider>
        </ThemeProvider>
        <EarlySteps />
        <ScrollBack />
        <Scripts />
      </body>
    </html>
  );
}
