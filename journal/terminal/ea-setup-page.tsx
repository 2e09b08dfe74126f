/*
 * Puts together the page on which a user connects a terminal, and decides which panels are seen.
 * Two things drive it: the polled connection and the installer mutation. A new key can come from
 * the installer or from the key manager; both hand it to holdKey, and it is then offered for
 * copying in one place only. The children keep no copy of this state but get it, and the callbacks
 * that change it, as props.
 */
import { CircleCheck, MonitorSmartphone } from "lucide-react";
import { useToldOnce } from "~/core/query/use-told-once";
import { useAuth } from "~/core/session/use-auth";
import { Card } from "~/ui/card";
import { accountMoney } from "~/ui/format/money";
import { Page } from "~/ui/page";
import { Skeleton } from "~/ui/skeleton";
import { useLostFocus } from "~/ui/use-lost-focus";
import { type EaAccountSnapshot, useEaConnectionStatus } from "./ea-connection";
import { EaConnectionCard } from "./ea-connection-card";
import { includeFiles, saveFiles, useEaInstaller } from "./ea-installer";
import { FinishSetup } from "./finish-setup";
import { GeneratingPanel, InstallPanel, OtherWaysPanel } from "./install-panel";
import { KeyManager } from "./key-manager";
import { SetupNotes } from "./setup-notes";
import { TradeCommandHistory } from "./trade-command-history";

/** Connects the user's trading terminal: the advisor, what it reports and does, and its keys. */
export function EaSetupPage() {
  const { user } = useAuth();
  // Nothing is drawn without a user. The key makes React build EaSetup anew when another user
  // signs in, so the installer's answer and the open panels of the one before don't carry over.
  return user && <EaSetup key={user.id} userId={user.id} />;
}

function EaSetup({ userId }: { userId: string }) {
  const connection = useEaConnectionStatus(userId);
  // The mutation lives here and not in InstallPanel, which leaves the page as soon as the download
  // starts: TanStack Query skips callbacks given to mutate once the component that owns the
  // mutation is gone, and holdKey would never get the key.
  const installer = useEaInstaller();
  const { told: heldKey, keep: holdKey } = useToldOnce("terminal-key", userId);
  // Reconnecting counts as not connected: with a last report 90 seconds old, the install panel
  // stands here again while the card beside it says "Reconnecting...".
  const isConnected = connection.state === "connected";
  // A change of the installer's status swaps the panels and takes the pressed button away with
  // them. The column has tabIndex -1 so that code can move the focus to it.
  const column = useLostFocus<HTMLDivElement>(installer.status);
  return (
    <Page title="Connect MT5" description="Link your MetaTrader 5 to Vornacle in minutes" icon={MonitorSmartphone}>
      <div className="grid items-start gap-4 lg:grid-cols-[minmax(0,1fr)_280px]">
        <div ref={column} tabIndex={-1} className="flex min-w-0 flex-col gap-4 outline-hidden">
          {installer.isPending && <GeneratingPanel />}
          {installer.isSuccess && (
            <FinishSetup
              heldKey={heldKey}
              onSaveIncludes={() => saveFiles(includeFiles(installer.data))}
              onStartAgain={installer.reset}
            />
          )}
          {!(isConnected || installer.isPending || installer.isSuccess) &&
            // Until the connection is known, somebody who is connected mustn't be asked to install the advisor.
            (connection.isPending ? (
              <Skeleton className="h-178 rounded-lg sm:h-127" />
            ) : (
              <>
                <InstallPanel
                  onDownload={() => installer.mutate(undefined, { onSuccess: ({ api_key }) => holdKey(api_key) })}
                />
                <OtherWaysPanel />
              </>
            ))}
          {isConnected && connection.data && <ConnectedBox snapshot={connection.data} />}
          {/* Hidden until the connection is known: it decides what stands above, and these two would jump. */}
          <div className={connection.isPending ? "hidden" : "contents"}>
            <TradeCommandHistory userId={userId} />
            <KeyManager userId={userId} heldKey={installer.isSuccess ? "" : heldKey} onNewKey={holdKey} />
          </div>
        </div>
        <div className="flex min-w-0 flex-col gap-4">
          <EaConnectionCard connection={connection} />
          <SetupNotes />
        </div>
      </div>
    </Page>
  );
}

/**
 * Drawn only while the state is connected, thus with a report less than 60 seconds old at the last
 * drawing. It can stand below FinishSetup when the terminal reports before the user has left those
 * steps.
 */
const ConnectedBox = ({ snapshot }: { snapshot: EaAccountSnapshot }) => (
  <Card className="flex gap-3 border-buy/30 bg-linear-to-r from-buy/5 to-buy/5 p-4">
    <CircleCheck aria-hidden className="size-5 shrink-0 text-buy" />
    <div className="min-w-0">
      <h2 className="text-sm font-semibold text-foreground">MT5 Connected</h2>
      <p className="mt-0.5 text-xs wrap-anywhere text-muted-foreground">
        {snapshot.account_login} @ {snapshot.account_server} — Balance:{" "}
        {accountMoney(snapshot.balance, snapshot.currency)}
      </p>
    </div>
  </Card>
);
