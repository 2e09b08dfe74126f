import { cn } from "~/ui/cn";
import type { FilterMenuProps } from "~/ui/filter-menu";
import { SelectArrow, selectStyle } from "~/ui/select-look";
import { late } from "./late";
import { LateMenu } from "./late-menu";

const filterMenu = late(() => import("~/ui/filter-menu").then((file) => file.FilterMenu));

const style = "w-auto min-w-0 sm:min-w-32";

/** A choice above a list. Its menu is fetched when somebody reaches for it, so that the list comes first. */
export function FilterSelect<Value extends string>(props: FilterMenuProps<Value>) {
  const { name, value, options } = props;
  return (
    <LateMenu
      script={filterMenu}
      button={(button) => (
        <button
          {...button}
          role="combobox"
          aria-expanded={false}
          aria-haspopup="listbox"
          aria-label={name}
          className={cn(selectStyle, style)}
        >
          <span>{options.find(([option]) => option === value)?.[1]}</span>
          <SelectArrow />
        </button>
      )}
    >
      {(FilterMenu) => <FilterMenu {...props} className={style} />}
    </LateMenu>
  );
}
