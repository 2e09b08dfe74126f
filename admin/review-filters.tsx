import { ChoiceBar } from "~/ui/choice-bar";
import { SearchField } from "~/ui/search-field";
import { CountBadge } from "./count-badge";

interface Filters {
  search: string;
  status: string;
}

interface ReviewFiltersProps {
  /** The label of the search field. */
  name: string;
  value: Filters;
  onChange: (filters: Filters) => void;
  /** How many rows are pending. */
  waiting: number;
  /** The statuses that a decision can give a row. */
  decided: [status: string, label: string][];
}

/** Shown above a list that staff decide row by row: a search, and the choice between undecided and decided rows. */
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
