/*
 * Shows the portrait, name, role and email of the user at the head of the settings. The profile
 * comes from a query of its own, and what it lacks is taken from the account, so the card needs no
 * skeleton and no error message.
 */
import type { User } from "@supabase/supabase-js";
import { queryOptions, useQuery } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { oneOrNone } from "~/core/backend/rows";
import { displayName } from "~/core/session/display-name";
import { useRole } from "~/core/session/use-role";
import { Badge } from "~/ui/badge";
import { Card } from "~/ui/card";
import { Portrait } from "~/ui/portrait";

const welcomeProfile = (userId: string) =>
  queryOptions({
    queryKey: ["settings-welcome-profile", userId],
    meta: { shows: ["profiles"] },
    queryFn: () => {
      const profiles = getBackendClient().from("profiles");
      return oneOrNone(profiles.select("full_name, username, avatar_url").eq("user_id", userId).maybeSingle());
    },
  });

/**
 * Partial makes the lookup of an unlisted role undefined in the types too, so the badge needs its
 * "Member", which also covers a role that isn't known yet.
 */
const roleNames: Partial<Record<string, string>> = {
  provider: "Provider",
  admin: "Admin",
  follower: "Follower",
  super_admin: "Super Admin",
};

/** Whose settings these are. Until the profile is read, and without one, the account itself says it. */
export function SettingsWelcomeCard({ user }: { user: User }) {
  const { data: profile } = useQuery(welcomeProfile(user.id));
  const { role } = useRole();
  // Uses || and not ??, so that an empty full name is passed over just like a missing one.
  const name = profile?.full_name || profile?.username || displayName(user);
  // Takes the first whole character, where name[0] could cut an emoji in half; the default covers
  // an empty name. "ann" gives "a", which the portrait gets as "A".
  const [letter = ""] = name;
  return (
    <Card className="flex items-center gap-3 p-4">
      <Portrait
        name={letter.toUpperCase()}
        picture={profile?.avatar_url || user.user_metadata.avatar_url}
        className="size-12 shrink-0"
      />
      <div className="min-w-0">
        <p className="flex flex-wrap items-center gap-x-2 gap-y-1">
          <span className="text-sm font-semibold wrap-anywhere text-foreground">{name}</span>
          <Badge variant="outline">{roleNames[role ?? ""] ?? "Member"}</Badge>
        </p>
        <p className="mt-0.5 truncate text-xs text-muted-foreground">{user.email}</p>
      </div>
    </Card>
  );
}
