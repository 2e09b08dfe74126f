import type { FormEvent } from "react";
import type { FieldValues, Path, UseFormReturn } from "react-hook-form";
import { dateText } from "~/ui/format/dates";

/** A time as a field for date and time holds it, such as 2027-01-03T14:05 in the user's time zone. */
export const fieldTime = (time: string): string => dateText(time, "yyyy-MM-dd'T'HH:mm");

/** The moment that the value of such a field means. */
export const momentOfField = (typed: string): string => new Date(typed).toISOString();

/**
 * For the `onSubmitCapture` of a form with optional dates. When only the day of one was typed, the browser gives out an
 * empty value, which would be stored as no date.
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
