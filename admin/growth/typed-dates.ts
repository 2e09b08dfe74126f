import type { FormEvent } from "react";
import type { FieldValues, Path, UseFormReturn } from "react-hook-form";
import { dateText } from "~/ui/format/dates";

/** 2027-01-03T14:05, as a field for date and time holds it: by the clock of whoever sits there. */
export const fieldTime = (time: string): string => dateText(time, "yyyy-MM-dd'T'HH:mm");

/** The moment that such a field means. */
export const momentOfField = (typed: string): string => new Date(typed).toISOString();

/**
 * For the `onSubmitCapture` of a form with dates that may be left out. One of which only the day was typed is given out by
 * the browser as an empty one, and would be stored as such.
 */
export const refuseHalfDates =
  <Values extends FieldValues, Output>({ setError }: UseFormReturn<Values, unknown, Output>) =>
  (event: FormEvent<HTMLFormElement>): void => {
    const dates = event.currentTarget.querySelectorAll<HTMLInputElement>("input[name]");
    const half = [...dates].find(({ validity }) => validity.badInput);
    if (!half) return;
    event.preventDefault();
    event.stopPropagation();
    setError(half.name as Path<Values>, { message: "Complete the date, or clear it" });
    half.focus();
  };
