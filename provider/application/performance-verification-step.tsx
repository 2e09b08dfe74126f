/*
 * Collects what backs up a track record: a link to a trading account, the type of account and the
 * length of the record. It keeps no state. The account check receives all of the step's props,
 * while the two selects report through updateData. As soon as the data holds a validation, its
 * verdict shows below the questions in the same card.
 */
import { CircleAlert, ExternalLink, Link2, Lock } from "lucide-react";
import { Card } from "~/ui/card";
import { AccountCheck } from "./account-check";
import { ChoiceAnswer } from "./choice-answer";
import { NoteBox } from "./note-box";
import { StepTitle } from "./step-title";
import { VerdictPanel } from "./verdict-panel";
import { myfxbookHome } from "./verify-myfxbook-account";
import type { StepProps } from "./wizard-data";

/**
 * The keys are the answers that go into the data, and the texts are only their labels. A label can
 * change freely, but a new key no longer matches answers given before.
 */
const accountTypes = { live: "Live Account", demo: "Demo Account" };
/**
 * The keys count in months where most labels count in years: "12-24" reads "1-2 years". The first
 * one starts at 6 months, the same minimum that the requirements in this step name, so the two
 * should change together. The keys aren't plain integers, so the object keeps them in the order
 * written here.
 */
const recordLengths = { "6-12": "6-12 months", "12-24": "1-2 years", "24-36": "2-3 years", "36+": "3+ years" };

/**
 * The props stay whole because AccountCheck gets them all. The step itself reads the two selected
 * answers and the validation, and only passes myfxbookUrl on. The minimum requirements are fixed
 * text: nothing in this step compares an answer with them.
 */
export function PerformanceVerificationStep(
  props: StepProps<"myfxbookUrl" | "accountType" | "trackRecordLength" | "myfxbookValidation">,
) {
  const { data, updateData } = props;
  return (
    <>
      <StepTitle title="Performance Verification">
        Link your trading account to verify your track record. Verification is required to monetize and remain listed.
      </StepTitle>
      <div className="flex flex-col gap-6">
        <NoteBox icon={Lock} title="Read-Only Access">
          Vornacle connects via <strong className="font-semibold text-foreground">read-only access</strong> and cannot
          place, modify, or close any trades on your account.
        </NoteBox>
        <Card className="flex flex-col gap-5 p-4 sm:p-5">
          <header className="flex items-center gap-3">
            <span className="flex size-9 shrink-0 items-center justify-center rounded-lg bg-primary/10">
              <Link2 aria-hidden className="size-4.5 text-primary" />
            </span>
            <div>
              <h2 className="text-sm font-semibold">MyFXBook Verification</h2>
              <p className="text-xs text-muted-foreground">Link your public trading account</p>
            </div>
          </header>
          <AccountCheck {...props} />
          <div className="grid gap-4 sm:grid-cols-2">
            <ChoiceAnswer
              label="Account Type"
              choices={accountTypes}
              placeholder="Select type"
              value={data.accountType}
              onChange={(type) => updateData("accountType", type)}
            />
            <ChoiceAnswer
              label="Track Record Length"
              choices={recordLengths}
              placeholder="Select length"
              value={data.trackRecordLength}
              onChange={(length) => updateData("trackRecordLength", length)}
            />
          </div>
          {data.myfxbookValidation && <VerdictPanel verdict={data.myfxbookValidation} />}
        </Card>
        <NoteBox icon={CircleAlert} title="Minimum Requirements">
          <ul>
            <li>- Minimum 6 months of verified trading history</li>
            <li>- Profit Factor &gt;= 1.50</li>
            <li>- Max Drawdown &lt;= 25%</li>
            <li>- Win Rate &gt;= 45%</li>
          </ul>
        </NoteBox>
        <a
          href={myfxbookHome}
          target="_blank"
          rel="noopener noreferrer"
          className="reach brand-link flex items-center gap-1.5 self-center text-xs"
        >
          Don't have a MyFXBook account? Create one here
          <ExternalLink aria-hidden className="size-3.5" />
        </a>
      </div>
    </>
  );
}
