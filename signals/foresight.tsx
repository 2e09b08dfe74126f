import { queryOptions, skipToken, useQuery } from "@tanstack/react-query";
import { CircleAlert, Info } from "lucide-react";
import { getBackendClient } from "~/core/backend/client";
import type { TablesInsert } from "~/core/backend/database.gen";
import { rowsOf } from "~/core/backend/rows";
import { cn } from "~/ui/cn";
import { useSettledValue } from "~/ui/use-settled-value";

const foresight = (signal: string | null) =>
  queryOptions({
    queryKey: ["signal-foresight", signal],
    meta: { shows: ["live_prices"], fillsIn: true },
    queryFn:
      signal === null
        ? skipToken
        : () => rowsOf(getBackendClient().rpc("foresee_signal", { p_signal: JSON.parse(signal) })),
    staleTime: 5_000,
    refetchInterval: 10_000,
  });

/**
 * Says, while a signal's levels are typed, what the backend would refuse or treat otherwise. `signal` is null as long
 * as some levels are missing.
 */
export function Foresight({ signal }: { signal: Partial<TablesInsert<"signals">> | null }) {
  // As a text it stays equal as long as the levels do, where an object would be a new one each time.
  const settled = useSettledValue(signal && JSON.stringify(signal));
  const { data: notes = [] } = useQuery(foresight(settled));
  return (
    <div aria-live="polite" className="flex flex-col gap-1.5 empty:hidden">
      {notes.map(({ says, is_refused }) => {
        const Icon = is_refused ? CircleAlert : Info;
        return (
          <p key={says} className={cn("flex gap-1.5 text-xs text-foreground", is_refused && "text-sell")}>
            <Icon aria-hidden className={cn("mt-0.5 size-3.5 shrink-0", !is_refused && "text-warning")} />
            {says}
          </p>
        );
      })}
    </div>
  );
}
