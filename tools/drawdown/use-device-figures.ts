import { useHydrated } from "~/core/use-hydrated";
import { figure } from "~/tools/calculator/figures";
import { pageLanguage } from "~/ui/format/language";

export type Figures = (value: number, decimals?: number) => string;

/**
 * Writes numbers as the visitor's device does. The built page was made without a device, so the first render still uses
 * the page's language.
 */
export function useDeviceFigures(): Figures {
  const language = useHydrated() ? undefined : pageLanguage;
  return (value, decimals) => figure(value, decimals, { language });
}
