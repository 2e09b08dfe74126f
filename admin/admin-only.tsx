import { ShieldAlert } from "lucide-react";
import type { ReactNode } from "react";
import { useWayBack } from "~/core/locale/use-way-back";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { useIsAdmin } from "./use-is-admin";

interface AdminOnlyProps {
  /** Shown until it is known whether the user may see the page. */
  loading: ReactNode;
  children: ReactNode;
}

/** Shows its children to administrators and staff alone. They are drawn, and read anything, only once that is known. */
export function AdminOnly({ loading, children }: AdminOnlyProps) {
  const { isAdmin, isLoading } = useIsAdmin();
  const back = useWayBack("/dashboard");
  if (isLoading) return loading;
  if (isAdmin) return children;
  return (
    <AccessDenied text="You don't have permission to access this page.">
      <Button variant="outline" onClick={back}>
        Go Back
      </Button>
    </AccessDenied>
  );
}

interface AccessDeniedProps {
  text: string;
  /** A button that leads away from here. */
  children?: ReactNode;
}

export const AccessDenied = ({ text, children }: AccessDeniedProps) => (
  <div className="flex flex-1 items-center justify-center p-4">
    <Card className="flex w-full max-w-sm flex-col items-center gap-3 p-8 text-center">
      <ShieldAlert aria-hidden className="size-8 text-destructive" />
      <h1 className="text-lg font-semibold text-foreground">Access Denied</h1>
      <p className="text-sm text-muted-foreground">{text}</p>
      {children}
    </Card>
  </div>
);
