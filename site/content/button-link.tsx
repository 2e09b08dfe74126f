import type { ReactNode } from "react";
import type { Address } from "~/core/locale/addresses";
import { LocaleLink } from "~/core/locale/locale-link";
import { buttonVariants } from "~/ui/button";

interface ButtonLinkProps {
  to: Address;
  /** The one gold action in view. */
  isMain?: boolean;
  className?: string;
  children: ReactNode;
}

/** A large button that leads to another page. */
export const ButtonLink = ({ to, isMain = false, className, children }: ButtonLinkProps) => (
  <LocaleLink
    to={to}
    className={buttonVariants({
      variant: isMain ? "default" : "outline",
      size: "xl",
      className: ["h-11", className].join(" "),
    })}
  >
    {children}
  </LocaleLink>
);
