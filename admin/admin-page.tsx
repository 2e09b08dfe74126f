import type { ComponentType, ReactNode } from "react";
import { cn } from "~/ui/cn";

interface AdminPageHeaderProps {
  icon?: ComponentType<{ className?: string }>;
  title: string;
  subtitle?: string;
  actions?: ReactNode;
  /** A button before the title that leads back. */
  back?: ReactNode;
  className?: string;
}

/** Stays at the top while the page scrolls below it. */
export const AdminPageHeader = ({ icon: Icon, title, subtitle, actions, back, className }: AdminPageHeaderProps) => (
  <header
    data-page-bar
    className={cn(
      "sticky top-[calc(3rem+var(--top-inset))] z-20 flex flex-wrap items-center justify-between gap-x-4 gap-y-2 border-b bg-card/90 px-3 py-2.5 backdrop-blur-sm sm:px-4 lg:px-6",
      className,
    )}
  >
    <div className="flex min-w-0 flex-1 basis-48 items-center gap-3">
      {back}
      {Icon && (
        <div aria-hidden className="flex size-9 shrink-0 items-center justify-center rounded-lg brand-tint">
          <Icon className="size-4.5" />
        </div>
      )}
      <div className="min-w-0">
        <h1 className="truncate text-lg font-semibold text-foreground">{title}</h1>
        {subtitle && (
          <p title={subtitle} className="truncate text-xs text-muted-foreground">
            {subtitle}
          </p>
        )}
      </div>
    </div>
    {actions && <div className="flex max-w-full shrink-0 flex-wrap items-center gap-2">{actions}</div>}
  </header>
);

interface AdminPageProps extends AdminPageHeaderProps {
  children: ReactNode;
}

/** A console page: its header and, below it, its content in the console's spacing. */
export const AdminPage = ({ children, ...header }: AdminPageProps) => (
  <>
    <AdminPageHeader {...header} />
    <div className="flex w-full flex-1 flex-col gap-4 p-3 sm:p-4 lg:p-6">{children}</div>
  </>
);
