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
    // Nothing is read before it is known who is there: the first one takes over the frame as it was built.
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

/** An expired session is renewed as soon as the backend answers again, and so is what couldn't be read without it. */
function FailedReads() {
  const { session } = useAuth();
  const queries = useQueryClient();
  const token = session?.access_token;
  useEffect(() => {
    if (token) void queries.refetchQueries({ type: "active", predicate: ({ state }) => state.status === "error" });
  }, [token, queries]);
  return null;
}
