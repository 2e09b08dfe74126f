import { ArrowLeft } from "lucide-react";
import type { ComponentType, ReactNode } from "react";
import { Link } from "react-router";
import { cn } from "./cn";

export type PageHeaderProps = {
  title: string;
  description?: string;
  icon?: ComponentType<{ className?: string }>;
  /** An in-app path, taken as it is: no locale is put before it. */
  backHref?: string;
  backLabel?: string;
  actions?: ReactNode;
  className?: string;
};

export function PageHeader({
  title,
  description,
  icon: Icon,
  backHref,
  backLabel = "Go back",
  actions,
  className,
}: PageHeaderProps) {
  return (
    <div className={cn("flex flex-wrap items-start justify-between gap-3", className)}>
      {/* Actions that would leave the words less room than this go below them. */}
      <div
        className={cn(
          "flex min-w-0 flex-1 gap-3",
          description ? "items-start" : "items-center",
          description && description.length > 60 ? "basis-64" : "basis-40",
        )}
      >
        {backHref && (
          // Hidden on narrow screens, where the header above the page has such a button.
          <Link
            to={backHref}
            aria-label={backLabel}
            className="reach mt-0.5 flex max-md:hidden size-8 shrink-0 items-center justify-center rounded-sm text-muted-foreground transition-colors hover:bg-muted hover:text-foreground"
          >
            <ArrowLeft className="size-4" aria-hidden />
          </Link>
        )}
        {Icon && (
          <div aria-hidden className="mt-0.5 flex size-8 shrink-0 items-center justify-center rounded-lg brand-tint">
            <Icon className="size-4" />
          </div>
        )}
        <div className={cn("min-w-0", !description && "self-center")}>
          <h1 className="text-lg font-semibold wrap-break-word text-foreground">{title}</h1>
          {description && <p className="mt-0.5 text-sm text-muted-foreground">{description}</p>}
        </div>
      </div>
      {actions && <div className="flex max-w-full shrink-0 flex-wrap items-center gap-2">{actions}</div>}
    </div>
  );
}
