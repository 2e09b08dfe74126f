/*
 * Lists each role of the catalog with its description and the number of its holders. Names and
 * descriptions need no request, so they appear at once and only the numbers have placeholders
 * while the query is pending.
 */
import { useQuery } from "@tanstack/react-query";
import { figureOf } from "~/admin/figure-tiles";
import { Badge } from "~/ui/badge";
import { Card, CardDescription, CardHeader, CardTitle } from "~/ui/card";
import { grouped } from "~/ui/format/counts";
import { Skeleton } from "~/ui/skeleton";
import { RoleName } from "../role-name";
import { userRoleCatalog } from "../user-roles";
import { roleCounts } from "./role-reads";

/** Who is on the platform. */
export function RoleOverview() {
  // One query serves all rows. A role whose count is null yields false and so falls back to the
  // dash, while a count of 0 is formatted as "0", which is a non-empty string and therefore still
  // shown.
  const counts = useQuery(roleCounts);
  return (
    <Card>
      <CardHeader>
        <CardTitle>Role Overview</CardTitle>
        <CardDescription>Distribution of roles across users</CardDescription>
      </CardHeader>
      <ul className="flex flex-col divide-y divide-border/50 border-t">
        {userRoleCatalog.map(({ role, description }) => (
          <li key={role} className="flex items-center justify-between gap-3 px-3 py-2.5">
            <div className="min-w-0">
              <p className="text-xs font-semibold text-foreground">
                <RoleName role={role} />
              </p>
              <p className="ml-4 text-xs text-muted-foreground">{description}</p>
            </div>
            {counts.isPending ? (
              <Skeleton className="h-5 w-8" />
            ) : (
              <Badge variant="outline" className="figure text-xs">
                {figureOf(counts, (held) => held[role] !== null && grouped(held[role])) || "—"}
              </Badge>
            )}
          </li>
        ))}
      </ul>
    </Card>
  );
}
