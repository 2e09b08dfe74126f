/*
 * Holds the panels that the setup page shows before and during the download of the advisor, and
 * the advice for people who trade elsewhere. None of them keeps state or talks to the backend: the
 * setup page decides which one is seen, and the download button only calls back. Idle or failed,
 * the installer leads to the install panel; while it runs, the generating panel takes that place.
 */
import { BellRing, Copy, Download } from "lucide-react";
import type { ComponentProps } from "react";
import { LocaleLink } from "~/core/locale/locale-link";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { Spinner } from "~/ui/spinner";
import { SubmitButton } from "~/ui/submit-button";

/**
 * Has no busy look of its own, because the setup page replaces it with GeneratingPanel once the
 * mutation is pending. If the download fails, it is drawn again and the button can be pressed for
 * another try.
 */
export const InstallPanel = ({ onDownload }: { onDownload: () => void }) => (
  <Card className="flex flex-col items-center px-4 py-8 text-center sm:px-8">
    <h2 className="text-base font-semibold text-foreground">Connect Your MT5 Account</h2>
    <p className="mt-1.5 max-w-md text-sm text-balance text-muted-foreground">
      Download the Vornacle EA with your API key pre-configured. Install it in MT5 and start receiving signals on your
      charts. For now it only tries the connection.
    </p>
    <SubmitButton
      type="button"
      icon={Download}
      size="xl"
      className="mt-5 max-sm:h-11 max-sm:w-full"
      onClick={onDownload}
    >
      Download EA for MT5
    </SubmitButton>
    <p className="mt-3 text-xs text-muted-foreground">Windows only. API key auto-embedded. No copy-paste needed.</p>
  </Card>
);

/**
 * Its role makes screen readers announce the wait, which matters as the button just pressed has
 * vanished. It goes away by itself when the mutation ends, either way.
 */
export const GeneratingPanel = () => (
  <Card role="status" aria-live="polite" className="flex flex-col items-center px-4 py-12 text-center">
    <Spinner />
    <p className="mt-4 text-sm font-semibold text-foreground">Generating your personalized EA...</p>
    <p className="mt-1 text-xs text-muted-foreground">Creating API key and embedding it in the EA source code</p>
  </Card>
);

/**
 * Titles serve as React keys and must differ. The icons are stored as components, not as drawn
 * elements, so the panel below sets their size and colour.
 */
const others = [
  {
    icon: Copy,
    title: "One-click copy",
    text: "Every signal card has a copy button that puts the entry, SL, TP, and direction on your clipboard — paste into your broker's order ticket.",
  },
  {
    icon: BellRing,
    title: "Instant alerts",
    text: "Enable push notifications and you'll get a tap-to-open alert the moment a provider posts. Works on every device. Until push is there, alerts come in the app and by email.",
  },
];

/**
 * Stands below the install panel and is hidden along with it, so somebody whose terminal is
 * connected doesn't see it.
 */
export const OtherWaysPanel = () => (
  <Card className="p-4 sm:p-5">
    <h2 className="text-sm font-semibold text-foreground">Don't use MetaTrader 5?</h2>
    <p className="mt-1 max-w-200 text-xs leading-relaxed text-muted-foreground">
      The EA auto-copier is optional. You can still follow providers and receive every signal in real time — just place
      the trades manually in your preferred platform (TradingView, cTrader, your broker's web terminal, or any other
      tool).
    </p>
    <ul className="mt-4 grid gap-3 sm:grid-cols-2">
      {others.map(({ icon: Icon, title, text }) => (
        <li key={title} className="rounded-sm bg-secondary/50 p-3">
          <h3 className="flex items-center gap-2 text-xs font-semibold text-foreground">
            <Icon aria-hidden className="size-3.5 text-muted-foreground" />
            {title}
          </h3>
          <p className="mt-1 text-xs leading-relaxed text-muted-foreground">{text}</p>
        </li>
      ))}
    </ul>
    <div className="mt-4 flex flex-wrap gap-2">
      <OtherWay to="/my-feed">Go to Signal Feed</OtherWay>
      <OtherWay to="/notifications">Enable Alerts</OtherWay>
    </div>
  </Card>
);

/**
 * Takes whatever LocaleLink takes, the text included, so the compiler checks its targets as it
 * does for any other link. Being a const declared below its user is fine: it is looked up only
 * when the panel is drawn, after the module has loaded.
 */
const OtherWay = (props: ComponentProps<typeof LocaleLink>) => (
  <Button asChild variant="outline" className="max-sm:h-9 max-sm:flex-1">
    <LocaleLink {...props} />
  </Button>
);
