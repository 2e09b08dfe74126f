import { useQueryClient } from "@tanstack/react-query";
import { type ReactNode, useEffect, useState } from "react";
import { QueryProvider } from "~/core/query/query-provider";
import { Typefaces } from "~/core/theme/typeface";
import { useAuth } from "./use-auth";

/** A cache for one user: whoever signs in next starts with an empty one. */
export function UserQueries({ children }: { children: ReactNode }) {
  const { user, loading } = useAuth();
  const userId = loading ? undefined : (user?.id ?? null);
  const [owner, setOwner] = useState(userId);
  const [changes, setChanges] = useState(0);
  if (userId !== owner) {
    setOwner(userId);
    // The first user keeps the cache that the page began with. Nothing was read into it before they were known, and a
    // new one would draw the whole frame anew.
    if (owner !== undefined) setChanges(changes + 1);
  }
  return (
    <QueryProvider key={changes}>
      <FailedReads />
      <Typefaces />
      {children}
    </QueryProvider>
  );
}

/** Repeats failed reads once the session has a new token, since they may have failed for want of one. */
function FailedReads() {
  const { session } = useAuth();
  const queries = useQueryClient();
  const token = session?.access_token;
  useEffect(() => {
    if (token) void queries.refetchQueries({ type: "active", predicate: ({ state }) => state.status === "error" });
  }, [token, queries]);
  return null;
}
