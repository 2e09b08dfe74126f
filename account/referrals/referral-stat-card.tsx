import { CircleQuestionMark } from "lucide-react";
import { LateHint } from "~/core/late-hint";
import { FigureTile } from "~/ui/figure-tile";

interface ReferralStatCardProps {
  label: string;
  /** Undefined while it is on its way, null when it isn't known. */
  value: number | null | undefined;
  hint?: string;
}

export const ReferralStatCard = ({ label, value, hint }: ReferralStatCardProps) => (
  <FigureTile
    value={value}
    label={
      <>
        {label} {hint && <HelpMark text={hint} about={label} />}
      </>
    }
  />
);

/** A question mark that explains a word beside it. */
export const HelpMark = ({ text, about }: { text: string; about: string }) => (
  <LateHint text={text}>
    <button
      type="button"
      aria-label={`What "${about}" means`}
      className="reach inline-flex rounded-full align-middle outline-hidden focus-visible:ring-2 focus-visible:ring-ring"
    >
      <CircleQuestionMark aria-hidden className="size-3.5" />
    </button>
  </LateHint>
);
