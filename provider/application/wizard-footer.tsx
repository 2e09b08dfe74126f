/*
 * Draws the bar with the Back button at the left and the caller's own content at the right. It
 * keeps no state: the click and the disabled flag both come from the parent.
 */
import { ArrowLeft } from "lucide-react";
import type { ReactNode } from "react";
import { Button } from "~/ui/button";

interface WizardFooterProps {
  onBack: () => void;
  /**
   * Left out, it is undefined and Back can be clicked.
   */
  isBackDisabled?: boolean;
  /** The main button. */
  children: ReactNode;
}

/** Stays at the bottom of the window. */
export const WizardFooter = ({ onBack, isBackDisabled, children }: WizardFooterProps) => (
  <footer className="sticky bottom-0 z-10 border-t bg-black pb-[env(safe-area-inset-bottom)]">
    <div className="mx-auto flex max-w-2xl items-center justify-between px-4 py-3">
      <Button type="button" variant="ghost" size="xl" className="-ml-3 px-3" disabled={isBackDisabled} onClick={onBack}>
        <ArrowLeft aria-hidden />
        Back
      </Button>
      {children}
    </div>
  </footer>
);
