/*
 * Draws a radio group in which each choice is an answer card around its own radio item. The parent
 * holds the chosen value, and a card is chosen when its value equals that one. Values must differ,
 * as they are also the React keys.
 */
import type { ComponentProps } from "react";
import { RadioGroup, RadioGroupItem } from "~/ui/radio-group";
import { AnswerCard, type AnswerCardProps } from "./answer-card";

interface ChoiceCardsProps extends Omit<ComponentProps<typeof RadioGroup>, "onValueChange" | "onChange"> {
  choices: ({ value: string } & AnswerCardProps)[];
  value: string;
  onChange: (value: string) => void;
}

/** A few answers of which one holds. */
export const ChoiceCards = ({ choices, value: chosen, onChange, ...group }: ChoiceCardsProps) => (
  <RadioGroup {...group} value={chosen} onValueChange={onChange}>
    {choices.map(({ value, ...card }) => (
      <AnswerCard key={value} {...card} isChosen={value === chosen} className={value === chosen ? "bg-primary/10" : ""}>
        {(ties) => <RadioGroupItem {...ties} value={value} />}
      </AnswerCard>
    ))}
  </RadioGroup>
);
