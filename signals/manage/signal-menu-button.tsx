import { EllipsisVertical } from "lucide-react";
import type { ComponentProps } from "react";
import { Button } from "~/ui/button";

export const SignalMenuButton = (props: ComponentProps<typeof Button>) => (
  <Button variant="ghost" size="icon-sm" aria-label="Signal actions" {...props}>
    <EllipsisVertical aria-hidden />
  </Button>
);
