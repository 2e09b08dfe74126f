import { Check, X } from "lucide-react";
import type { ReactNode } from "react";
import { Button, type ButtonProps } from "~/ui/button";
import { cn } from "~/ui/cn";

export type Verdict = "approved" | "rejected";

const looks = {
  approved: { icon: Check, color: "text-buy" },
  rejected: { icon: X, color: "text-sell" },
};

interface DecisionButtonsProps {
  /** The texts of the two buttons. */
  yes?: string;
  no?: string;
  onDecide: (verdict: Verdict) => void;
  isBusy?: boolean;
  /** Something that is approved already can only be rejected. */
  isApproved?: boolean;
  /** Further buttons. */
  children?: ReactNode;
}

/** At the foot of a card, or at its side where there is room. */
export const DecisionButtons = ({
  yes = "Approve",
  no = "Reject",
  onDecide,
  isBusy = false,
  isApproved = false,
  children,
}: DecisionButtonsProps) => (
  <div className="flex shrink-0 gap-2 max-sm:*:flex-1">
    <DecisionButton verdict="approved" text={yes} isOff={isBusy || isApproved} onDecide={onDecide} />
    <DecisionButton verdict="rejected" text={no} isOff={isBusy} onDecide={onDecide} />
    {children}
  </div>
);

interface DecisionButtonProps extends Pick<DecisionButtonsProps, "onDecide"> {
  verdict: Verdict;
  text: string;
  isOff: boolean;
}

function DecisionButton({ verdict, text, isOff, onDecide }: DecisionButtonProps) {
  const { icon: Icon, color } = looks[verdict];
  return (
    <Button
      variant="outline"
      // A button that is really disabled would lose the focus with the press that disables it.
      aria-disabled={isOff}
      className={`aria-disabled:opacity-50 ${color}`}
      onClick={() => {
        if (!isOff) onDecide(verdict);
      }}
    >
      <Icon aria-hidden />
      {text}
    </Button>
  );
}

/** The two at the foot of a dialog or form that shows what they decide about. */
export const RejectButton = ({ className, ...button }: Omit<ButtonProps, "children">) => (
  <Button variant="outline" size="lg" {...button} className={cn("text-sell max-sm:h-11", className)}>
    <X aria-hidden />
    Reject
  </Button>
);

export const ApproveButton = ({ className, children = "Approve", ...button }: ButtonProps) => (
  <Button size="lg" {...button} className={cn("max-sm:h-11", className)}>
    <Check aria-hidden />
    {children}
  </Button>
);
