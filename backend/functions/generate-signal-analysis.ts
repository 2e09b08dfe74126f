/*
 * Turns the figures of a trade idea into a short text for a signed-in user, with fixed sentences
 * and no outside service. A forgiving schema reads the body: unusable prices become null and
 * unknown choices get a default. The handler then insists on an asset, a stop and a target before
 * the text is built.
 */
import { z } from "zod";
import type { Handler } from "../server/backend";
import { json, Refusal } from "../server/http";
import { jsonBody } from "../server/json-body";
import { signedInUser } from "../server/signed-in-user";

/** Forms send prices as numbers or as typed. */
const price = z.coerce.number().positive().nullish().catch(null);

/**
 * An empty price field is coerced to 0, fails `positive` and ends as null, so it counts as not
 * given. The asset has no such fallback: more than 20 characters after trimming fail the whole
 * body.
 */
const setup = z.object({
  asset: z.string().trim().max(20).default(""),
  direction: z.enum(["buy", "sell"]).catch("buy"),
  entryPrice: price,
  stopLoss: price,
  takeProfit: price,
  riskLevel: z.enum(["low", "medium", "high"]).catch("medium"),
  assetType: z.string().max(20).nullish(),
});

interface Setup {
  asset: string;
  direction: "buy" | "sell";
  entry: number | null;
  stop: number;
  target: number;
  risk: "low" | "medium" | "high";
}

const advice = {
  low: "The setup is rated low risk, so a usual position size fits.",
  medium: "The setup is rated medium risk, so keep the position size moderate.",
  high: "The setup is rated high risk, so trade it small or wait for confirmation.",
};

/** Two or three sentences about a trade idea, made from its figures alone. */
function describeSetup({ asset, direction, entry, stop, target, risk }: Setup): string {
  const [way, wrongSide] = direction === "buy" ? ["higher", "below"] : ["lower", "above"];
  const from = entry ? ` from ${entry}` : " from the market price";
  const idea = `This ${direction} idea expects ${asset} to move ${way}${from} towards ${target}; it is void ${wrongSide} ${stop}.`;
  // A buy at 100 with stop 95 and target 110 gives 10 / 5, so "2.0 times". An entry equal to the
  // stop divides by zero, and a missing entry gives NaN; the finite check then drops the sentence.
  const ratio = entry ? Math.abs(target - entry) / Math.abs(entry - stop) : Number.NaN;
  const reward = Number.isFinite(ratio) ? `The first target pays ${ratio.toFixed(1)} times the amount at risk.` : "";
  return [idea, reward, advice[risk]].filter(Boolean).join(" ");
}

export const generateSignalAnalysis: Handler = async (request, backend) => {
  await signedInUser(request, backend);
  const { asset, direction, entryPrice, stopLoss, takeProfit, riskLevel } = await jsonBody(request, setup);
  // The schema lets no zero through, so a falsy price here means a missing one. The entry may be
  // missing: the text then speaks of the market price.
  if (!asset || !stopLoss || !takeProfit) {
    throw new Refusal(400, "Asset, stop loss and take profit are needed for an analysis");
  }
  const analysis = describeSetup({
    asset,
    direction,
    entry: entryPrice ?? null,
    stop: stopLoss,
    target: takeProfit,
    risk: riskLevel,
  });
  return json({ analysis });
};
