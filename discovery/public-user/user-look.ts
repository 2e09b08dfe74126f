import { initials } from "~/core/session/display-name";

interface Named {
  full_name: string | null;
  username: string | null;
}

/** What a user is called in public, and what stands for a missing picture. */
export function userLook({ full_name: fullName, username }: Named) {
  const name = fullName || username || "Anonymous User";
  const hue = (10 * name.charCodeAt(0)) % 360;
  return { name, initials: initials(name), color: `hsl(${hue} 50% 40%)` };
}
