import type { ReactNode } from "react";
import { useMatches } from "react-router";
import { Card } from "~/ui/card";
import { Skeleton } from "~/ui/skeleton";
import { TitleOutline } from "~/ui/title-outline";

/** A page can name an outline of its own in its `handle`, where the usual one doesn't fit its shape. */
export interface OutlinedPage {
  outline: () => ReactNode;
}

/** The shape of a page, which the built page shows while its scripts and its first rows are on their way. */
export function PageOutline() {
  const page = useMatches().at(-1)?.handle as OutlinedPage | undefined;
  const Outline = page?.outline ?? TitledOutline;
  return (
    <div
      role="status"
      aria-label="Loading page"
      className="mx-auto flex max-w-7xl animate-pulse flex-col gap-4 p-3 sm:p-4 lg:p-6"
    >
      <Outline />
    </div>
  );
}

const TitledOutline = () => (
  <>
    <TitleOutline />
    <Skeleton className="h-9 w-64 max-w-full" />
    <Card className="h-56 animate-pulse" />
    <Card className="h-80 animate-pulse" />
  </>
);
