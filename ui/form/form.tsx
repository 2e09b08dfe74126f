import { type ComponentProps, useEffect, useRef, useState } from "react";
import { type FieldValues, FormProvider, type UseFormReturn, useFormState } from "react-hook-form";
import { cn } from "../cn";
import { wrongMessageStyle } from "../field-style";
import { FormBusy } from "../submit-button";

interface FormProps<Input extends FieldValues, Output> extends Omit<ComponentProps<"form">, "onSubmit"> {
  form: UseFormReturn<Input, unknown, Output>;
  /** Gets what was typed once the schema has nothing against it. */
  onSubmit: (values: Output) => unknown;
  /** Something is wrong. Its field says so and has the focus; this is for what else must happen. */
  onRefused?: () => void;
  /** What was submitted is on its way; of the mutation: `isPending`. */
  isBusy: boolean;
}

export function Form<Input extends FieldValues, Output>({
  form,
  onSubmit,
  onRefused,
  isBusy,
  className,
  children,
  ...props
}: FormProps<Input, Output>) {
  const element = useRef<HTMLFormElement>(null);
  const { submitCount } = useFormState({ control: form.control });
  const reasons = useRef<string[]>([]);
  // What is wrong with all values together, or with one that has no field, would stop the form without a word.
  const [unshown, setUnshown] = useState<string[]>([]);

  useEffect(() => {
    if (submitCount === 0) return setUnshown([]);
    // The first on the screen, in whatever order they were drawn.
    const wrong = element.current?.querySelector<HTMLElement>("[aria-invalid=true]");
    wrong?.focus();
    setUnshown(wrong ? [] : reasons.current);
  }, [submitCount]);

  const submit = form.handleSubmit(
    (values) => {
      reasons.current = [];
      onSubmit(values);
    },
    (errors) => {
      reasons.current = Object.values(errors).flatMap((error) => (error?.message ? [String(error.message)] : []));
      onRefused?.();
    },
  );

  return (
    <FormProvider {...form}>
      <FormBusy value={isBusy}>
        <form
          {...props}
          ref={element}
          noValidate
          onSubmit={(event) => {
            // The form of a dialog may stand within another form.
            event.stopPropagation();
            void submit(event);
          }}
          className={cn("flex flex-col gap-4", className)}
        >
          {children}
          {unshown.map((message) => (
            <p key={message} role="alert" className={wrongMessageStyle}>
              {message}
            </p>
          ))}
        </form>
      </FormBusy>
    </FormProvider>
  );
}
