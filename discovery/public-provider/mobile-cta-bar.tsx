import type { ReactNode } from "react";

/**
 * Keeps a page's main action within reach of the thumb, above the tab bar. While the question about cookies lies there,
 * the action moves to the end of the page.
 */
export const MobileCtaBar = ({ children }: { children: ReactNode }) => (
  <div className="sticky bottom-(--mobile-nav-height) z-30 mb-(--mobile-nav-height) border-t bg-background p-3 in-[body:has(>[data-cookie-question])]:static sm:hidden">
    {children}
  </div>
);
