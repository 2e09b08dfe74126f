/*
 * Lets an applicant type the address of their trading account and have it verified. The address
 * and the verdict both live in the wizard's data, not here, so they are read from props and
 * written through updateData. A verdict belongs to exactly one address: editing clears it, and an
 * answer that arrives for an earlier address is dropped. The verdict then sets the border of the
 * input and the look of the button.
 */
import { Link2, RefreshCw } from "lucide-react";
import { useRef } from "react";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { say } from "~/core/say";
import { BrandMarkPulse } from "~/ui/brand-loader";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";
import { formFieldStyle, wrongMessageStyle } from "~/ui/field-style";
import { capitalized } from "~/ui/format/capitalized";
import { Input } from "~/ui/input";
import { AnswerField } from "./answer-field";
import { isMyfxbookUrl, myfxbookHome, verifyMyfxbookAccount, withScheme } from "./verify-myfxbook-account";
import type { StepProps } from "./wizard-data";

/** The address of the trading account, and the button that has it judged. */
export function AccountCheck({ data, updateData, errors }: StepProps<"myfxbookUrl" | "myfxbookValidation">) {
  const { myfxbookUrl: url, myfxbookValidation: verdict } = data;
  // Holds the newest address across renders. The check below can't use url for that, since its
  // callback keeps the value from the moment of the press.
  const typed = useRef(url);
  const verify = useSingleMutation({
    mutationKey: ["validate-myfxbook"],
    mutationFn: verifyMyfxbookAccount,
    onError: (error) => console.error("Validation error:", error),
    meta: { changes: [], failed: "Failed to validate account" },
  });

  // Suppose address A is sent and changed to B before the answer comes: url is still A in here,
  // the ref says B, and the result is discarded without a message. If nothing changed, the verdict
  // is stored whether it is good or bad, and only the message differs.
  const check = () =>
    verify.mutate(url, {
      onSuccess: (result) => {
        // The answer is about the old address if it was changed in the meantime.
        if (typed.current !== url) return;
        updateData("myfxbookValidation", result);
        if (result.isValid) say("success", `Account verified! You qualify for ${capitalized(result.tier)} Tier`);
        else say("error", "Account does not meet minimum requirements");
      },
    });

  return (
    <AnswerField
      icon={Link2}
      label="MyFXBook Profile URL"
      isRequired
      hint={
        <>
          Your account must be set to public. We pull metrics directly from MyFXBook.
          {errors.myfxbookValidation && (
            <span className={cn("mt-1 block", wrongMessageStyle)}>{errors.myfxbookValidation}</span>
          )}
        </>
      }
      error={errors.myfxbookUrl}
    >
      {(ties) => (
        <div className="flex gap-2">
          <Input
            {...ties}
            aria-invalid={Boolean(errors.myfxbookUrl || errors.myfxbookValidation)}
            inputMode="url"
            autoCapitalize="none"
            autoComplete="off"
            spellCheck={false}
            placeholder={`${myfxbookHome}/members/yourusername/yourportfolio/123456`}
            className={cn(formFieldStyle, verdict && (verdict.isValid ? "border-success" : "border-destructive"))}
            value={url}
            onChange={({ target }) => {
              // The ref and the wizard's data must receive the identical string, scheme included.
              // If one held the raw text, the comparison in the check would fail and valid answers
              // would be thrown away.
              typed.current = withScheme(target.value);
              updateData("myfxbookUrl", typed.current);
              // The old verdict says nothing about the new address. When there is none, the extra
              // update is skipped.
              if (verdict) updateData("myfxbookValidation", null);
            }}
          />
          <Button
            type="button"
            variant={verdict?.isValid ? "outline" : "default"}
            aria-label={verdict ? "Verify again" : "Verify"}
            className="h-9 min-w-18 shrink-0 max-sm:h-11"
            disabled={!isMyfxbookUrl(url) || verify.isPending}
            onClick={check}
          >
            {verify.isPending ? <BrandMarkPulse /> : verdict ? <RefreshCw aria-hidden /> : "Verify"}
          </Button>
        </div>
      )}
    </AnswerField>
  );
}
