import type { LucideIcon } from "lucide-react";
import { Button, type ButtonProps } from "~/ui/button";

interface RowIconProps extends ButtonProps {
  icon: LucideIcon;
  /** What it does. */
  name: string;
  /** With what, for those who don't see the row. */
  of: string;
}

/** One of several things that can be done with a row. */
export const RowIcon = ({ icon: Icon, name, of, ...button }: RowIconProps) => (
  <Button variant="ghost" size="icon" title={name} aria-label={`${name}: ${of}`} {...button}>
    <Icon aria-hidden />
  </Button>
);
