import type { ReactNode } from "react";
import { useLocaleRouter } from "~/core/locale/navigation";
import { useSafeTranslations } from "~/core/translation";
import { Tabs, TabsContent, TabsList, TabsTrigger } from "~/ui/tabs";
import type { MarketplaceMode } from "./marketplace-mode";

let isPressed = false;

/**
 * The pressed tab has disappeared with its page. The same tab on the new page takes the focus, unless something else
 * has it by now.
 */
function takeFocus(tab: HTMLElement | null): void {
  if (!tab || !isPressed) return;
  isPressed = false;
  if (document.activeElement === document.body) tab.focus({ preventScroll: true });
}

/** Leads from one view to the other, each of which has a page of its own. */
export function MarketplaceTabs({ mode, children }: { mode: MarketplaceMode; children: ReactNode }) {
  const t = useSafeTranslations("marketplace");
  const { push } = useLocaleRouter();
  const tabs: [MarketplaceMode, string][] = [
    ["discover", t("discover", { defaultValue: "Discover" })],
    ["leaderboard", t("leaderboard", { defaultValue: "Leaderboard" })],
  ];
  return (
    <Tabs
      value={mode}
      // Otherwise the arrow keys would open the other page.
      activationMode="manual"
      onValueChange={(chosen) => {
        isPressed = true;
        push(chosen === "leaderboard" ? "/leaderboard" : "/marketplace");
      }}
    >
      <TabsList aria-label={t("tabsLabel", { defaultValue: "Marketplace views" })}>
        {tabs.map(([value, name]) => (
          <TabsTrigger key={value} ref={value === mode ? takeFocus : undefined} value={value}>
            {name}
          </TabsTrigger>
        ))}
      </TabsList>
      {tabs.map(([value]) => (
        <TabsContent key={value} value={value} className="mt-5">
          {children}
        </TabsContent>
      ))}
    </Tabs>
  );
}
