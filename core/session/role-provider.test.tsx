// @vitest-environment jsdom
import { act, render } from "@testing-library/react";
import { beforeEach, expect, it, vi } from "vitest";
import { RoleProvider } from "./role-provider";
import { AuthContext, type AuthContextValue, useAuth } from "./use-auth";
import { type RoleContextValue, useRole } from "./use-role";

/**
 * Holds the function that settles the latest read for each user id, so a test decides when and in
 * which order answers arrive. A repeated read replaces the entry; null stands for a failed read.
 */
const answers = new Map<string, (rows: { role: string }[] | null) => void>();
/**
 * A refusal is a returned value, not a thrown error. Inserts succeed unless a test sets another
 * result.
 */
const inserted = vi.fn((_row: unknown) => ({ error: null as { message: string; code: string } | null }));

vi.mock("~/core/backend/client", () => ({
  getBackendClient: () => ({
    from: () => ({
      insert: async (row: unknown) => inserted(row),
      select: () => ({
        eq: (_column: string, userId: string) =>
          new Promise((resolve) =>
            answers.set(userId, (data) => resolve({ data, error: data ? null : new Error("No answer") })),
          ),
      }),
    }),
  }),
}));

/**
 * Replaced whenever `Reader` renders, so tests must read `roles` anew after each step instead of
 * holding on to an earlier value.
 */
let roles: RoleContextValue;
function Reader() {
  roles = useRole();
  return null;
}

/**
 * Takes everything but the user from the default context, where `loading` is false, so the roles
 * are read as soon as this is mounted.
 */
function SignedIn({ userId }: { userId: string }) {
  const value = { ...useAuth(), user: { id: userId } } as AuthContextValue;
  return (
    <AuthContext value={value}>
      <RoleProvider>
        <Reader />
      </RoleProvider>
    </AuthContext>
  );
}

/**
 * Called without roles, this answers with an empty list, which is a successful read and not a
 * failure.
 */
const answer = (userId: string, ...held: string[]) =>
  act(async () => answers.get(userId)?.(held.map((role) => ({ role }))));

beforeEach(() => {
  localStorage.clear();
  sessionStorage.clear();
  vi.clearAllMocks();
});

it("gives nobody the roles of the user before", async () => {
  const page = render(<SignedIn userId="ana" />);
  expect(roles.loading).toBe(true);
  page.rerender(<SignedIn userId="ben" />);
  // Ben's answer comes first and Ana's arrives late. The effect for Ana has been cleaned up by
  // then, so her roles are dropped.
  await answer("ben", "follower");
  await answer("ana", "admin", "provider");
  expect(roles).toMatchObject({ role: "follower", availableRoles: ["follower"], loading: false });
});

it("takes for a follower whoever can't be looked up, until they can", async () => {
  // Has to come before the failed read, which sets the timer for the next attempt.
  vi.useFakeTimers();
  render(<SignedIn userId="ana" />);
  await act(async () => answers.get("ana")?.(null));
  expect(roles).toMatchObject({ role: "follower", loading: false });
  // Lets the provider's pause of 5000 ms run out. The second read then puts a new entry for Ana
  // into `answers`, which the next answer settles.
  await act(() => vi.advanceTimersByTimeAsync(5000));
  vi.useRealTimers();
  await answer("ana", "provider");
  expect(roles.role).toBe("provider");
});

it("shows the view that was chosen, also with a role given since the roles were read", async () => {
  render(<SignedIn userId="ana" />);
  await answer("ana", "follower");
  act(() => roles.switchRole("provider"));
  expect(roles).toMatchObject({ role: "provider", availableRoles: ["follower", "provider"] });
  expect(localStorage.getItem("vornacle_active_role")).toBe("provider");
});

it("stays in its view when staff give another role, and leaves it when they take that away", async () => {
  render(<SignedIn userId="ana" />);
  await answer("ana", "follower");
  // In the first round `startingRole` would choose the provider, but a repeated read keeps the
  // role that is shown while it is held. In the second no row names the follower, yet `heldRoles`
  // adds it, so the view stays.
  for (const [held, role] of [
    [["follower", "provider"], "follower"],
    [["provider", "moderator"], "follower"], // everybody counts as one
  ] as const) {
    act(() => roles.readRoles());
    await answer("ana", ...held);
    expect(roles).toMatchObject({ role, availableRoles: expect.arrayContaining([...held]) });
  }
  act(() => roles.switchRole("provider"));
  act(() => roles.readRoles());
  // The stored choice is still "provider", but it is no longer among the held roles, so the start
  // falls back to the first one held.
  await answer("ana", "follower");
  expect(roles).toMatchObject({ role: "follower", availableRoles: ["follower"] });
});

it("changes nothing when the backend refuses a new role", async () => {
  render(<SignedIn userId="ana" />);
  await answer("ana");
  // Only the code 23505, for a row that exists already, counts as success. Any other code ends
  // `setUserRole` before it switches the role.
  inserted.mockReturnValueOnce({ error: { message: "Not for you", code: "42501" } });
  expect(await act(() => roles.setUserRole("admin"))).toEqual({ error: new Error("Not for you") });
  expect(roles).toMatchObject({ role: "follower", availableRoles: ["follower"] });

  expect(await act(() => roles.setUserRole("provider"))).toEqual({ error: null });
  expect(inserted).toHaveBeenLastCalledWith({ user_id: "ana", role: "provider" });
  expect(roles).toMatchObject({ role: "provider", availableRoles: ["follower", "provider"] });
  expect(localStorage.getItem("vornacle_active_role")).toBe("provider");
});

it("keeps a tab in its own view while another one changes, and opens a new one in the last", async () => {
  // Each call is one page load in the same tab, since `sessionStorage` outlives the unmounting.
  const load = async () => {
    const page = render(<SignedIn userId="ana" />);
    await answer("ana", "follower", "provider");
    const { role } = roles;
    page.unmount();
    return role;
  };
  localStorage.setItem("vornacle_active_role", "follower");
  expect(await load()).toBe("follower");
  localStorage.setItem("vornacle_active_role", "provider"); // chosen in the other tab
  // The first load stored "follower" for the tab, and that is looked up before the device's
  // choice.
  expect(await load()).toBe("follower");
  // An empty `sessionStorage` is what a new tab starts with, so now the device's choice counts.
  sessionStorage.clear();
  expect(await load()).toBe("provider");

  // A tab also keeps a role that it has begun with and nobody has chosen.
  sessionStorage.clear();
  localStorage.clear();
  // With nothing stored, holding both roles starts in "provider". Because there is more than one
  // role, the read keeps it for the tab, and the change below has no effect.
  expect(await load()).toBe("provider");
  localStorage.setItem("vornacle_active_role", "follower");
  expect(await load()).toBe("provider");
});
