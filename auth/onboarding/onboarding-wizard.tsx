import { useEffect, useEffectEvent } from "react";
import { useAuth } from "~/core/session/use-auth";
import { useSafeTranslations } from "~/core/translation";
import { cn } from "~/ui/cn";
import { PageSpinner } from "~/ui/page-spinner";
import { FeaturesStep } from "./features-step";
import { InterestsStep } from "./interests-step";
import { isMainActionKey } from "./main-action-key";
import { NotificationsStep } from "./notifications-step";
import { askForPush } from "./push-permission";
import { RiskPreferenceStep } from "./risk-preference-step";
import { RiskStepSkip } from "./risk-step-skip";
import { RoleStep } from "./role-step";
import { StepTransition } from "./step-transition";
import { toggled } from "./steps";
import { SuccessStep } from "./success-step";
import { useOnboarding } from "./use-onboarding";
import { WelcomeStep } from "./welcome-step";
import { WizardBar } from "./wizard-bar";
import { WizardProgress } from "./wizard-progress";

/** The first-run wizard: what the user is here for, which markets and how much risk. */
export function OnboardingWizard() {
  const { user } = useAuth();
  return user ? <UserWizard key={user.id} userId={user.id} /> : <PageSpinner />;
}

/**
 * Scrolls to the new step's heading and gives it the focus. It runs when the heading appears, which is after the old
 * step has left.
 */
const takeFocus = (heading: HTMLElement | null) => {
  if (!heading) return;
  window.scrollTo({ top: 0 });
  heading.focus({ preventScroll: true });
};

function UserWizard({ userId }: { userId: string }) {
  const wizard = useOnboarding(userId);
  const { state, loading, saving, mainAction } = wizard;
  const step = state.currentStep;
  const isOpenEnd = step === "welcome" || step === "success";

  const pressKey = useEffectEvent((event: KeyboardEvent) => {
    if (loading || !isMainActionKey(event)) return;
    event.preventDefault();
    mainAction();
  });
  useEffect(() => {
    const listener = (event: KeyboardEvent) => pressKey(event);
    document.addEventListener("keydown", listener);
    return () => document.removeEventListener("keydown", listener);
  }, []);

  if (loading) return <PageSpinner />;
  return (
    // As high as everything below the header, so that the bar stands at the same place in short and long steps.
    <div className="relative isolate flex min-h-[calc(100dvh-3rem)] flex-col">
      {isOpenEnd && (
        <div
          aria-hidden
          className="absolute inset-x-0 top-0 -z-10 h-80 bg-radial-[at_50%_0%] from-primary/15 to-transparent to-70%"
        />
      )}
      <section
        className={cn(
          "mx-auto flex w-full max-w-3xl flex-1 flex-col px-4 py-8 sm:py-12",
          isOpenEnd && "justify-center",
        )}
      >
        {!isOpenEnd && <WizardProgress current={step} />}
        {/* Providers skip the risk question, which then shows nothing. It counts as one step with the next, so that
            only one transition is seen. */}
        <StepTransition step={step === "risk-preference" && state.selectedRole === "provider" ? "features" : step}>
          <StepView {...wizard} />
        </StepTransition>
      </section>
      <WizardBar state={state} saving={saving} onBack={wizard.goBack} onSkip={wizard.finish} onContinue={mainAction} />
    </div>
  );
}

function StepView({ state, choose, mainAction }: ReturnType<typeof useOnboarding>) {
  const view = { translate: useSafeTranslations("onboarding"), heading: takeFocus };
  const { selectedRole: role, selectedInterests: interests } = state;
  switch (state.currentStep) {
    case "welcome":
      return <WelcomeStep {...view} />;
    case "role":
      return <RoleStep {...view} selected={role} onSelect={(selectedRole) => choose({ selectedRole })} />;
    case "interests":
      return (
        <InterestsStep
          {...view}
          selected={interests}
          onToggle={(assetClass) => choose({ selectedInterests: toggled(interests, assetClass) })}
        />
      );
    case "risk-preference":
      if (role === "provider") return <RiskStepSkip onSkip={mainAction} />;
      return (
        <RiskPreferenceStep
          {...view}
          selected={state.selectedRisk}
          onSelect={(selectedRisk) => choose({ selectedRisk })}
        />
      );
    case "features":
      return <FeaturesStep {...view} role={role} />;
    case "notifications":
      return (
        <NotificationsStep
          {...view}
          pushGranted={state.pushGranted}
          onRequest={async () => choose({ pushGranted: await askForPush() })}
        />
      );
    case "success":
      return <SuccessStep {...view} role={role} />;
  }
}
