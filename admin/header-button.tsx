import type { LucideIcon } from "lucide-react";
import { Button, type ButtonProps } from "~/ui/button";

interface HeaderButtonProps extends ButtonProps {
  icon: LucideIcon;
  children: string;
}

/** A button beside a page's title. On phones its icon leaves the title the room. */
export const HeaderButton = ({ icon: Icon, children, ...button }: HeaderButtonProps) => (
  <Button {...button}>
    <Icon aria-hidden />
    <span className="max-sm:sr-only">{children}</span>
  </Button>
);
