/*
 * Shows the tour of features and fits it to the role chosen earlier in the wizard. A provider gets
 * another heading and other texts on two of the cards, and doesn't get the auto-copy card; the
 * alerts card is the same for both roles. `FeatureTourCard` gives the frame and `feature-previews`
 * the pictures, and nothing here changes the wizard's state.
 */
import { Bell, Hourglass, MessageCircle, Target } from "lucide-react";
import { StepHeading } from "~/ui/step-heading";
import { AlertsPreview, AutoCopyPreview, AwaitingEntryPreview, CommunityPreview } from "./feature-previews";
import { FeatureTourCard } from "./feature-tour-card";
import type { StepProps } from "./step-props";
import type { WizardRole } from "./steps";

/**
 * `role` may be null when no choice was made. Null counts as not being a provider, so that user
 * sees the follower texts and all four cards, against three for a provider.
 */
export function FeaturesStep({ translate, heading, role }: StepProps & { role: WizardRole | null }) {
  const isProvider = role === "provider";
  // Two separate keys, so that each title can be translated for itself. The texts of the cards
  // below are fixed and don't pass through `translate`.
  const title = isProvider
    ? translate("featuresTitleProvider", { defaultValue: "What you'll ship with" })
    : translate("featuresTitle", { defaultValue: "What you'll get" });
  // The wizard passes a callback as `heading`. As the heading's ref it runs when the heading
  // appears, scrolls to the top and moves the focus there; without the ref, the focus wouldn't
  // follow the change of step.
  return (
    <>
      <StepHeading ref={heading} title={title}>
        A quick tour. Everything here is active from day one, but for what says "soon".
      </StepHeading>
      <div className="flex flex-col gap-3">
        <FeatureTourCard
          icon={Hourglass}
          title="Awaiting-entry feed"
          body={
            isProvider
              ? "When you post a limit or stop order, followers see it in a dedicated lane with live distance-to-trigger. They can prep alerts before you even fire."
              : "Pending limit / stop orders from providers you follow appear with live distance-to-entry (pips or %). Prep before the market gets there."
          }
          preview={<AwaitingEntryPreview />}
        />
        <FeatureTourCard
          icon={Bell}
          title="Real-time alerts"
          body="In-app bell, push notifications (soon), and email for every important state change — near entry (Trader+), triggered, TP hit, SL hit. Mute any conversation or provider (soon) anytime."
          preview={<AlertsPreview />}
        />
        <FeatureTourCard
          icon={MessageCircle}
          title="Community & channels"
          body={
            isProvider
              ? "Chat 1:1 with followers, create trading groups, and run your own broadcast channel. Every signal you post is automatically mirrored to your channel."
              : "Direct message traders, join group chats, and subscribe to provider broadcast channels for rationale, market commentary, and trade context."
          }
          preview={<CommunityPreview />}
        />
        {!isProvider && (
          <FeatureTourCard
            icon={Target}
            title="Auto-copy to your broker"
            badge="Pro"
            isComing
            body="Pro plan: execute any signal directly on MT4/MT5 or Exness via your own API key. No webhooks, no Zapier, just Vornacle."
            preview={<AutoCopyPreview />}
          />
        )}
      </div>
    </>
  );
}
