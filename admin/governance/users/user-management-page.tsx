/*
 * Shows the user figures, a search field and a table of users by page, and opens the ban dialog
 * for a chosen row. The search text and page live in state, while a single user can be picked by
 * the `user` parameter of the address; together they make up the query. A row's menu sets
 * `banned`, which mounts the dialog until it is closed.
 */
import { keepPreviousData, useQuery } from "@tanstack/react-query";
import { Ban, Crown, Radio, Users } from "lucide-react";
import { useMemo, useState } from "react";
import { useSearchParams } from "react-router";
import { AdminPage } from "~/admin/admin-page";
import { FigureTiles, type Tile } from "~/admin/figure-tiles";
import { QueryTable } from "~/admin/query-table";
import { isUuid } from "~/core/backend/is-uuid";
import { Button } from "~/ui/button";
import { grouped } from "~/ui/format/counts";
import { pageOf } from "~/ui/page-of";
import { Pager } from "~/ui/pager";
import { SearchField } from "~/ui/search-field";
import { BanUser } from "./ban-user";
import { userColumns } from "./user-columns";
import { type ListedUser, type UserFigures, userFigures, userPage, usersOnPage } from "./user-reads";

export function UserManagementPage() {
  // Kept as one value, since a page number only means something for the search it belongs to.
  const [{ search, page }, choose] = useState({ search: "", page: 1 });
  const [params, setParams] = useSearchParams();
  const wanted = params.get("user") ?? undefined;
  // Anything but a UUID counts as no choice, so a mangled address shows the whole list.
  const userId = isUuid(wanted) ? wanted : undefined;
  // Drops every parameter of the address, and replaces the history entry so that the back button
  // doesn't return to the single user.
  const showEverybody = () => setParams({}, { replace: true });
  // The pager keeps its place while the next page is read.
  const users = useQuery({ ...userPage({ search, page, userId }), placeholderData: keepPreviousData });
  const [banned, setBanned] = useState<ListedUser>();
  // A state setter stays the same between renders, so the columns can be built once.
  const columns = useMemo(() => userColumns(setBanned), []);
  // Placeholder rows belong to the previous choice, so the table and its caption treat them as not
  // read yet.
  const data = users.isPlaceholderData ? undefined : users.data;
  // Uses `users.data` and not `data`, because the placeholder's total is what keeps the pager in
  // place meanwhile.
  const { pages } = pageOf(page, usersOnPage, users.data?.total ?? 0);
  return (
    <AdminPage title="User Management" subtitle="View and manage all platform users" icon={Users}>
      <FigureTiles query={useQuery(userFigures)} tiles={tiles} />
      <SearchField
        name="Search users"
        placeholder="Search by username or name..."
        value={search}
        onChange={(text) => {
          // Back to the first page, since the new search may have fewer pages than the one being
          // left.
          choose({ search: text, page: 1 });
          // The query would apply the search and the user's id together, so typing has to lift the
          // single user for the search to cover everybody.
          if (userId) showEverybody();
        }}
      />
      <QueryTable
        title="Users"
        text={`Showing ${data ? data.users.length : "—"} of ${data ? grouped(data.total) : "—"} users`}
        actions={
          userId && (
            <Button variant="outline" size="sm" onClick={showEverybody}>
              Show all users
            </Button>
          )
        }
        query={{ ...users, data: data?.users }}
        columns={columns}
        empty={{ icon: Users, title: search || userId ? "No users match your search" : "No users yet" }}
      />
      {pages > 1 && (
        <Pager
          page={page}
          pages={pages}
          caption={`Page ${page} of ${pages}`}
          onPage={(next) => choose({ search, page: next })}
        />
      )}
      {banned && <BanUser user={banned} onClose={() => setBanned(undefined)} />}
    </AdminPage>
  );
}

/**
 * May stand below the component, which reads it only when it renders, after the module has been
 * run.
 */
const tiles: Tile<UserFigures>[] = [
  { label: "Total Users", icon: Users, value: (figures) => figures.total },
  { label: "Premium Users", icon: Crown, value: (figures) => figures.premium },
  { label: "Providers", icon: Radio, value: (figures) => figures.providers },
  { label: "Banned", icon: Ban, value: (figures) => figures.banned },
];
