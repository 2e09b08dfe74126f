import { ArrowLeft } from "lucide-react";
import type { MouseEvent } from "react";
import { useLocation } from "react-router";
import type { Address } from "~/core/locale/addresses";
import { LocaleLink } from "~/core/locale/locale-link";
import { useWayBack } from "~/core/locale/use-way-back";
import { buttonVariants } from "~/ui/button";
import { cn } from "~/ui/cn";

interface BackToListProps {
  href: Address;
  label: string;
  className?: string;
}

/** Leads back to a list of chats. Whoever came from there finds it as they left it, not at its top. */
export function BackToList({ href, label, className }: BackToListProps) {
  const back = useWayBack(href);
  const { state } = useLocation();
  const goBack = (event: MouseEvent) => {
    if (state?.cameFrom !== href || event.ctrlKey || event.metaKey) return;
    event.preventDefault();
    back();
  };
  return (
    <LocaleLink
      to={href}
      aria-label={label}
      onClick={goBack}
      className={buttonVariants({ variant: "ghost", className: cn("size-10 p-0 [&_svg]:size-5", className) })}
    >
      <ArrowLeft aria-hidden />
    </LocaleLink>
  );
}
