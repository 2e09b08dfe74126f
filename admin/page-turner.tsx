import type { ReactNode } from "react";
import { grouped } from "~/ui/format/counts";
import { Pager } from "~/ui/pager";
import type { Pages } from "./use-pages";

interface PageTurnerProps {
  pages: Pages;
  /** What else belongs beside the caption. */
  children?: ReactNode;
}

/** The foot of a list that `usePages` reads. */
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
