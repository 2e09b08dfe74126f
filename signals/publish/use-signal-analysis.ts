/*
 * Asks a backend function for a written analysis of the signal in the form and puts the answer
 * into the form's analysis. The values are read once when generation starts and travel with the
 * request, so the reply can be compared with what the form holds when it arrives. Failures on the
 * way are thrown and end up in the mutation's error handling.
 */
import { callFunction } from "~/core/backend/call-function";
import { storedSession } from "~/core/backend/session-store";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { say } from "~/core/say";
import type { SignalFormInput } from "./signal-form-schema";
import type { SignalForm } from "./unfinished-signal";

async function generateSignalAnalysis(signal: SignalFormInput): Promise<string> {
  // Checked first, so that a signed-out user gets this error and no request is sent.
  if (!storedSession()) throw new Error("Please sign in to generate AI analysis");
  const body = {
    asset: signal.asset,
    direction: signal.direction,
    entryPrice: signal.entry_price ?? undefined,
    stopLoss: signal.stop_loss,
    takeProfit: signal.take_profit_1,
    riskLevel: signal.risk_level,
    assetType: signal.asset_type,
  };
  const reply = await callFunction<{ analysis?: unknown }>(
    "generate-signal-analysis",
    body,
    "Failed to generate analysis",
  );
  // The type argument of callFunction promises nothing at run time, so the reply is checked here.
  // Anything but a string would otherwise end up in the form as its analysis.
  if (typeof reply?.analysis !== "string") throw new Error("Failed to generate AI analysis");
  return reply.analysis;
}

/** Has the backend write the analysis. The text arrives in the form even when its dialog was closed meanwhile. */
export function useSignalAnalysis(form: SignalForm) {
  const { mutate, isPending } = useSingleMutation({
    mutationKey: ["generate-signal-analysis"],
    mutationFn: generateSignalAnalysis,
    meta: { changes: [], failed: "Failed to generate AI analysis" },
    // If the analysis was asked for EUR/USD and the form holds XAU/USD by now, the text is
    // discarded and the user is told so.
    onSuccess: (analysis, signal) => {
      // The signal may have been published in the meantime, and the form is then used for the next one.
      if (form.getValues("asset") === signal.asset) {
        // Replaces whatever the analysis held, including text typed while the request was running.
        form.setValue("analysis", analysis);
        say("success", "AI analysis generated!");
      } else say("info", `The analysis of ${signal.asset} came too late to be used`);
    },
    onError: (error) => console.error("Error generating analysis:", error),
  });
  // Takes the values as typed, without running the schema: only asset, stop loss and first target
  // must be filled in, and null, 0 and NaN count as missing. The entry may be absent, as it is for
  // market orders.
  const generate = () => {
    const signal = form.getValues();
    if (signal.asset && signal.stop_loss && signal.take_profit_1) mutate(signal);
    else say("error", "Please fill in asset, stop loss, and take profit first");
  };
  return { generate, isGenerating: isPending };
}
