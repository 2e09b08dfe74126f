import { ChoiceBar } from "~/ui/choice-bar";
import { SearchField } from "~/ui/search-field";
import { CountBadge } from "./count-badge";

interface Filters {
  search: string;
  status: string;
}

interface ReviewFiltersProps {
  /** Names the search. */
  name: string;
  value: Filters;
  onChange: (filters: Filters) => void;
  /** How many rows are pending. */
  waiting: number;
  /** What a decision can have made of a row. */
  decided: [status: string, label: string][];
}

/** Above what staff decide one by one: a search, and the choice between what waits and what is decided. */
export const ReviewFilters = ({ name, value, onChange, waiting, decided }: ReviewFiltersProps) => (
  <div className="flex flex-wrap gap-2">
    <SearchField
      name={name}
      placeholder={`${name}...`}
      value={value.search}
      onChange={(search) => onChange({ ...value, search })}
      className="min-w-56 flex-1"
    />
    <ChoiceBar
      name="Status"
      value={value.status}
      onChange={(status) => onChange({ ...value, status })}
      options={[
        [
          "pending",
          <>
            Pending
            <CountBadge count={waiting} />
          </>,
        ],
        ...decided,
        ["all", "All"],
      ]}
      className="max-sm:w-full"
    />
  </div>
);
