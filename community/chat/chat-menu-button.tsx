import { EllipsisVertical } from "lucide-react";
import type { ComponentProps } from "react";
import { Button } from "~/ui/button";

/** Opens what can be done with a whole conversation; the caller names it. */
export const ChatMenuButton = (props: ComponentProps<typeof Button>) => (
  <Button variant="ghost" className="size-10 p-0 [&_svg]:size-5" {...props}>
    <EllipsisVertical aria-hidden />
  </Button>
);
