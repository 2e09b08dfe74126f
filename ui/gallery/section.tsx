/*
 * Gives the gallery its layout: a titled block that stacks its content, and a line of items that
 * wraps when space runs out.
 */
import type { ReactNode } from "react";

export const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <section className="flex flex-col gap-3">
    <h2 className="border-b pb-2 text-xs font-semibold tracking-wider text-muted-foreground uppercase">{title}</h2>
    {children}
  </section>
);

export const Row = ({ children }: { children: ReactNode }) => (
  <div className="flex flex-wrap items-center gap-2">{children}</div>
);
