/*
 * Wraps a checkbox in an answer card. One tick state, held by the parent, drives both the checkbox
 * and the card's chosen look, and a wrong answer also marks the card's border.
 */
import { Checkbox } from "~/ui/checkbox";
import { cn } from "~/ui/cn";
import { AnswerCard, type AnswerCardProps } from "./answer-card";

interface CheckCardProps extends AnswerCardProps {
  isChecked: boolean;
  onChange: (isChecked: boolean) => void;
  isWrong?: boolean;
}

/** Something to tick. */
export const CheckCard = ({ isChecked, onChange, isWrong, className, ...card }: CheckCardProps) => (
  <AnswerCard {...card} isChosen={isChecked} className={cn(isWrong && "border-destructive", className)}>
    {(ties) => <Checkbox {...ties} aria-invalid={isWrong} checked={isChecked} onCheckedChange={onChange} />}
  </AnswerCard>
);
