import { createContext, use } from "react";
import type { UserRole } from "./roles";
import type { AuthResult } from "./use-auth";

export interface RoleContextValue {
  /** The active role; null while nobody is signed in. */
  role: UserRole | null;
  /** True until the roles of the first signed-in user, or the absence of a user, are known. */
  loading: boolean;
  availableRoles: UserRole[];
  isProvider: boolean;
  /**
   * Makes a role active at once, without asking whether the user holds it. The provider's view opens for everybody: what
   * makes a provider is an approved application.
   */
  switchRole: (role: UserRole) => void;
  /** Looks once more which roles the user holds. The page stays in the role that it shows, as long as they hold it. */
  readRoles: () => void;
  /** Grants the user a role if needed and makes it active. */
  setUserRole: (role: UserRole) => Promise<AuthResult>;
}

export const RoleContext = createContext<RoleContextValue>({
  role: null,
  loading: false,
  availableRoles: [],
  isProvider: false,
  switchRole: () => {},
  readRoles: () => {},
  setUserRole: async () => ({
    error: new Error("Role changes require a signed-in user on an authenticated page."),
  }),
});

/** The roles of the signed-in user and the one they work in. */
export const useRole = (): RoleContextValue => use(RoleContext);
