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

/**
 * On phones the header has two rows, and both would cover too much of the page. So only the lower one with the buttons
 * stays in view.
 */
function keepOneRow(header: HTMLElement | null) {
  if (!header || typeof ResizeObserver === "undefined") return;
  const [title, actions] = header.children as HTMLCollectionOf<HTMLElement>;
  if (!title || !actions) return;
  const observer = new ResizeObserver(() => {
    const above = actions.offsetTop - title.offsetTop;
    header.style.setProperty("--above", above < title.offsetHeight ? "0px" : `${above}px`);
  });
  for (const element of [header, title, actions]) observer.observe(element);
  return () => observer.disconnect();
}

/** Stays at the top while the page scrolls below it. */
export const AdminPageHeader = ({ icon: Icon, title, subtitle, actions, back, className }: AdminPageHeaderProps) => (
  <header
    ref={keepOneRow}
    data-page-bar
    className={cn(
      "sticky top-[calc(3rem+var(--top-inset)-var(--above,0px))] z-20 flex flex-wrap items-center justify-between gap-2 border-b bg-card/90 px-3 py-2.5 backdrop-blur-sm sm:px-4 lg:px-6",
      className,
    )}
  >
    <div className="flex min-w-0 flex-auto items-center gap-2.5 sm:gap-3">
      {back}
      {Icon && (
        <div aria-hidden className="flex size-9 shrink-0 items-center justify-center rounded-lg brand-tint">
          <Icon className="size-4.5" />
        </div>
      )}
      <div className="min-w-0 flex-1 basis-auto">
        <h1 className="text-lg font-semibold text-foreground max-sm:leading-6 sm:truncate">{title}</h1>
        {subtitle && (
          // `w-0 min-w-full` keeps a long subtitle from pushing the buttons to the next line, which only a long title
          // may do.
          <p
            title={subtitle}
            className="w-0 min-w-full truncate text-xs text-muted-foreground max-sm:line-clamp-2 max-sm:whitespace-normal"
          >
            {subtitle}
          </p>
        )}
      </div>
    </div>
    {actions && <div className="flex max-w-full shrink-0 flex-wrap items-center gap-2">{actions}</div>}
  </header>
);

interface AdminPageProps extends AdminPageHeaderProps {
  /** Says what on this page has no effect yet. It stands apart, since a subtitle would be cut. */
  note?: string;
  children: ReactNode;
}

/** A console page: its header and, below it, its content in the console's spacing. */
export const AdminPage = ({ note, children, ...header }: AdminPageProps) => (
  <>
    <AdminPageHeader {...header} />
    <div className="flex w-full flex-1 flex-col gap-4 p-3 sm:p-4 lg:p-6">
      {note && <p className="text-xs text-muted-foreground">{note}</p>}
      {children}
    </div>
  </>
);
