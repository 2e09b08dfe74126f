import type { ComponentProps } from "react";
import type { Address } from "~/core/locale/addresses";
import { LocaleLink } from "~/core/locale/locale-link";
import { keepReturnPath } from "./return-path";
import { useVisitor } from "./use-visitor";

interface MembersLinkProps extends Omit<ComponentProps<typeof LocaleLink>, "to"> {
  wanted: Address;
}

/** Leads from a public page to one for members. Visitors sign in or register on the way. */
export function MembersLink({ wanted, onClick, ...props }: MembersLinkProps) {
  const isMember = Boolean(useVisitor());
  return (
    <LocaleLink
      {...props}
      to={isMember ? wanted : "/auth"}
      onClick={(event) => {
        if (!isMember) keepReturnPath(wanted);
        onClick?.(event);
      }}
    />
  );
}
