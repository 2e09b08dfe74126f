import { useQueryClient } from "@tanstack/react-query";
import { type ReactNode, useLayoutEffect, useState } from "react";
import { useMatches } from "react-router";
import { awaitedReads, FirstRows } from "./first-rows";
import { PageOutline } from "./page-outline";
import { Unsettled } from "./unsettled";

interface NextPageProps {
  /** The first page of a visit appears together with the frame, which waits for both. */
  isFirst?: boolean;
  children: ReactNode;
}

/**
 * The page inside the frame. After a link was followed, it appears once: at once if it has nothing to read, or else
 * together with its first rows.
 */
export const NextPage = (props: NextPageProps) => <OwnPage key={useMatches().at(-1)?.id} {...props} />;

function OwnPage({ isFirst = false, children }: NextPageProps) {
  const queries = useQueryClient();
  const [state, setState] = useState<"drawn" | "waits" | "there">(isFirst ? "there" : "drawn");
  // This page doesn't wait for reads that the frame or the last page has begun.
  const [earlier] = useState(() => new Set(awaitedReads(queries)));
  useLayoutEffect(() => setState((now) => (now === "drawn" ? "waits" : now)), []);
  return (
    <div className="relative flex flex-1 flex-col">
      <Unsettled isSettled={state !== "waits"} outline={<PageOutline />}>
        {children}
        {state !== "there" && <FirstRows earlier={earlier} onThere={() => setState("there")} />}
      </Unsettled>
    </div>
  );
}
