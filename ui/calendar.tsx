/*
 * Dresses react-day-picker in the app's classes and replaces its arrows, day buttons and day
 * labels. The picker works out the months and which modifiers hold for each date; the code here
 * turns those modifiers into colours and words. Selection and month changes stay with the caller's
 * props, which are passed through.
 */
import { ChevronLeft, ChevronRight } from "lucide-react";
import type { ComponentProps } from "react";
import { DayButton, DayPicker, type DayPickerProps, type Modifiers } from "react-day-picker";
import { dateText } from "~/ui/format/dates";
import { buttonVariants } from "./button";
import { cn } from "./cn";

/**
 * The buttons lie over the caption's row, one at each end; the side is added where the class is
 * used. The z-index keeps them above the month, which could otherwise cover them.
 */
const monthButton = buttonVariants({
  variant: "outline",
  className: "absolute top-0 z-10 size-7 bg-transparent p-0 opacity-50 hover:opacity-100",
});

/**
 * `first` and `last` round the band where a week's row cuts it. A range from Wednesday to the next
 * Tuesday is thus rounded at its two ends and at the edges of both rows.
 */
const rangeCell = "bg-accent data-outside:bg-accent/50 first:rounded-l-md last:rounded-r-md";

/**
 * The caller's `classNames` and `components` are merged key by key, so replacing one keeps the
 * others. Everything else is spread last and replaces whole props: passing `labels` drops
 * `dayLabel` too, unless the caller includes it.
 */
export function Calendar({ className, classNames, components, showOutsideDays = true, ...props }: DayPickerProps) {
  return (
    <DayPicker
      showOutsideDays={showOutsideDays}
      className={cn("w-full p-3", className)}
      classNames={{
        months: "relative mx-auto flex w-fit flex-col gap-4 sm:flex-row",
        nav: "absolute inset-x-0 top-0",
        month: "flex w-full flex-col gap-4",
        month_caption: "flex justify-center pt-1",
        caption_label: "text-sm font-medium",
        button_previous: cn(monthButton, "left-1"),
        button_next: cn(monthButton, "right-1"),
        month_grid: "w-full border-collapse",
        weekdays: "mb-1 flex justify-center",
        weekday: "w-9 pointer-coarse:w-10 rounded-md text-[0.8rem] font-normal text-muted-foreground",
        week: "mt-2 flex w-full justify-center first:mt-0",
        day: "relative size-9 pointer-coarse:size-10 text-center text-sm focus-within:z-20",
        range_start: cn(rangeCell, "rounded-l-md"),
        range_middle: rangeCell,
        range_end: cn(rangeCell, "rounded-r-md"),
        hidden: "invisible",
        ...classNames,
      }}
      labels={{ labelDayButton: dayLabel }}
      components={{ Chevron, DayButton: CalendarDay, ...components }}
      {...props}
    />
  );
}

/** The label holds the day's number as the button shows it ("14", not "14th"), so that it can be pressed by voice. */
const dayLabel = (date: Date, { today, selected }: Modifiers) =>
  `${today ? "Today, " : ""}${dateText(date, "EEEE, MMMM d, yyyy")}${selected ? ", selected" : ""}`;

/**
 * Any orientation other than "left", also a missing one, draws the right arrow.
 */
const Chevron = ({ orientation }: { orientation?: string }) =>
  orientation === "left" ? (
    <ChevronLeft className="size-4" aria-hidden />
  ) : (
    <ChevronRight className="size-4" aria-hidden />
  );

/** A day can be several things at once (today, selected, outside the month): the later line wins. */
function CalendarDay({ className, ...props }: ComponentProps<typeof DayButton>) {
  // The modifiers are read but left in `props`, because the picker's own `DayButton` needs them to
  // move the focus. A day within a range is both `selected` and `range_middle`: it first gets the
  // primary colour, then the accent that replaces it. If it also lies outside the month, both
  // lines are skipped and the half-transparent accent applies.
  const { today, outside, selected, range_middle, disabled } = props.modifiers;
  return (
    <DayButton
      className={cn(
        buttonVariants({
          variant: "ghost",
          className: "size-9 p-0 text-sm font-normal text-foreground pointer-coarse:size-10",
        }),
        outside && "text-muted-foreground/90",
        today && "bg-accent text-accent-foreground",
        selected &&
          !outside &&
          "bg-primary text-primary-foreground hover:bg-primary hover:text-primary-foreground focus:bg-primary focus:text-primary-foreground",
        range_middle &&
          !outside &&
          "bg-accent text-accent-foreground hover:bg-accent hover:text-accent-foreground focus:bg-accent focus:text-accent-foreground",
        selected && outside && "bg-accent/50 text-muted-foreground",
        disabled && "text-muted-foreground opacity-50",
        className,
      )}
      {...props}
    />
  );
}
