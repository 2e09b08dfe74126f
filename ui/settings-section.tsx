/*
 * Two layouts for settings: a titled section, and a row with its text at the left and its control
 * at the right. Both take the control or content as children and keep no state. A row is an
 * `<li>`, so it has to stand in a list, which can itself be the content of a section.
 */
import type { LucideIcon } from "lucide-react";
import { type ReactNode, useId } from "react";
import { cn } from "./cn";

interface SettingsSectionProps {
  icon?: LucideIcon;
  title: string;
  text?: string;
  /** Stands behind the title. */
  badge?: ReactNode;
  className?: string;
  children: ReactNode;
}

export function SettingsSection({ icon: Icon, title, text, badge, className, children }: SettingsSectionProps) {
  // Unique for each instance, so that several sections on a page are each named by their own
  // heading.
  const heading = useId();
  return (
    <section aria-labelledby={heading} className={cn("p-4 sm:p-5", className)}>
      <h2 id={heading} className="flex items-center gap-2 text-sm font-semibold text-foreground">
        {Icon && <Icon aria-hidden className="size-4 shrink-0 text-primary" />}
        {title}
        {badge}
      </h2>
      {text && <p className="mt-1 text-xs text-muted-foreground">{text}</p>}
      {children}
    </section>
  );
}

interface SettingRowProps {
  icon?: LucideIcon;
  title: string;
  text: string;
  /** Stands behind the title. */
  badge?: ReactNode;
  /** Whether the user's membership doesn't include it. */
  isLocked?: boolean;
  className?: string;
  /** The control, which stands at the right. */
  children: ReactNode;
}

/** One thing that can be set, in a list of them. */
export function SettingRow({ icon: Icon, title, text, badge, isLocked, className, children }: SettingRowProps) {
  // `isLocked` only dims the icon and the title. The control comes from the caller, who also has
  // to disable it. `min-w-0` lets a long text wrap instead of pushing the control out of the row.
  return (
    <li className={cn("flex items-center gap-3 py-3", className)}>
      {Icon && <Icon aria-hidden className={cn("size-4 shrink-0 text-muted-foreground", isLocked && "opacity-50")} />}
      <div className="min-w-0 flex-1">
        <div className="flex flex-wrap items-center gap-x-1.5 gap-y-1">
          <h3 className={cn("text-xs font-medium", isLocked ? "text-muted-foreground" : "text-foreground")}>{title}</h3>
          {badge}
        </div>
        <p className="mt-0.5 text-xs text-muted-foreground">{text}</p>
      </div>
      {children}
    </li>
  );
}
