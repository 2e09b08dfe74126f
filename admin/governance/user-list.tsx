import type { UseQueryResult } from "@tanstack/react-query";
import { Users } from "lucide-react";
import { type ReactNode, useState } from "react";
import { EmptyState } from "~/ui/empty-state";
import { LongList } from "~/ui/long-list";
import { QueryView } from "~/ui/query-view";
import { ScrollArea } from "~/ui/scroll-area";
import { SearchField } from "~/ui/search-field";

interface UserListProps<User> {
  users: UseQueryResult<User[]>;
  /** Names the search field. */
  name: string;
  placeholder: string;
  find: (users: User[], search: string) => User[];
  /** Said when the search finds nobody, and when there is nobody at all. */
  none: [found: string, there: string];
  loading: ReactNode;
  /** Draws a row, and stays the same function while the rows' look does. */
  children: (user: User) => ReactNode;
}

/** Everybody on the platform in a list that scrolls by itself, with a search above it. */
export function UserList<User extends { id: string }>({
  users,
  find,
  none,
  loading,
  children,
  ...field
}: UserListProps<User>) {
  const [search, setSearch] = useState("");
  return (
    <>
      <div className="p-3">
        <SearchField {...field} value={search} onChange={setSearch} />
      </div>
      {/* What a search finds is shown from its beginning, however far down the list stood. */}
      <ScrollArea key={search} className="h-125 border-t">
        <QueryView query={users} loading={loading} failed={{ className: "m-3" }}>
          {(everybody) => {
            const found = find(everybody, search);
            return found.length === 0 ? (
              <EmptyState icon={Users} title={search ? none[0] : none[1]} className="m-3" />
            ) : (
              <LongList rows={found} choice={search} rowHeight={57} className="divide-y divide-border/50">
                {children}
              </LongList>
            );
          }}
        </QueryView>
      </ScrollArea>
    </>
  );
}
