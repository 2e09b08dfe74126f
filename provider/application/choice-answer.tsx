/*
 * Joins an answer field to a select: the choice props go to the select, the rest describe the
 * question, and the field hands the select its ties.
 */
import { type ChoiceProps, ChoiceSelect } from "~/ui/choice-select";
import { AnswerField, type AnswerFieldProps } from "./answer-field";

type ChoiceAnswerProps = Omit<AnswerFieldProps, "children"> &
  Pick<ChoiceProps, "choices" | "placeholder" | "value" | "onChange">;

/** A question with one of several answers. */
export const ChoiceAnswer = ({ choices, placeholder, value, onChange, ...question }: ChoiceAnswerProps) => (
  <AnswerField {...question}>
    {(ties) => <ChoiceSelect {...ties} {...{ choices, placeholder, value, onChange }} />}
  </AnswerField>
);
