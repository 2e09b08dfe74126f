import type { ReactNode } from "react";
import { useAuth } from "~/core/session/use-auth";
import { cn } from "~/ui/cn";

interface UnsettledProps {
  isSettled: boolean;
  /** Stands in the place of what it encloses, first in the built page. */
  outline: ReactNode;
  children: ReactNode;
}

/**
 * What answers on their way would change under the reader's eyes: an outline until they are there, or until they have
 * taken two seconds. Encloses all that needs a user; lies in a column that is `relative`.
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
