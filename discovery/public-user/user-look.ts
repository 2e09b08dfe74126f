interface Person {
  full_name: string | null;
  username: string | null;
  created_at: string;
}

/** What a user is called in public, and since when they are here. */
export function userLook({ full_name: fullName, username, created_at: created }: Person) {
  const name = fullName || username || "Anonymous User";
  return { name, joinedYear: new Date(created).getFullYear() };
}
