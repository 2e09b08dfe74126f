/*
 * Offers a search field and a list of matching people, and hands the person pressed to the caller.
 * What is typed reaches the field at once, but the query, the hints and the list follow the
 * settled and trimmed text. The caller decides what a pick means and which people count as chosen,
 * so this code keeps no selection of its own.
 */
import { skipToken, useQuery } from "@tanstack/react-query";
import { Check } from "lucide-react";
import { useState } from "react";
import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";
import { quoted, rowsOf, startingWith } from "~/core/backend/rows";
import { useAuth } from "~/core/session/use-auth";
import { cn } from "~/ui/cn";
import { SearchField } from "~/ui/search-field";
import { Spinner } from "~/ui/spinner";
import { useSettledValue } from "~/ui/use-settled-value";
import { personName } from "./people";
import { PersonAvatar } from "./person-avatar";

/**
 * Exactly the columns that `readPeople` selects. A field added here has to be added to that
 * `select` as well.
 */
export type Person = Pick<Tables<"profiles">, "user_id" | "full_name" | "username" | "avatar_url">;

/**
 * The hint under the field names this number in its own text, so the two have to be changed
 * together.
 */
const shortest = 2;
const mostPeople = 20;

function readPeople(text: string, userId: string): Promise<Person[]> {
  // Handles are shown with an "@" that isn't stored.
  const start = quoted(startingWith(text.replace(/^@/, "")));
  // The text becomes part of the `or` expression, where commas and brackets have a meaning, which
  // is why it's quoted first. `ilike` ignores case, and either column may match. The user is left
  // out of the results.
  return rowsOf(
    getBackendClient()
      .from("profiles")
      .select("user_id, full_name, username, avatar_url")
      .or(`full_name.ilike.${start},username.ilike.${start}`)
      .neq("user_id", userId)
      .limit(mostPeople),
  );
}

interface PeopleSearchProps {
  /** The first part of the key under which a search is cached. */
  queryName: string;
  /** The label of the field. */
  name: string;
  /**
   * Gets the settled text, not what is in the field at that moment.
   */
  noMatch: (text: string) => string;
  /**
   * Leave it out where a pick ends the search. The buttons then carry no pressed state at all,
   * instead of one that is false.
   */
  isChosen?: (userId: string) => boolean;
  onPick: (person: Person) => void;
  className?: string;
}

/** Finds people by the beginning of their name or handle. */
export function PeopleSearch({ queryName, name, noMatch, isChosen, onPick, className }: PeopleSearchProps) {
  const userId = useAuth().user?.id;
  const [typed, setTyped] = useState("");
  // Trimming keeps "ann" and "ann " under the same key, so a trailing space doesn't cause another
  // read.
  const text = useSettledValue(typed).trim();
  // The user's id belongs in the key because the results depend on who is left out. A skipped
  // query is pending but not loading, so `isLoading` shows no spinner for a text that is too
  // short. Results are reused for 30 seconds when the same text comes back.
  const { data: people, isLoading } = useQuery({
    queryKey: [queryName, text, userId],
    meta: { shows: ["profiles"] },
    queryFn: userId && text.length >= shortest ? () => readPeople(text, userId) : skipToken,
    staleTime: 30_000,
  });
  return (
    <div className="space-y-2">
      <SearchField name={name} placeholder="Search by name or @username" value={typed} onChange={setTyped} />
      <div role="status" className={cn("overflow-y-auto", className)}>
        {text.length < shortest ? (
          <Hint>Type at least 2 characters to search.</Hint>
        ) : isLoading ? (
          <div className="flex justify-center py-6">
            <Spinner />
          </div>
        ) : !people?.length ? (
          <Hint>{noMatch(text)}</Hint>
        ) : (
          <ul>
            {people.map((person) => (
              <li key={person.user_id}>
                <PersonButton person={person} isChosen={isChosen?.(person.user_id)} onPick={onPick} />
              </li>
            ))}
          </ul>
        )}
      </div>
    </div>
  );
}

const Hint = ({ children }: { children: string }) => (
  <p className="px-2 py-6 text-center text-xs text-muted-foreground">{children}</p>
);

interface PersonButtonProps {
  person: Person;
  /** Whether the person is already chosen. Undefined where a press on a person closes the list. */
  isChosen?: boolean;
  onPick: (person: Person) => void;
}

/**
 * React omits `aria-pressed` when it's undefined, so assistive technology announces a plain button
 * in that case and a toggle otherwise.
 */
const PersonButton = ({ person, isChosen, onPick }: PersonButtonProps) => (
  <button
    type="button"
    aria-pressed={isChosen}
    onClick={() => onPick(person)}
    className={cn(
      "flex w-full items-center gap-3 rounded-md px-2 py-2 text-left outline-hidden transition-colors hover:bg-secondary focus-visible:ring-2 focus-visible:ring-ring focus-visible:ring-inset",
      isChosen && "bg-secondary",
    )}
  >
    <PersonAvatar name={personName(person)} picture={person.avatar_url} />
    <span className="min-w-0 flex-1">
      <span className="block truncate text-sm font-medium text-foreground">{personName(person)}</span>
      {person.username && <span className="block truncate text-xs text-muted-foreground">@{person.username}</span>}
    </span>
    {isChosen && <Check className="size-4 shrink-0 text-primary" aria-hidden />}
  </button>
);
