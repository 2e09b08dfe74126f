import { useUpgradeFunnel } from "~/core/entitlements/upgrade-funnel";
import { useUpgradePrompt } from "../use-upgrade-prompt";

/** What the unlock buttons do. The funnel only records where somebody asked; the prompt answers them. */
export function useUnlock(): (source: string) => void {
  const { openUpgradeModal } = useUpgradeFunnel();
  const prompt = useUpgradePrompt();
  return (source) => {
    openUpgradeModal(source);
    prompt();
  };
}
