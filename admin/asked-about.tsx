/** Below a question: whose row it is about and which, so that nobody decides on the one beside it. */
export const AskedAbout = ({ facts }: { facts: (string | null | undefined)[] }) => (
  <p className="text-sm font-semibold wrap-anywhere text-foreground max-sm:text-center">
    {facts.filter(Boolean).join(" · ")}
  </p>
);
