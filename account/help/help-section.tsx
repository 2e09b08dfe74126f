/*
 * Gives the sections of the help page a common card: a named region with an icon, a heading and a
 * subtitle above the content. HelpSection keeps what concerns the card and passes the remaining
 * props on to HelpSectionHeader, so a prop added to the header's interface reaches it without a
 * change in between.
 */
import type { LucideIcon } from "lucide-react";
import type { ReactNode } from "react";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";

interface HelpSectionHeaderProps {
  icon: LucideIcon;
  title: string;
  subtitle: string;
}

export const HelpSectionHeader = ({ icon: Icon, title, subtitle }: HelpSectionHeaderProps) => (
  <header className="mb-4 flex items-center gap-3">
    <span aria-hidden className="flex size-9 shrink-0 items-center justify-center rounded-lg brand-tint">
      <Icon className="size-4.5" />
    </span>
    <div className="min-w-0">
      <h2 className="text-sm font-semibold text-foreground">{title}</h2>
      <p className="mt-0.5 text-xs text-muted-foreground">{subtitle}</p>
    </div>
  </header>
);

/**
 * The lines at both sides are pseudo-elements that share the free width equally, which keeps the
 * label centred.
 */
export const HelpSectionDivider = ({ label }: { label: string }) => (
  <p className="mt-4 flex items-center gap-4 text-10 font-medium tracking-[0.2em] text-muted-foreground before:h-px before:flex-1 before:bg-border after:h-px after:flex-1 after:bg-border">
    {label}
  </p>
);

interface HelpSectionProps extends HelpSectionHeaderProps {
  /** Where the jump links lead. */
  id: string;
  /**
   * The name of the region for screen readers; the visible heading is title.
   */
  label: string;
  className?: string;
  children: ReactNode;
}

/** A card of the help centre. A jump to it leaves 80 px above it, of which the frame gives the larger part. */
export const HelpSection = ({ id, label, className, children, ...header }: HelpSectionProps) => (
  <Card id={id} role="region" aria-label={label} className={cn("min-w-0 scroll-mt-4 p-4 sm:p-5", className)}>
    <HelpSectionHeader {...header} />
    {children}
  </Card>
);
