import { useQueryClient } from "@tanstack/react-query";
import { useEffect, useEffectEvent, useRef } from "react";
import type { Table } from "~/core/backend/database.gen";
import { changedWith } from "~/core/query/changed-with";
import { readsOf } from "~/core/query/reads-of";
import { useRole } from "~/core/session/use-role";
import { currentTime } from "~/ui/clock";
import { useSignalAlerts } from "./use-signal-alerts";

/** So long a page may take until it hears of notices, together with what the device's clock is ahead. */
const longestStart = 60_000;

/**
 * The user's newest alerts. What was decided about the user, by staff or the backend, has changed rows that the open page
 * may show: a notice names their tables, and they are read anew as after a write of the page itself. For one place in
 * each frame.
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
