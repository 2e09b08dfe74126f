import type { ComponentProps } from "react";
import { Link } from "react-router";
import { useVisitor } from "~/core/session/use-visitor";

const pages = {
  provider: { member: "/provider", visitor: "/p" },
  signal: { member: "/signals", visitor: "/s" },
};

interface RecordLinkProps extends Omit<ComponentProps<typeof Link>, "to"> {
  kind: keyof typeof pages;
  id: string;
}

/** Leads from a list that everybody sees to one of its entries: visitors to the page that is open to them, too. */
export function RecordLink({ kind, id, ...props }: RecordLinkProps) {
  const isVisitor = useVisitor() === null;
  return <Link {...props} to={`${pages[kind][isVisitor ? "visitor" : "member"]}/${id}`} />;
}
