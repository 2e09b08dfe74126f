import type { ReactNode } from "react";
import { useAuth } from "~/core/session/use-auth";
import { cn } from "~/ui/cn";

interface UnsettledProps {
  isSettled: boolean;
  /** Shown in the place of `children`, and already in the built page. */
  outline: ReactNode;
  children: ReactNode;
}

/**
 * Shows an outline until `isSettled`, but for two seconds at most, so that nothing moves under the reader's eyes while
 * answers arrive. The children are drawn only for a signed-in user. The column around it has to be `relative`.
 */
export function Unsettled({ isSettled, outline, children }: UnsettledProps) {
  const { user } = useAuth();
  return (
    <>
      {!isSettled && (
        <div className={cn("absolute inset-0 overflow-hidden", user && "wait-seen [--patience:2s]")}>{outline}</div>
      )}
      {user && (
        <div className={cn("flex min-h-0 flex-1 flex-col", !isSettled && "wait-unseen [--patience:2s]")}>
          {children}
        </div>
      )}
    </>
  );
}
