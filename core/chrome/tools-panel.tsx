/*
 * Draws the dropdown with a link for each entry of the tools list and one to the page of all
 * tools. It keeps no state: whoever renders it decides when it is there, passes the current path
 * for the mark, and learns through `onChosen` that a link was clicked.
 */
import { ArrowRight } from "lucide-react";
import { LocaleLink } from "~/core/locale/locale-link";
import { cn } from "~/ui/cn";
import { tools } from "./tools-list";

interface ToolsPanelProps {
  id: string;
  /** The current path; its tool is marked. */
  path: string;
  /**
   * Runs on a click on any link here, also on the one to the page that is already open, where no
   * change of path would tell the parent.
   */
  onChosen: () => void;
}

/**
 * Whole paths are compared: "/tools/market-hours" marks that one entry, while "/tools" marks none.
 * The path therefore has to come in the same form as in the list.
 */
export function ToolsPanel({ id, path, onChosen }: ToolsPanelProps) {
  // The panel is positioned absolutely at the lower edge of its nearest positioned ancestor, so
  // the parent has to provide one.
  return (
    <div
      id={id}
      data-state="open"
      data-side="bottom"
      className="surface-motion absolute top-full right-0 z-50 lg:right-auto lg:left-0 w-120 rounded-lg border bg-popover p-3 text-popover-foreground shadow-xl shadow-black/20"
    >
      <div className="flex items-center justify-between px-2 pb-2">
        <h2 className="text-xs font-semibold">Free Trading Tools</h2>
        <LocaleLink
          to="/tools"
          onClick={onChosen}
          className="reach inline-flex items-center gap-1 text-xs font-medium brand-link"
        >
          View all
          <ArrowRight aria-hidden className="size-3" />
        </LocaleLink>
      </div>
      <ul className="grid grid-cols-2 gap-1">
        {tools.map(({ path: target, label, description, icon: Icon }) => (
          <li key={target}>
            <LocaleLink
              to={target}
              onClick={onChosen}
              aria-current={target === path ? "page" : undefined}
              className={cn(
                "flex items-center gap-2.5 rounded-sm p-2 transition-colors hover:bg-secondary",
                target === path && "bg-primary/10",
              )}
            >
              <span className="flex size-8 shrink-0 items-center justify-center rounded-sm brand-tint">
                <Icon aria-hidden className="size-4" />
              </span>
              <span className="min-w-0">
                <span className="block text-xs font-medium">{label}</span>
                <span className="block truncate text-xs text-muted-foreground">{description}</span>
              </span>
            </LocaleLink>
          </li>
        ))}
      </ul>
    </div>
  );
}
