import type { ReactNode } from "react";
import type { Address } from "~/core/locale/addresses";
import { LocaleLink } from "~/core/locale/locale-link";
import { keepReturnPath } from "~/core/session/return-path";
import { buttonVariants } from "~/ui/button";

interface ButtonLinkProps {
  to: Address;
  /** The most important button on the screen, in gold. */
  isMain?: boolean;
  /** For links to the sign-in page: the address that follows it. Somebody who is signed in gets there at once. */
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
