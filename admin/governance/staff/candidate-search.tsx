/*
 * Searches for somebody to add to the staff and hands the chosen person to the parent. The parent
 * holds the typed text, and a settled copy of it drives the query. Once the text is searchable,
 * the space below the field shows a waiting hint, an error, the people found or a hint that there
 * are none.
 */
import { useQuery } from "@tanstack/react-query";
import { ErrorPanel } from "~/ui/error-panel";
import { SearchField } from "~/ui/search-field";
import { useSettledValue } from "~/ui/use-settled-value";
import { PersonLine } from "../person-line";
import { type Candidate, isSearchable, staffCandidates } from "./staff-members";

interface CandidateSearchProps {
  /**
   * Held by the parent, so the text can outlast this component and be there when it is shown
   * again.
   */
  typed: string;
  onType: (text: string) => void;
  onPick: (person: Candidate) => void;
}

export function CandidateSearch({ typed, onType, onPick }: CandidateSearchProps) {
  const text = useSettledValue(typed);
  const { data: people, error, refetch } = useQuery(staffCandidates(text));
  // The results belong to `text`. While "ann" is typed and "an" is still the settled text, they
  // answer the earlier search, so the waiting hint takes their place. An error ends the waiting
  // too, or a failed first search would show "Searching…" for good.
  const isWaiting = text !== typed || (!people && !error);
  // `isSearchable` looks at `typed`, so the results go as soon as the text gets too short. An
  // error is shown only where there are no people, so a failed refetch leaves the list in place.
  return (
    <div className="flex flex-col gap-2">
      <p aria-hidden className="text-xs font-medium text-muted-foreground">
        Find user by name, email, or @username
      </p>
      <SearchField
        name="Find user by name, email, or @username"
        placeholder="Type at least 2 characters…"
        autoComplete="off"
        // The dialog gives the focus to its first field when it opens. This does so for somebody who comes back to
        // choose another person.
        autoFocus={typed !== ""}
        value={typed}
        onChange={onType}
      />
      {isSearchable(typed) && (
        <div role="status">
          {isWaiting ? (
            <Hint>Searching…</Hint>
          ) : error && !people ? (
            <ErrorPanel error={error} onRetry={refetch} className="p-4" />
          ) : people?.length ? (
            <ul className="max-h-72 divide-y overflow-y-auto rounded-md border">
              {people.map((person) => (
                <li key={person.user_id}>
                  <CandidateButton person={person} onPick={onPick} />
                </li>
              ))}
            </ul>
          ) : (
            <Hint>No matching users (or all results are already staff).</Hint>
          )}
        </div>
      )}
    </div>
  );
}

const Hint = ({ children }: { children: string }) => (
  <p className="px-2 py-4 text-center text-xs text-muted-foreground">{children}</p>
);

/**
 * The name falls back to the username, and the note to the first eight characters of the id, which
 * help to tell apart people who have no email.
 */
const CandidateButton = ({ person, onPick }: { person: Candidate; onPick: (person: Candidate) => void }) => (
  <button
    type="button"
    onClick={() => onPick(person)}
    className="w-full p-2.5 text-left outline-hidden transition-colors hover:bg-secondary/50 focus-visible:ring-2 focus-visible:ring-ring focus-visible:ring-inset"
  >
    <PersonLine
      name={person.full_name || person.username || "Unknown"}
      initial={person.full_name || person.email}
      picture={person.avatar_url}
      note={person.email || person.user_id.slice(0, 8)}
    />
  </button>
);
