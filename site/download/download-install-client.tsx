/*
 * Lets a visitor install the site as an app, through the browser's prompt if one is on offer and
 * through written steps if not. DownloadInstallClient calls usePwaInstall once and hands the
 * result to both panels and on to their buttons, so a press deep in a panel shows its error in the
 * alert above the tabs. A window that already runs as the app gets a card with a link instead of
 * the tabs. Otherwise the open tab follows the device until the visitor picks one.
 */
import { CircleCheck, Download, type LucideIcon, Monitor, Share, Smartphone, SquarePlus } from "lucide-react";
import { type ReactNode, useState } from "react";
import { say } from "~/core/say";
import { ButtonLink } from "~/site/content/button-link";
import { Alert, AlertDescription, AlertTitle } from "~/ui/alert";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { SubmitButton } from "~/ui/submit-button";
import { Tabs, TabsContent, TabsList, TabsTrigger } from "~/ui/tabs";
import { usePwaInstall } from "./use-pwa-install";

/**
 * These strings are also the tab values, and DeviceTab builds its element ids from them.
 */
type Device = "mobile" | "desktop";
type PwaInstall = ReturnType<typeof usePwaInstall>;

const alreadyInstalled = "Vornacle is already installed on this device.";

/** How to install the site as an app, by the browser's own prompt where there is one. */
export function DownloadInstallClient() {
  const pwa = usePwaInstall();
  const [chosen, setChosen] = useState<Device>();
  // Worked out on each render instead of stored, because the answer changes once isInBrowser turns
  // true. Until then isMobile is false too, and the mobile tab is open. On a Linux computer it
  // then moves to "desktop", unless the visitor has already picked a tab, since chosen wins.
  const device = chosen ?? (pwa.isMobile || !pwa.isInBrowser ? "mobile" : "desktop");

  // This return must stay below the hooks, which React needs to run in the same order on each
  // render.
  if (pwa.isStandalone)
    return (
      <Card className="flex flex-col items-center gap-4 p-8 text-center">
        <CircleCheck aria-hidden className="size-8 text-buy" />
        <p className="text-base font-semibold text-foreground">{alreadyInstalled}</p>
        <ButtonLink to="/dashboard" isMain>
          Open Vornacle
        </ButtonLink>
      </Card>
    );
  // The two alerts can't show together: usePwaInstall gives no installError once isInstalled is
  // true.
  return (
    <div className="flex flex-col gap-4">
      {pwa.isInstalled && (
        <Alert variant="success" role="status">
          <CircleCheck aria-hidden className="size-4" />
          <p>{alreadyInstalled}</p>
        </Alert>
      )}
      {pwa.installError && (
        <Alert variant="destructive">
          <AlertTitle>Install failed</AlertTitle>
          <AlertDescription>{pwa.installError}</AlertDescription>
        </Alert>
      )}
      <Tabs value={device} onValueChange={(value) => setChosen(value as Device)}>
        <TabsList aria-label="Choose your platform">
          <DeviceTab device="mobile" icon={Smartphone} label="Mobile" />
          <DeviceTab device="desktop" icon={Monitor} label="Desktop" />
        </TabsList>
        <TabsContent value="mobile" id="panel-mobile" aria-labelledby="tab-mobile" className="mt-4">
          <MobilePanel pwa={pwa} />
        </TabsContent>
        <TabsContent value="desktop" id="panel-desktop" aria-labelledby="tab-desktop" className="mt-4">
          <DesktopPanel pwa={pwa} />
        </TabsContent>
      </Tabs>
    </div>
  );
}

/**
 * The ids have to match those written by hand on the TabsContent elements: "mobile" gives
 * tab-mobile and panel-mobile, which name each other through aria-controls and aria-labelledby.
 */
const DeviceTab = ({ device, icon: Icon, label }: { device: Device; icon: LucideIcon; label: string }) => (
  <TabsTrigger value={device} id={`tab-${device}`} aria-controls={`panel-${device}`} className="min-w-24 text-xs">
    <Icon aria-hidden className="size-3.5" />
    {label}
  </TabsTrigger>
);

/**
 * The Android card asks for isAndroid as well as isInstallable, because a desktop browser can
 * offer a prompt too, and its button would then install on the computer. The iPhone card has steps
 * and no button.
 */
