import { useQueryClient } from "@tanstack/react-query";
import { type ReactNode, useLayoutEffect, useState } from "react";
import { useMatches } from "react-router";
import { awaitedReads, FirstRows } from "./first-rows";
import { PageOutline } from "./page-outline";
import { Unsettled } from "./unsettled";

interface NextPageProps {
  /** The frame shows its first page itself, together with what stands above it. */
  isFirst?: boolean;
  children: ReactNode;
}

/** The frame's page. One that others lead to is shown once, too: at once, or with the first rows that it has to read. */
export const NextPage = (props: NextPageProps) => <OwnPage key={useMatches().at(-1)?.id} {...props} />;

function OwnPage({ isFirst = false, children }: NextPageProps) {
  const queries = useQueryClient();
  const [state, setState] = useState<"drawn" | "waits" | "there">(isFirst ? "there" : "drawn");
  // What the frame or the last page still reads holds up nobody.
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
