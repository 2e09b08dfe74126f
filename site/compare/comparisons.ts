/** The comparisons by their addresses, with their names as others call them. */
export const comparisons = [
  {
    slug: "vornacle-vs-myfxbook",
    name: "Vornacle vs MyFXBook",
    text: "A marketplace for signals beside a service that analyzes trading accounts.",
  },
  {
    slug: "vornacle-vs-telegram-groups",
    name: "Vornacle vs Telegram Groups",
    text: "What a public record changes against signals in a chat.",
  },
  {
    slug: "vornacle-vs-copy-trading",
    name: "Vornacle vs Copy Trading",
    text: "Deciding yourself, or having somebody else's trades repeated in your account.",
  },
] as const;

export type ComparisonSlug = (typeof comparisons)[number]["slug"];
