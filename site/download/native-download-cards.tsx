/*
 * Shows one card each for Android, iOS and desktop and marks the one that seems to fit the
 * visitor. NativeDownloadCards gets its links from the caller and asks platformOf for the device
 * once the page runs in a browser. The first two cards hold plain links, while the desktop card
 * has DesktopButton, which runs the browser's prompt or, without one, tells the visitor what
 * installHint says.
 */
import { Apple, Download, type LucideIcon, Monitor, Smartphone } from "lucide-react";
import type { ReactNode } from "react";
import { say } from "~/core/say";
import { useHydrated } from "~/core/use-hydrated";
import { Badge } from "~/ui/badge";
import { Button, buttonVariants } from "~/ui/button";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { usePwaInstall } from "./use-pwa-install";

/**
 * "unknown" stands for the time before the browser is known; platformOf itself never returns it.
 */
type Platform = "unknown" | "android" | "ios" | "desktop";

/**
 * A guess at the visitor's device, which only decides where the badge "You" is. The install hook has stricter rules.
 */
export function platformOf(userAgent: string, hasTouch: boolean): Platform {
  const agent = userAgent.toLowerCase();
  // Android agents also name Linux, as in "Linux; Android 15; Pixel 9", and without this case they
  // would end up as desktop.
  if (agent.includes("android")) return "android";
  // An iPad can present itself as a Mac, so touch decides: a Macintosh agent with touch gives
  // "ios", without it "desktop". Whatever matches nothing, even an empty agent, is "desktop".
  return /iphone|ipad|ipod/.test(agent) || (agent.includes("mac") && hasTouch) ? "ios" : "desktop";
}

/** Says where a browser has its own command to install a page, for those that offer no prompt. */
export function installHint(userAgent: string): [title: string, description: string] {
  const agent = userAgent.toLowerCase();
  // Chrome on a Mac names Safari in its agent too, hence the third test. It falls through to the
  // general hint at the end.
  if (agent.includes("safari") && agent.includes("mac") && !agent.includes("chrome"))
    return ["macOS Safari", "File → Share → Add to Dock."];
  if (agent.includes("firefox"))
    return ["Firefox doesn't support installing web apps natively", "Try Chrome or Edge for the install-as-app flow."];
  return [
    "Look for the install icon in your address bar",
    "Chrome/Edge show an install icon on the right side of the URL bar.",
  ];
}

interface NativeDownloadCardsProps {
  androidApkUrl: string;
  androidReleasesUrl: string;
  /**
   * Goes with iosInstallLabel: AppCards passes a mail link and words about a beta list, so a new
   * target needs a new label.
   */
  iosInstallUrl: string;
  iosInstallLabel: string;
}

/** The app for each kind of device; the visitor's own stands out. */
export function NativeDownloadCards(props: NativeDownloadCardsProps) {
  const { androidApkUrl, androidReleasesUrl, iosInstallUrl, iosInstallLabel } = props;
  const isInBrowser = useHydrated();
  // The server has neither navigator nor document, so both are read after isInBrowser turns true.
  // Until then the platform is "unknown" and no card is marked.
  const platform = isInBrowser ? platformOf(navigator.userAgent, "ontouchend" in document) : "unknown";
  return (
    <ul className="grid gap-4 md:grid-cols-3">
      <PlatformCard icon={Smartphone} name="Android" isYours={platform === "android"}>
        <p>Direct APK, ~34{"\u00a0"}MB. This button always points at the newest release — bookmark it.</p>
        <a href={androidApkUrl} download="vornacle.apk" className={wideButton()}>
          <Download aria-hidden />
          Download APK
        </a>
        <p className="text-xs">
          Sideload from a browser. Allow install from unknown sources when Android prompts.{" "}
          <a href={androidReleasesUrl} className="reach brand-link whitespace-nowrap">
            Release history
          </a>
        </p>
      </PlatformCard>
      <PlatformCard icon={Apple} name="iOS" isYours={platform === "ios"}>
        <p>
          iOS requires TestFlight or the App Store. Join the list and we'll send an invite as soon as the build is up.
        </p>
        <a href={iosInstallUrl} className={wideButton("outline")}>
          {iosInstallLabel}
        </a>
        <p className="text-xs">We'll move this button to the TestFlight link the moment the beta opens.</p>
      </PlatformCard>
      <PlatformCard icon={Monitor} name="Desktop" isYours={platform === "desktop"}>
        <p>Windows, macOS, or Linux — install Vornacle as a standalone app with its own dock icon and window.</p>
        <DesktopButton />
        <p className="text-xs">Works in Chrome, Edge, and Safari. No admin rights required.</p>
      </PlatformCard>
    </ul>
  );
}

/**
 * Gives class names instead of a component, so that a real link can look like a button. The
 * mt-auto pushes it, and the small print after it, to the bottom of the card, which lines up cards
 * with texts of different length.
 */
const wideButton = (variant: "default" | "outline" = "default") =>
  buttonVariants({ variant, size: "xl", className: "mt-auto h-11 w-full" });

interface PlatformCardProps {
  icon: LucideIcon;
  name: string;
  isYours: boolean;
  children: ReactNode;
}

/**
 * The list item is a flex box so that its card fills the height of the grid row, which gives
 * mt-auto its room.
 */
const PlatformCard = ({ icon: Icon, name, isYours, children }: PlatformCardProps) => (
  <li className="flex">
    <Card className={cn("flex w-full flex-col gap-4 p-5 text-muted-foreground", isYours && "border-primary")}>
      <div className="flex items-center gap-2.5">
        <Icon aria-hidden className="size-5 text-primary" />
        <h3 className="text-base font-semibold text-foreground">{name}</h3>
        {isYours && (
          <Badge variant="warning" className="ml-auto leading-4">
            You
          </Badge>
        )}
      </div>
      {children}
    </Card>
  </li>
);

/**
 * Has its own call of the hook, but the offer behind it is a shared store: an install accepted in
 * another part of the page makes isInstalled true here as well.
 */
function DesktopButton() {
  const { install, isInstallable, isInstalled, isStandalone } = usePwaInstall();
  const press = async () => {
    // Comes before the prompt and the hint, so an installed app is never offered again from here.
    if (isStandalone || isInstalled) return say("success", "Vornacle is already installed on this device.");
    if (isInstallable) {
      if (await install()) say("success", "Vornacle installed — launch it from your desktop.");
      // Ends the press even if the user declined; the hint is for browsers that had no prompt to
      // show.
      return;
    }
    const [title, description] = installHint(navigator.userAgent);
    say("info", title, { description, duration: 8000 });
  };
  // Disabled just in the app's own window. In a browser where the app is installed the button
  // still works and answers with a message.
  return (
    <Button
      type="button"
      variant="outline"
      size="xl"
      disabled={isStandalone}
      onClick={press}
      className="mt-auto h-11 w-full"
    >
      {isStandalone ? "Already installed" : "Install app"}
    </Button>
  );
}
