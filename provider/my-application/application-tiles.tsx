/*
 * Sums up an application in four tiles: date, number of documents, tier and status.
 */
import type { ReactNode } from "react";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { fullDay } from "~/ui/format/dates";
import { applicationStatusStyle } from "../application-status";
import { tierName } from "./application-progress";
import type { ProviderApplication } from "./own-application";

export function ApplicationTiles({ application }: { application: ProviderApplication }) {
  // A missing date shows as "--" and a missing list of documents as 0.
  const { submitted_at, documents_url, verification_tier, status } = application;
  // The icon is renamed with a capital because JSX takes a lower-case tag for an HTML element.
  const { label, icon: Icon, color } = applicationStatusStyle(status);
  return (
    <dl className="grid grid-cols-2 gap-2 sm:gap-3 md:grid-cols-4">
      <Tile name="Submitted">{submitted_at ? fullDay(submitted_at) : "--"}</Tile>
      <Tile name="Documents">{documents_url?.length ?? 0}</Tile>
      <Tile name="Tier">{tierName(verification_tier)}</Tile>
      <Tile name="Status" className={cn("flex items-center gap-1.5", color)}>
        <Icon aria-hidden className="size-4 shrink-0" />
        {label}
      </Tile>
    </dl>
  );
}

/**
 * The term stands first in the markup, as a definition list needs, and flex-col-reverse shows the
 * value above it. In a reversed column the end is the top, so justify-end packs both there.
 */
const Tile = ({ name, className, children }: { name: string; className?: string; children: ReactNode }) => (
  <Card className="flex flex-col-reverse justify-end gap-0.5 p-3">
    <dt className="text-xs font-medium text-muted-foreground">{name}</dt>
    <dd className={cn("text-sm font-semibold text-foreground", className)}>{children}</dd>
  </Card>
);
