/*
 * Draws a bordered box with a title above any content, and an optional icon beside them that
 * screen readers skip.
 */
import type { LucideIcon } from "lucide-react";
import type { ReactNode } from "react";

interface NoteBoxProps {
  /**
   * Without an icon no space is kept for it, and the text starts at the left padding.
   */
  icon?: LucideIcon;
  title: string;
  children: ReactNode;
}

/** Something to know before going on. */
export const NoteBox = ({ icon: Icon, title, children }: NoteBoxProps) => (
  <section className="flex gap-3 rounded-lg border bg-card p-4">
    {Icon && <Icon aria-hidden className="size-4 shrink-0 text-primary" />}
    <div className="min-w-0">
      <h2 className="text-sm leading-4 font-semibold">{title}</h2>
      <div className="mt-2 text-xs leading-relaxed text-muted-foreground">{children}</div>
    </div>
  </section>
);
