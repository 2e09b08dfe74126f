import { useQueryClient } from "@tanstack/react-query";
import { useEffect, useEffectEvent, useRef } from "react";
import type { Table } from "~/core/backend/database.gen";
import { changedWith } from "~/core/query/changed-with";
import { readsOf } from "~/core/query/reads-of";
import { useRole } from "~/core/session/use-role";
import { currentTime } from "~/ui/clock";
import { useSignalAlerts } from "./use-signal-alerts";

/**
 * A notice that is older than this when the page first reads it came before the page's own rows were read. The time
 * covers a slow start and a device's clock that is ahead.
 */
const longestStart = 60_000;

/**
 * Gives the user's newest alerts, and reads rows anew that staff or the backend have changed by a decision about the
 * user: a notice names their tables. Each frame calls this in one place only.
 */
export function useOwnNews() {
  const news = useSignalAlerts({ isAside: true });
  const queries = useQueryClient();
  const { readRoles } = useRole();
  const known = useRef<Set<string>>(null);
  const hasAnswer = !news.isPending && !news.error;

  const follow = useEffectEvent((alerts: typeof news.alerts) => {
    const isNew = ({ id, created_at }: (typeof alerts)[number]) =>
      known.current ? !known.current.has(id) : Date.parse(created_at) > currentTime() - longestStart;
    const changed = changedWith(alerts.filter(isNew).flatMap(({ about }) => about as Table[]));
    known.current = new Set(alerts.map(({ id }) => id));
    if (changed.length > 0) void queries.invalidateQueries(readsOf(...changed));
    if (changed.includes("user_roles")) readRoles();
  });
  useEffect(() => {
    if (hasAnswer) follow(news.alerts);
  }, [hasAnswer, news.alerts]);

  return news;
}
