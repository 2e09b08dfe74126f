import { type ReactNode, useEffect, useMemo, useRef, useState } from "react";
import { getBackendClient } from "~/core/backend/client";
import { readStored, store } from "~/core/storage";
import { heldRoles, startingRole, type UserRole } from "./roles";
import { useAuth } from "./use-auth";
import { RoleContext, type RoleContextValue } from "./use-role";

const activeRoleKey = "vornacle_active_role";
const pause = 5000;

interface Roles {
  role: UserRole | null;
  availableRoles: UserRole[];
  loading: boolean;
}

/** A tab keeps the role that it shows. A new one begins with the device's last choice. */
const lastChoice = () => readStored(activeRoleKey, "session") ?? readStored(activeRoleKey);

function rememberChoice(role: UserRole): void {
  store(activeRoleKey, role);
  store(activeRoleKey, role, "session");
}

/** Reads which roles a user holds. If that fails, they count as a follower until it succeeds. */
export async function readRoles(userId: string): Promise<{ roles: Roles; isKnown: boolean }> {
  const { data, error } = await getBackendClient().from("user_roles").select("role").eq("user_id", userId);
  const availableRoles = heldRoles(data ?? []);
  const role = startingRole(availableRoles, lastChoice());
  // The tab keeps this role, chosen or not, so that a choice in another tab doesn't change it. Users with a single role
  // have no choice to keep.
  if (role && availableRoles.length > 1) store(activeRoleKey, role, "session");
  return { roles: { role, availableRoles, loading: false }, isKnown: !error };
}

/** Loads the roles of the session's user and remembers which one they work in. */
export function RoleProvider({ children }: { children: ReactNode }) {
  const { user, loading: sessionLoading } = useAuth();
  const userId = user?.id ?? null;
  const [roles, setRoles] = useState<Roles>({ role: null, availableRoles: [], loading: true });
  // The user at this moment: an answer for one who has signed out must not reach the next one.
  const present = useRef(userId);
  const again = useRef(() => {});

  useEffect(() => {
    present.current = userId;
    if (sessionLoading) return;
    if (!userId) {
      setRoles({ role: null, availableRoles: [], loading: false });
      return;
    }
    let current = true;
    let timer: ReturnType<typeof setTimeout>;
    /** With `isAtWork` the user stays in the view that is open, if they still hold its role. */
    const read = async (isFirst = true, isAtWork = false) => {
      const answer = await readRoles(userId);
      if (!current) return;
      // If a repeated read fails again, the roles stay as they are: the user may have taken up another one in the
      // meantime.
      if (isFirst || answer.isKnown) {
        setRoles(({ role }) => {
          const isHeld = role !== null && answer.roles.availableRoles.includes(role);
          return isAtWork && isHeld ? { ...answer.roles, role } : answer.roles;
        });
      }
      if (!answer.isKnown) timer = setTimeout(read, pause, false, isAtWork);
    };
    void read();
    again.current = () => void read(false, true);
    return () => {
      current = false;
      clearTimeout(timer);
    };
  }, [userId, sessionLoading]);

  const value = useMemo<RoleContextValue>(() => {
    const switchRole = (role: UserRole) => {
      rememberChoice(role);
      // The role may be missing here, if staff have given it since the roles were read.
      setRoles((before) => ({ ...before, role, availableRoles: [...new Set([...before.availableRoles, role])] }));
    };
    return {
      ...roles,
      isProvider: roles.role === "provider",
      switchRole,
      readRoles: () => again.current(),
      async setUserRole(role) {
        if (!userId) return { error: new Error("No user logged in") };
        if (!roles.availableRoles.includes(role)) {
          const { error } = await getBackendClient().from("user_roles").insert({ user_id: userId, role });
          // The row is there already when another tab was faster, or when the roles were not read yet.
          if (error && error.code !== "23505") return { error: new Error(error.message) };
        }
        if (present.current !== userId) return { error: new Error("No user logged in") };
        switchRole(role);
        return { error: null };
      },
    };
  }, [roles, userId]);

  return <RoleContext value={value}>{children}</RoleContext>;
}
