import { Users } from "lucide-react";
import { type ReactNode, useState } from "react";
import { usePages } from "~/core/query/use-pages";
import { EmptyState } from "~/ui/empty-state";
import { PageTurner } from "~/ui/page-turner";
import { QueryView } from "~/ui/query-view";
import { ScrollArea } from "~/ui/scroll-area";
import { SearchField } from "~/ui/search-field";
import { type UserWithRoles, usersWithRoles } from "./user-roles";

interface UserListProps {
  /** The label of the search field. */
  name: string;
  placeholder: string;
  /** Whether the search also finds people by their roles. */
  byRole?: boolean;
  /** The texts for a search without results, and for an empty list. */
  none: [found: string, there: string];
  loading: ReactNode;
  children: (user: UserWithRoles) => ReactNode;
}

/** Everybody on the platform in a list that scrolls by itself, with a search above it. */
export function UserList({ byRole = false, none, loading, children, ...field }: UserListProps) {
  const [search, setSearch] = useState("");
  const pages = usePages(usersWithRoles(search, byRole));
  return (
    <>
      <div className="p-3">
        <SearchField {...field} value={search} onChange={setSearch} />
      </div>
      {/* The key lets each search begin at the top, however far the list was scrolled down. */}
      <ScrollArea key={`${pages.place.page} ${search}`} className="h-125 border-t">
        <QueryView
          query={pages.query}
          loading={loading}
          failed={{ className: "m-3" }}
          empty={<EmptyState icon={Users} title={search ? none[0] : none[1]} className="m-3" />}
        >
          {(found) => (
            <ul className="divide-y divide-border/50">
              {found.map((user) => (
                <li key={user.id}>{children(user)}</li>
              ))}
            </ul>
          )}
        </QueryView>
      </ScrollArea>
      {pages.total > pages.size && <PageTurner pages={pages} />}
    </>
  );
}
