import type { ReactNode } from "react";
import { cn } from "./cn";
import { PageHeader, type PageHeaderProps } from "./page-header";

/** A signed-in page: its header and, below it, its content in the house's width and spacing. */
export function Page({ className, children, ...header }: PageHeaderProps & { children: ReactNode }) {
  return (
    <div className={cn("mx-auto flex w-full max-w-7xl flex-col gap-4 p-3 sm:p-4 lg:p-6", className)}>
      <PageHeader {...header} />
      {children}
    </div>
  );
}
