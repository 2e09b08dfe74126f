import { ResultBadge } from "~/signals/result-badge";

/** How a trade ended, in a word: colours alone don't say it to everybody. */
export const OutcomeBadge = ({ result }: { result: string | null }) => (
  <ResultBadge result={result?.replace("_", "-") ?? null} />
);
