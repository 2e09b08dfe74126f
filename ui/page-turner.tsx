import type { ReactNode } from "react";
import { grouped } from "./format/counts";
import type { PageOf } from "./page-of";
import { Pager } from "./pager";

interface PageTurnerProps {
  pages: { place: PageOf; total: number; turnTo: (page: number) => void };
  /** What else belongs beside the caption. */
  children?: ReactNode;
}

/** The foot of a list that is read a page at a time. */
export const PageTurner = ({ pages: { place, total, turnTo }, children }: PageTurnerProps) => (
  <div className="border-t p-3">
    <Pager
      page={place.page}
      pages={place.pages}
      caption={`Showing ${grouped(place.first)}-${grouped(place.last)} of ${grouped(total)}`}
      numbers="five"
      onPage={turnTo}
    >
      {children}
    </Pager>
  </div>
);
