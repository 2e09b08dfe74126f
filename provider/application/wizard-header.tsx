import type { ReactNode } from "react";
import { Wordmark } from "~/ui/wordmark";

/** The brand, and at the other end whatever the phase has to say. */
export const WizardHeader = ({ children }: { children?: ReactNode }) => (
  <header className="flex h-14 shrink-0 items-center justify-between border-b px-4 sm:px-6">
    <span className="flex items-center gap-2">
      <img src="/vornacle-mark.png" alt="Vornacle" width={28} height={28} />
      <Wordmark aria-hidden />
    </span>
    {children}
  </header>
);
