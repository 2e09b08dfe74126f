/*
 * Draws a centred box with a title and, where given, an icon, a text and an action. Its `status`
 * role lets screen readers announce it without interrupting.
 */
import type { ComponentType, ReactNode } from "react";
import { cn } from "./cn";

export type EmptyStateProps = {
  /**
   * A component, not an element, because the box sets its size through `className`.
   */
  icon?: ComponentType<{ className?: string }>;
  title: string;
  /**
   * Ends up inside a `<p>`, so it can't hold block elements such as a `<div>`.
   */
  text?: ReactNode;
  /** What the user can do about it: a button or a link. */
  action?: ReactNode;
  className?: string;
};

export function EmptyState({ icon: Icon, title, text, action, className }: EmptyStateProps) {
  return (
    <div
      role="status"
      className={cn(
        "flex flex-col items-center justify-center rounded-lg border border-dashed px-6 py-10 text-center wrap-anywhere",
        className,
      )}
    >
      {Icon && (
        <div
          aria-hidden
          className="mb-3 flex size-10 items-center justify-center rounded-full bg-secondary text-muted-foreground"
        >
          <Icon className="size-5" />
        </div>
      )}
      <p className="text-sm font-semibold text-balance text-foreground">{title}</p>
      {text && <p className="mt-1 max-w-sm text-xs text-balance text-muted-foreground">{text}</p>}
      {action && <div className="mt-4">{action}</div>}
    </div>
  );
}
