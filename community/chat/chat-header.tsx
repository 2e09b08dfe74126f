import type { ReactNode } from "react";
import type { Address } from "~/core/locale/addresses";
import { LocaleLink } from "~/core/locale/locale-link";
import { BackToList } from "./back-to-list";

interface ChatHeaderProps {
  back: { href: Address; label: string };
  /** Where the name leads. */
  href: Address;
  avatar: ReactNode;
  name: ReactNode;
  /** Small, below the name. */
  line: ReactNode;
  menu: ReactNode;
}

/** Who or what a chat is with, and what can be done about it. */
export const ChatHeader = ({ back, href, avatar, name, line, menu }: ChatHeaderProps) => (
  <header className="flex items-center gap-1 border-b bg-card px-2 py-2 sm:px-4">
    <BackToList {...back} className="md:hidden" />
    <LocaleLink
      to={href}
      className="flex min-w-0 flex-1 items-center gap-2.5 rounded-md p-1 outline-hidden focus-visible:ring-2 focus-visible:ring-ring"
    >
      {avatar}
      <span className="min-w-0">
        <h1 className="flex items-center gap-1.5 text-sm font-semibold text-foreground">{name}</h1>
        <span className="block truncate text-xs text-muted-foreground">{line}</span>
      </span>
    </LocaleLink>
    {menu}
  </header>
);
