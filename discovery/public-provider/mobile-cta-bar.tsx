import type { ReactNode } from "react";
import { cn } from "~/ui/cn";

interface MobileCtaBarProps {
  children: ReactNode;
  /** The width from which on there is no bar. */
  hideAt?: "sm" | "md";
}

/** Keeps a page's main action within reach of the thumb, above the tabs. */
export const MobileCtaBar = ({ children, hideAt = "sm" }: MobileCtaBarProps) => (
  <div
    className={cn(
      "fixed inset-x-0 bottom-(--mobile-nav-height) z-30 border-t bg-background p-3",
      hideAt === "sm" ? "sm:hidden" : "md:hidden",
    )}
  >
    {children}
  </div>
);