const MobilePanel = ({ pwa }: { pwa: PwaInstall }) => (
  <div className="grid gap-4 md:grid-cols-2">
    <GuideCard title="iPhone & iPad" subtitle="iOS Safari">
      <Steps>
        <Step>
          Open this page in <b>Safari</b> browser
        </Step>
        <Step>
          Tap the <StepIcon icon={Share} /> Share button
        </Step>
        <Step>
          Select <StepIcon icon={SquarePlus} /> “Add to Home Screen”
        </Step>
      </Steps>
    </GuideCard>
    <GuideCard title="Android" subtitle="Chrome Browser">
      {pwa.isInstallable && pwa.isAndroid ? (
        <InstallButton pwa={pwa}>Install Now</InstallButton>
      ) : (
        <Steps>
          <Step>
            Open this page in <b>Chrome</b> browser
          </Step>
          <Step>Tap the menu (···) → “Install app” or “Add to Home Screen”</Step>
        </Steps>
      )}
    </GuideCard>
    <div className="flex flex-col items-center gap-3 rounded-lg border border-dashed p-5 text-center md:col-span-2">
      <h3 className="text-sm font-semibold text-foreground">Native App Store Apps</h3>
      <p>Full native apps for iOS App Store and Google Play Store are coming soon!</p>
      <div className="flex flex-wrap justify-center gap-2">
        <Button type="button" variant="outline" disabled>
          App Store (Soon)
        </Button>
        <Button type="button" variant="outline" disabled>
          Google Play (Soon)
        </Button>
      </div>
    </div>
  </div>
);

/**
 * An open offer is tested before isInstalled, so the button wins if both are true. After an
 * accepted prompt the hook sets isInstalled and clears isInstallable, which swaps the button for
 * the sentence. An iPad starts on the mobile tab, so its note is met after switching here.
 */
const DesktopPanel = ({ pwa }: { pwa: PwaInstall }) => (
  <GuideCard title="Install on Desktop" subtitle="Works with Chrome, Edge, and other Chromium browsers">
    {pwa.isInstallable ? (
      <InstallButton pwa={pwa}>Install Vornacle</InstallButton>
    ) : pwa.isInstalled ? (
      <p>Vornacle is already installed on this browser.</p>
    ) : (
      <Steps>
        <Step>
          Look for the install icon <StepIcon icon={Download} /> in your browser's address bar
        </Step>
        <Step>Or open browser menu → “Install Vornacle...”</Step>
      </Steps>
    )}
    {pwa.isIOS && <p className="text-xs">On iPad? Switch to the Mobile tab for iOS instructions.</p>}
  </GuideCard>
);

const GuideCard = ({ title, subtitle, children }: { title: string; subtitle: string; children: ReactNode }) => (
  <Card className="flex flex-col gap-4 p-5 text-muted-foreground">
    <div>
      <h3 className="text-base font-semibold text-foreground">{title}</h3>
      <p className="text-xs">{subtitle}</p>
    </div>
    {children}
  </Card>
);

const Steps = ({ children }: { children: ReactNode }) => (
  <ol className="flex flex-col gap-3 text-sm [counter-reset:step]">{children}</ol>
);

/**
 * The number comes from the CSS counter that Steps resets, so a Step belongs inside Steps. The
 * span keeps text, bold words and icons together as one flex item; without it each of them would
 * become a column of its own with a gap between.
 */
const Step = ({ children }: { children: ReactNode }) => (
  <li className="flex gap-3 [counter-increment:step] before:figure before:flex before:size-6 before:shrink-0 before:items-center before:justify-center before:rounded-full before:bg-secondary before:text-xs before:text-foreground before:content-[counter(step)] [&_b]:font-semibold [&_b]:text-foreground">
    <span className="pt-0.5">{children}</span>
  </li>
);

const StepIcon = ({ icon: Icon }: { icon: LucideIcon }) => (
  <Icon aria-hidden className="mx-0.5 inline size-4 align-[-0.2em] text-foreground" />
);

/**
 * Takes pwa from above instead of calling the hook itself: isInstalling and installError are React
 * state, so a second call would have its own copies and the alert above the tabs would miss the
 * error.
 */
const InstallButton = ({ pwa, children }: { pwa: PwaInstall; children: string }) => (
  <SubmitButton
    type="button"
    size="xl"
    icon={Download}
    isBusy={pwa.isInstalling}
    busyLabel="Installing..."
    className="h-11 w-full"
    onClick={async () => {
      // False means that the user declined or that the prompt was missing or failed. The latter
      // two set installError, so nothing is said here.
      if (await pwa.install()) say("success", "Vornacle was installed successfully!");
    }}
  >
    {children}
  </SubmitButton>
);
