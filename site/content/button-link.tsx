import type { ReactNode } from "react";
import type { Address } from "~/core/locale/addresses";
import { LocaleLink } from "~/core/locale/locale-link";
import { keepReturnPath } from "~/core/session/return-path";
import { buttonVariants } from "~/ui/button";

interface ButtonLinkProps {
  to: Address;
  /** The one gold action in view. */
  isMain?: boolean;
  /** For links to the sign-in page: where it leads on, at once for whoever is signed in. */
  wanted?: Address;
  className?: string;
  children: ReactNode;
}

/** A large button that leads to another page. */
export const ButtonLink = ({ to, isMain = false, wanted, className, children }: ButtonLinkProps) => (
  <LocaleLink
    to={to}
    onClick={wanted && (() => keepReturnPath(wanted))}
    className={buttonVariants({
      variant: isMain ? "default" : "outline",
      size: "xl",
      className: ["h-11", className].join(" "),
    })}
  >
    {children}
  </LocaleLink>
);
