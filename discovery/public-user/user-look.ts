import { initials } from "~/core/session/display-name";

interface Person {
  full_name: string | null;
  username: string | null;
  created_at: string;
}

/** What a user is called in public, since when they are here, and what stands for a missing picture. */
export function userLook({ full_name: fullName, username, created_at: created }: Person) {
  const name = fullName || username || "Anonymous User";
  const hue = (10 * name.charCodeAt(0)) % 360;
  return { name, joinedYear: new Date(created).getFullYear(), initials: initials(name), color: `hsl(${hue} 50% 40%)` };
}
