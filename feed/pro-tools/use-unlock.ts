import { useUpgradeFunnel } from "~/core/entitlements/upgrade-funnel";
import { useUpgradePrompt } from "../use-upgrade-prompt";

/**
 * What the unlock buttons do: the funnel only records where somebody has asked, and the prompt shows the way to the
 * plans.
 */
export function useUnlock(): (source: string) => void {
  const { openUpgradeModal } = useUpgradeFunnel();
  const prompt = useUpgradePrompt();
  return (source) => {
    openUpgradeModal(source);
    prompt();
  };
}
