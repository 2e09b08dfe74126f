import { useQuery } from "@tanstack/react-query";
import { type ReactNode, useRef, useState } from "react";
import { RiskBanner } from "~/core/chrome/risk-banner";
import { skipLook } from "~/core/chrome/skip-look";
import { useLate } from "~/core/late";
import { useSettledPage } from "~/core/query/use-settled-page";
import { ownUsername } from "~/core/session/pick-username-gate";
import { useAuth } from "~/core/session/use-auth";
import { useRole } from "~/core/session/use-role";
import { cn } from "~/ui/cn";
import { AppSidebar } from "./app-sidebar";
import { FirstRows } from "./first-rows";
import { FrameHeader } from "./frame-header";
import { frameMenus } from "./frame-menus";
import { NextPage } from "./next-page";
import { PageOutline } from "./page-outline";
import { ProviderViewBanner } from "./provider-view-banner";
import { Unsettled } from "./unsettled";
import { useFrameKeys } from "./use-frame-keys";

/** The frame of every signed-in page: sidebar, header and, under them, the page. */
export function AppLayoutShell({ children }: { children: ReactNode }) {
  const [menuOpen, setMenuOpen] = useState(false);
  const [searchOpen, setSearchOpen] = useState(false);
  const [isPublishing, setPublishing] = useState(false);
  const [hasRows, setHasRows] = useState(false);
  const { user } = useAuth();
  const { loading, isProvider } = useRole();
  const { data: menus } = useLate(frameMenus, useSettledPage() || searchOpen);
  const { data: username } = useQuery(ownUsername(user?.id));
  const page = useRef<HTMLElement>(null);

  useFrameKeys({
    // Users without a handle can't leave the dialog that asks for one.
    onSearch: () => username !== "" && setSearchOpen(true),
    onPublish: isProvider ? () => setPublishing(true) : null,
  });

  return (
    // While a page fills the window, the frame around it can neither be seen nor reached by keyboard.
    <div
      className={cn(
        "flex min-h-dvh has-data-full-window:invisible",
        // The buttons of the built page wait for their scripts.
        !user && "[&_button]:pointer-events-none",
      )}
    >
      <button type="button" onClick={() => page.current?.focus()} className={skipLook}>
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
        <main
          ref={page}
          tabIndex={-1}
          className="relative flex flex-1 flex-col pb-(--mobile-nav-height) outline-hidden md:pb-0"
        >
          <Unsettled isSettled={hasRows} outline={<PageOutline />}>
            <ProviderViewBanner />
            <NextPage isFirst={!hasRows}>
              {/* A page that fills the frame, like a chat, is positioned over this element. */}
              <div className="relative mx-auto w-full max-w-7xl flex-1">{children}</div>
            </NextPage>
            {/* Waits for the roles, too. The notice above the page depends on them, and would push the page down. */}
            {!loading && !hasRows && <FirstRows onThere={() => setHasRows(true)} />}
          </Unsettled>
        </main>
      </div>
      {menus && <menus.SearchPalette open={searchOpen} onClose={() => setSearchOpen(false)} />}
    </div>
  );
}
