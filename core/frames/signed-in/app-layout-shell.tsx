import { useQuery } from "@tanstack/react-query";
import { type ReactNode, useRef, useState } from "react";
import { RiskBanner } from "~/core/chrome/risk-banner";
import { useLate } from "~/core/late";
import { useSettledPage } from "~/core/query/use-settled-page";
import { ownUsername } from "~/core/session/pick-username-gate";
import { useAuth } from "~/core/session/use-auth";
import { useRole } from "~/core/session/use-role";
import { cn } from "~/ui/cn";
import { AppSidebar } from "./app-sidebar";
import { FrameHeader } from "./frame-header";
import { frameMenus } from "./frame-menus";
import { ProviderViewBanner } from "./provider-view-banner";
import { useFrameKeys } from "./use-frame-keys";

/** The frame of every signed-in page: sidebar, header and, under them, the page. */
export function AppLayoutShell({ children }: { children: ReactNode }) {
  const [menuOpen, setMenuOpen] = useState(false);
  const [searchOpen, setSearchOpen] = useState(false);
  const [isPublishing, setPublishing] = useState(false);
  const { loading, isProvider } = useRole();
  const { data: menus } = useLate(frameMenus, useSettledPage() || searchOpen);
  const { data: username } = useQuery(ownUsername(useAuth().user?.id));
  const page = useRef<HTMLElement>(null);

  useFrameKeys({
    // Nobody gets past the question for a handle.
    onSearch: () => username !== "" && setSearchOpen(true),
    onPublish: isProvider ? () => setPublishing(true) : null,
  });

  return (
    // Around a page that fills the window nothing is seen or reached by keyboard.
    <div className="flex min-h-dvh has-data-full-window:invisible">
      <button
        type="button"
        onClick={() => page.current?.focus()}
        className="fixed top-[calc(0.5rem+var(--top-inset))] left-2 z-50 -translate-y-24 rounded-sm bg-primary px-3 py-2 text-xs font-medium text-primary-foreground focus:translate-y-0"
      >
        Skip to content
      </button>
      <AppSidebar
        isOpen={menuOpen}
        onClose={() => setMenuOpen(false)}
        isPublishing={isPublishing}
        onPublishing={setPublishing}
      />
      <div className="flex min-w-0 flex-1 flex-col">
        <FrameHeader onMenu={() => setMenuOpen(true)} onSearch={() => setSearchOpen(true)} />
        <RiskBanner />
        {/* The notice above the page, which depends on the roles, would push it down. */}
        <main
          ref={page}
          tabIndex={-1}
          className={cn(
            "flex flex-1 flex-col pb-(--mobile-nav-height) outline-hidden md:pb-0",
            loading && "wait-unseen",
          )}
        >
          <ProviderViewBanner />
          {/* What fills the page, like a chat, lies over it. */}
          <div className="relative mx-auto w-full max-w-7xl flex-1">{children}</div>
        </main>
      </div>
      {menus && <menus.SearchPalette open={searchOpen} onClose={() => setSearchOpen(false)} />}
    </div>
  );
}
