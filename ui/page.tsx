import type { ReactNode } from "react";
import { cn } from "./cn";
import { PageHeader, type PageHeaderProps } from "./page-header";

/**
 * A row inside a page that scrolls sideways. It bleeds into the page's margins, so that the cut card at the edge tells
 * that there are more.
 */
export const sidewaysRow =
  "-mx-3 flex snap-x scroll-px-3 gap-3 overflow-x-auto px-3 pb-2 *:shrink-0 *:snap-start sm:-mx-4 sm:scroll-px-4 sm:px-4 lg:-mx-6 lg:scroll-px-6 lg:px-6";

/** A signed-in page: its header and, below it, its content in the house's width and spacing. */
export function Page({ className, children, ...header }: PageHeaderProps & { children: ReactNode }) {
  return (
    <div className={cn("mx-auto flex w-full max-w-7xl flex-col gap-4 p-3 sm:p-4 lg:p-6", className)}>
      <PageHeader {...header} />
      {children}
    </div>
  );
}
