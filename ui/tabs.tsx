import { type ComponentProps, createContext, type KeyboardEvent, use, useId, useState } from "react";
import { cn } from "./cn";

interface Choice {
  /** The beginning of the ids by which a tab and its panel refer to each other. */
  id: string;
  chosen: string | undefined;
  choose: (value: string) => void;
  isManual: boolean;
}

const Choice = createContext<Choice>({ id: "", chosen: undefined, choose: () => {}, isManual: false });

interface TabsProps extends Omit<ComponentProps<"div">, "defaultValue"> {
  value?: string;
  defaultValue?: string;
  onValueChange?: (value: string) => void;
  /** With "manual" the arrow keys only move the focus, and a press chooses. */
  activationMode?: "automatic" | "manual";
}

/**
 * Several views, one of which is shown. They set no state when they are first drawn: the whole page would be drawn a
 * second time, with all its effects, before anybody sees it.
 */
export function Tabs({ value, defaultValue, onValueChange, activationMode, ...props }: TabsProps) {
  const id = useId();
  const [own, setOwn] = useState(defaultValue);
  const chosen = value ?? own;
  const choose = (next: string) => {
    if (next === chosen) return;
    setOwn(next);
    onValueChange?.(next);
  };
  return (
    <Choice value={{ id, chosen, choose, isManual: activationMode === "manual" }}>
      <div {...props} />
    </Choice>
  );
}

/** Where a key leads from the tab at `from`, of `count` tabs. */
const steps: Record<string, (from: number, count: number) => number> = {
  ArrowLeft: (from, count) => (from + count - 1) % count,
  ArrowRight: (from, count) => (from + 1) % count,
  Home: () => 0,
  End: (_, count) => count - 1,
};

/** On phones a strip is as wide as its place. More tabs than fit scroll sideways inside it. */
export function TabsList({ className, ...props }: ComponentProps<"div">) {
  const { isManual } = use(Choice);
  const move = (event: KeyboardEvent<HTMLElement>) => {
    const step = steps[event.key];
    if (!step || event.metaKey || event.ctrlKey || event.altKey || event.shiftKey) return;
    event.preventDefault();
    const tabs = [...event.currentTarget.querySelectorAll<HTMLElement>("[role=tab]:enabled")];
    const next = tabs[step(tabs.indexOf(event.target as HTMLElement), tabs.length)];
    next?.focus();
    if (!isManual) next?.click();
  };
  return (
    <div
      role="tablist"
      aria-orientation="horizontal"
      onKeyDown={move}
      className={cn(
        "inline-flex h-9 max-w-full max-sm:w-full pointer-coarse:h-10 max-sm:*:flex-auto items-center justify-center-safe gap-1 overflow-x-auto rounded-sm bg-muted scroll-hint p-1 text-muted-foreground [scrollbar-width:none]",
        className,
      )}
      {...props}
    />
  );
}

export function TabsTrigger({ value, onClick, className, ...props }: ComponentProps<"button"> & { value: string }) {
  const { id, chosen, choose } = use(Choice);
  const isChosen = value === chosen;
  return (
    <button
      type="button"
      role="tab"
      id={`${id}-tab-${value}`}
      aria-controls={`${id}-panel-${value}`}
      aria-selected={isChosen}
      data-state={isChosen ? "active" : "inactive"}
      tabIndex={isChosen ? 0 : -1}
      onClick={(event) => {
        choose(value);
        onClick?.(event);
      }}
      className={cn(
        "reach inline-flex items-center justify-center gap-1.5 rounded-sm px-3 py-1 text-10 font-semibold whitespace-nowrap outline-hidden transition-all duration-150 focus-visible:ring-1 focus-visible:ring-primary/50 disabled:pointer-events-none disabled:opacity-50 data-[state=active]:bg-background data-[state=active]:text-foreground data-[state=active]:shadow-sm data-[state=inactive]:hover:text-foreground/80",
        className,
      )}
      {...props}
    />
  );
}

interface TabsContentProps extends ComponentProps<"div"> {
  value: string;
  /** Keeps the content in the page while another view is shown. Its class has to hide it then. */
  forceMount?: boolean;
}

export function TabsContent({ value, forceMount, className, children, ...props }: TabsContentProps) {
  const { id, chosen } = use(Choice);
  const isChosen = value === chosen;
  const isThere = isChosen || forceMount;
  return (
    <div
      role="tabpanel"
      id={`${id}-panel-${value}`}
      aria-labelledby={`${id}-tab-${value}`}
      data-state={isChosen ? "active" : "inactive"}
      hidden={!isThere}
      // biome-ignore lint/a11y/noNoninteractiveTabindex: a panel may hold nothing that takes the focus
      tabIndex={0}
      className={cn(
        "mt-2 outline-hidden focus-visible:ring-2 focus-visible:ring-primary/50 focus-visible:ring-offset-2 focus-visible:ring-offset-background",
        className,
      )}
      {...props}
    >
      {isThere && children}
    </div>
  );
}
