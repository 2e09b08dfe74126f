import { type ReactNode, useLayoutEffect } from "react";
import { enterBlackPage } from "~/core/theme/theme";

/** Fills the window with a black ground, whatever the theme. The frame around the page gives way to it. */
export function FullWindow({ children }: { children: ReactNode }) {
  useLayoutEffect(enterBlackPage, []);
  return (
    <div data-full-window className="visible fixed inset-0 overflow-y-auto overscroll-contain bg-black">
      <div className="flex min-h-full flex-col pt-(--top-inset)">{children}</div>
    </div>
  );
}
