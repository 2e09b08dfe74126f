import { Checkbox } from "~/ui/checkbox";
import { AnswerCard, type AnswerCardProps } from "./answer-card";

interface CheckCardProps extends AnswerCardProps {
  isChecked: boolean;
  onChange: (isChecked: boolean) => void;
  isWrong?: boolean;
}

/** Something to tick. */
export const CheckCard = ({ isChecked, onChange, isWrong, ...card }: CheckCardProps) => (
  <AnswerCard {...card} isChosen={isChecked}>
    {(ties) => <Checkbox {...ties} aria-invalid={isWrong} checked={isChecked} onCheckedChange={onChange} />}
  </AnswerCard>
);
