export type PaymentStep = "send" | "verify" | "noted" | "success";

/** How far somebody has come with paying for a plan. */
export interface PaymentFlow {
  /** The name of the selected plan. */
  plan: string | null;
  coin: string;
  step: PaymentStep;
  hash: string;
  /** Why a noted transfer isn't confirmed yet, in the backend's words. */
  reason: string | null;
  /** The payment's row, once it is saved. */
  paymentId: string | null;
  /** Counts the selections of a plan. An answer that belongs to an earlier one is ignored. */
  round: number;
}

export const noPayment: PaymentFlow = {
  plan: null,
  coin: "USDT_TRC20",
  step: "send",
  hash: "",
  reason: null,
  paymentId: null,
  round: 0,
};

export type PaymentEvent =
  | { type: "selected"; plan: string | null }
  | { type: "coin"; coin: string }
  | { type: "typed"; hash: string }
  | { type: "moved"; step: "send" | "verify" }
  | { type: "saved"; paymentId: string; round: number }
  | { type: "noted"; reason: string; round: number }
  | { type: "found"; paymentId: string; hash: string; coin: string }
  | { type: "verified"; round: number };

export function paymentFlow(flow: PaymentFlow, event: PaymentEvent): PaymentFlow {
  switch (event.type) {
    case "selected":
      if (event.plan === "Free") return flow;
      return { ...noPayment, coin: flow.coin, plan: event.plan, round: flow.round + 1 };
    case "coin":
      return { ...flow, coin: event.coin };
    case "typed":
      return { ...flow, hash: event.hash };
    case "moved":
      return { ...flow, step: event.step };
    case "saved":
      if (event.round !== flow.round) return flow;
      return { ...flow, paymentId: event.paymentId, hash: "", step: "verify" };
    case "noted":
      return event.round === flow.round ? { ...flow, reason: event.reason, step: "noted" } : flow;
    case "found":
      return { ...flow, paymentId: event.paymentId, hash: event.hash, coin: event.coin, step: "noted" };
    case "verified":
      return event.round === flow.round ? { ...flow, step: "success" } : flow;
  }
}
