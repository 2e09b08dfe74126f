import { type ReactNode, useEffect } from "react";
import { ErrorPanel } from "~/ui/error-panel";
import { Spinner } from "~/ui/spinner";
import { type Late, useLate } from "./late";

interface LateFormProps<Form> {
  /** `late(() => import("./goal-form").then((file) => file.GoalForm))` */
  script: Late<Form>;
  /** Shown until the form has been fetched. */
  loading?: ReactNode;
  children: (form: Form) => ReactNode;
}

/** Fetches a form when it is shown, since the code that checks forms is too heavy to come with a page. */
export function LateForm<Form>({ script, loading = <LoadingForm />, children }: LateFormProps<Form>) {
  const { data: form, error, refetch } = useLate(script);
  useFormFocus(form !== undefined);

  if (form !== undefined) return children(form);
  if (!error) return loading;
  return (
    <ErrorPanel
      title="Couldn't load the form"
      description="Check your connection and try again."
      className="m-5"
      onRetry={refetch}
    />
  );
}

/**
 * Moves the focus into the form once it is there. A dialog that opened before that has put it on its closing button.
 */
export function useFormFocus(isThere: boolean): void {
  useEffect(() => {
    const dialog = isThere && document.activeElement?.closest("[role=dialog]");
    if (dialog) dialog.querySelector<HTMLElement>("form :is(input, textarea, button, [tabindex='0'])")?.focus();
  }, [isThere]);
}

/** Stands where a form will be. */
export const LoadingForm = ({ label = "Loading form" }: { label?: string }) => (
  <div role="status" aria-label={label} className="flex min-h-64 items-center justify-center">
    <Spinner />
  </div>
);
