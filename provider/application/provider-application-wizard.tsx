/*
 * Chooses what an applicant sees: a spinner during the lookup of an earlier application, the
 * screen for that application, the form, or the intro. The order matters, as an earlier
 * application comes before the wizard's own phase. The hook holds the phase and the slide, and
 * this component the rest.
 */
import { useQuery } from "@tanstack/react-query";
import { useEffect, useState } from "react";
import { late } from "~/core/late";
import { LateForm } from "~/core/late-form";
import { useLocaleRouter } from "~/core/locale/navigation";
import { PageSpinner } from "~/ui/page-spinner";
import { existingApplication } from "../existing-application";
import { ExistingApplicationScreen, hasScreen } from "./existing-application-screen";
import { IntroScreen, type SlideDirection } from "./intro-screen";
import { useProviderWizard } from "./use-provider-wizard";

const applicationForm = late(() => import("./application-form").then((file) => file.ApplicationForm));

interface ProviderApplicationWizardProps {
  user: { id: string; email?: string };
  onComplete: () => void;
  onCancel: () => void;
}

/**
 * Shows what the programme offers, and then the application form. People who have applied before first see their
 * application.
 */
export function ProviderApplicationWizard({ user, onComplete, onCancel }: ProviderApplicationWizardProps) {
  const { push } = useLocaleRouter();
  const existing = useQuery(existingApplication(user.id));
  const wizard = useProviderWizard(user, onComplete);
  // Lives only as long as this component: after a remount the earlier application shows first
  // again.
  const [appliesAgain, setAppliesAgain] = useState(false);
  const [direction, setDirection] = useState<SlideDirection>(1);
  // Starts on the form's script after the first render, while the applicant is still busy with the
  // intro.
  useEffect(applicationForm.fetch, []);

  const move = (by: SlideDirection) => {
    // The slides need the direction of this very move: from index 2, a step of -1 shows index 1
    // and sends the old slide out to the right.
    setDirection(by);
    wizard.showSlide(wizard.introStep + by);
  };

  if (existing.isPending) return <PageSpinner />;
  // A lookup that fails without data, or a status without a screen, leads on to the wizard as for
  // a new applicant.
  if (existing.data && hasScreen(existing.data.status) && !appliesAgain) {
    return (
      <ExistingApplicationScreen
        application={existing.data}
        onView={() => push("/my-application")}
        onApplyAgain={() => setAppliesAgain(true)}
        onGoBack={onCancel}
      />
    );
  }
  if (wizard.phase === "application") {
    return (
      <LateForm script={applicationForm} loading={<PageSpinner />}>
        {(ApplicationForm) => <ApplicationForm wizard={wizard} />}
      </LateForm>
    );
  }
  return (
    <IntroScreen
      index={wizard.introStep}
      direction={direction}
      onCancel={onCancel}
      onBack={() => move(-1)}
      onContinue={() => move(1)}
      onStart={wizard.start}
    />
  );
}
