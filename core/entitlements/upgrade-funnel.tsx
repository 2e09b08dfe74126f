/*
 * Shares the state of the upgrade offer with everything below the provider: whether it is open,
 * what asked for it and whether it was dismissed. Opening and closing change that state and log an
 * event each; a dismissal is also stored for the session and read again when the provider mounts.
 * The offer isn't drawn here, and `openUpgradeModal` opens it even after a dismissal, so callers
 * that want to hold back must look at `wasDismissed`.
 */
import { createContext, type ReactNode, use, useMemo, useState } from "react";
import { logAnalyticsEvent } from "~/core/analytics";
import { forget, readStored, store } from "~/core/storage";

interface UpgradeFunnelValue {
  /** Opens the offer and records what asked for it. */
  openUpgradeModal: (source: string) => void;
  isModalOpen: boolean;
  closeModal: () => void;
  /** The offer was dismissed in this browser session. */
  wasDismissed: boolean;
  /**
   * Null until the first opening; closing leaves it as it is.
   */
  triggerSource: string | null;
  clearDismissal: () => void;
}

const dismissedKey = "vn_upgrade_dismissed";

const UpgradeFunnelContext = createContext<UpgradeFunnelValue | null>(null);

export function UpgradeFunnelProvider({ children }: { children: ReactNode }) {
  const [isModalOpen, setOpen] = useState(false);
  const [triggerSource, setSource] = useState<string | null>(null);
  const [wasDismissed, setDismissed] = useState(() => readStored(dismissedKey, "session") === "1");

  const value = useMemo<UpgradeFunnelValue>(
    () => ({
      isModalOpen,
      triggerSource,
      wasDismissed,
      openUpgradeModal(source) {
        setSource(source);
        setOpen(true);
        logAnalyticsEvent("conversion", "upgrade_modal_opened", { source });
      },
      // The event's source is the one from the render that made this function, so `triggerSource`
      // has to stay among the memo's dependencies.
      closeModal() {
        setOpen(false);
        setDismissed(true);
        store(dismissedKey, "1", "session");
        logAnalyticsEvent("conversion", "upgrade_modal_dismissed", { source: triggerSource });
      },
      clearDismissal() {
        setDismissed(false);
        forget(dismissedKey, "session");
      },
    }),
    [isModalOpen, triggerSource, wasDismissed],
  );
  return <UpgradeFunnelContext value={value}>{children}</UpgradeFunnelContext>;
}

export function useUpgradeFunnel(): UpgradeFunnelValue {
  // The context's default is null, so a missing provider shows here at once.
  const funnel = use(UpgradeFunnelContext);
  if (!funnel) throw new Error("useUpgradeFunnel must be used within UpgradeFunnelProvider");
  return funnel;
}
