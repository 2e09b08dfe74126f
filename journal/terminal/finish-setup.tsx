/*
 * Shows the steps that remain after the download, along with the new key if there is one to copy.
 * It holds no state: the files, the key and the way back all belong to the setup page, which
 * passes them in as a string and two callbacks. The panel stands for as long as the installer
 * mutation counts as successful, so starting again makes it disappear.
 */
import { CircleCheck } from "lucide-react";
import { say } from "~/core/say";
import { backendUrl } from "~/core/settings";
import { Badge } from "~/ui/badge";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { HeldKey } from "./held-key";

/**
 * The order matters, since each number on the page is the position plus one: the first entry shows
 * 1, the fourth 4. Titles serve as React keys and must differ from each other. The address in the
 * third step comes from the settings, so it follows the backend that the app itself is set to use.
 */
const steps = [
  {
    title: "Copy EA file to MT5",
    text: "Move the downloaded Vornacle_Copier.mq5 to your MT5 data folder:",
    detail: "File → Open Data Folder → MQL5 → Experts → paste file here",
    isImportant: true,
  },
  {
    title: "Also copy the include files",
    text: "Download and copy these helper files to MQL5 → Include:",
    detail: "Vornacle_JSON.mqh and Vornacle_HTTP.mqh",
  },
  {
    title: "Allow WebRequest in MT5",
    text: "Tools → Options → Expert Advisors → check 'Allow algorithmic trading' and add:",
    detail: backendUrl,
    isImportant: true,
  },
  {
    title: "Attach EA to a chart",
    text: "In the Navigator panel, find 'Vornacle_Copier' under Expert Advisors.",
    detail: "Drag it onto any chart. Your API key is already configured.",
  },
];

interface FinishSetupProps {
  /**
   * Empty when there is no key to offer; the box for copying it is then left out.
   */
  heldKey: string;
  /**
   * The setup page saves every file of the installer's answer except the main one, from memory and
   * without asking the backend again.
   */
  onSaveIncludes: () => void;
  /**
   * Resets the installer mutation and downloads nothing by itself. The install panel comes back if
   * the terminal isn't connected, and a further download there asks the backend for an installer
   * once more.
   */
  onStartAgain: () => void;
}

/** What is left to do by hand once the advisor has been downloaded. */
export function FinishSetup({ heldKey, onSaveIncludes, onStartAgain }: FinishSetupProps) {
  const saveIncludes = () => {
    onSaveIncludes();
    // Comes after the save, so an error thrown while saving keeps this message from being shown.
    say("info", "Include files can be found in the EA download package");
  };
  return (
    <>
      <Card className="space-y-3 border-buy/30 bg-linear-to-r from-buy/5 to-buy/5 p-4 sm:p-5">
        <div role="status" className="flex gap-3">
          <CircleCheck aria-hidden className="size-5 shrink-0 text-buy" />
          <div>
            <h2 className="text-sm font-semibold text-foreground">EA Downloaded Successfully</h2>
            <p className="mt-0.5 text-xs text-muted-foreground">
              Your API key is pre-configured in the EA. Follow the steps below to finish setup.
            </p>
          </div>
        </div>
        {heldKey && <HeldKey value={heldKey} />}
      </Card>
      <Card className="p-4 sm:p-5">
        <h2 className="text-sm font-semibold text-foreground">Finish Setup (3 minutes)</h2>
        <ol className="mt-4 space-y-5">
          {steps.map(({ title, text, detail, isImportant }, at) => (
            <li key={title} className="flex gap-3">
              <span
                aria-hidden
                className="figure flex size-6 shrink-0 items-center justify-center rounded-full brand-tint text-xs font-bold"
              >
                {at + 1}
              </span>
              <div className="min-w-0 flex-1">
                <h3 className="flex min-h-6 flex-wrap items-center gap-2 text-xs font-semibold text-foreground">
                  {title}
                  {isImportant && <Badge variant="warning">Important</Badge>}
                </h3>
                <p className="text-xs text-muted-foreground">{text}</p>
                <code className="mt-1.5 block rounded-sm bg-secondary px-2.5 py-1.5 font-mono text-xs wrap-anywhere text-foreground">
                  {detail}
                </code>
              </div>
            </li>
          ))}
        </ol>
        <div className="mt-5 flex flex-wrap gap-2 border-t pt-4">
          <Button variant="outline" className="max-sm:h-9" onClick={saveIncludes}>
            Download Include Files
          </Button>
          <Button variant="ghost" className="max-sm:h-9" onClick={onStartAgain}>
            Download Again
          </Button>
        </div>
      </Card>
    </>
  );
}
