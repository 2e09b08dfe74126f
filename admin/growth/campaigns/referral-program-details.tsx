/*
 * Shows one referral program in a dialog that is open for as long as it is rendered, so the parent
 * closes it by no longer rendering it. A reward is held as a type and a bare number, and a lookup
 * by type turns the two into text.
 */
import { Detail } from "~/admin/detail";
import { Button } from "~/ui/button";
import { Dialog, DialogContent, DialogDescription, DialogFooter, DialogHeader, DialogTitle } from "~/ui/dialog";
import { grouped } from "~/ui/format/counts";
import { fullDay } from "~/ui/format/dates";
import { shortAmount, shortDollars } from "~/ui/format/money";
import { ActiveBadge } from "./active-button";

import type { ReferralProgram } from "./referral-programs";

/**
 * Keyed by any string, not just by the three types below, so a lookup can find nothing and has to
 * allow for that.
 */
const rewards: Record<string, (value: number) => string> = {
  credits: (value) => `${shortAmount(value)} credits`,
  percentage: (value) => `${shortAmount(value)}% off`,
  fixed: shortDollars,
};

/**
 * A type without an entry falls back to the bare number: 50 of type "credits" is written with the
 * word "credits" after it, 50 of an unknown type without a word.
 */
const rewardText = (type: string, value: number) => rewards[type]?.(value) ?? shortAmount(value);

interface ReferralProgramDetailsProps {
  program: ReferralProgram;
  onClose: () => void;
}

/**
 * Since the dialog is rendered as open, the only change it can ask for is to close. That is why
 * onClose serves both the dialog and the button, and ignores the value that the dialog passes.
 */
export const ReferralProgramDetails = ({ program, onClose }: ReferralProgramDetailsProps) => (
  <Dialog open onOpenChange={onClose}>
    <DialogContent className="max-w-md">
      <DialogHeader>
        <DialogTitle className="flex flex-wrap items-center gap-2 pr-6 leading-snug max-sm:justify-center">
          {program.name}
          <ActiveBadge isActive={program.is_active} />
        </DialogTitle>
        <DialogDescription className="wrap-anywhere">{program.description || "No description"}</DialogDescription>
      </DialogHeader>
      <dl className="grid grid-cols-2 gap-4">
        <Detail name="Referrer Reward">
          {rewardText(program.referrer_reward_type, program.referrer_reward_value)}
        </Detail>
        <Detail name="Referee Reward">{rewardText(program.referee_reward_type, program.referee_reward_value)}</Detail>
        <Detail name="Max Referrals per User">
          {program.max_referrals_per_user === null ? "Unlimited" : grouped(program.max_referrals_per_user)}
        </Detail>
        <Detail name="Created">{fullDay(program.created_at)}</Detail>
      </dl>
      <DialogFooter>
        <Button variant="outline" onClick={onClose}>
          Close
        </Button>
      </DialogFooter>
    </DialogContent>
  </Dialog>
);
