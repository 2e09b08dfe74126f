import { type ComponentProps, useEffect, useRef, useState } from "react";
import { type FieldError, type FieldValues, FormProvider, type UseFormReturn, useFormState } from "react-hook-form";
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
  const { submitCount, isSubmitSuccessful, errors } = useFormState({ control: form.control });

  const [isShown, setShown] = useState(true);

  useEffect(() => {
    if (submitCount === 0) return;
    // The first on the screen, in whatever order they were drawn.
    const wrong = element.current?.querySelector<HTMLElement>("[aria-invalid=true]");
    wrong?.focus();
    setShown(isSubmitSuccessful || Boolean(wrong));
  }, [submitCount, isSubmitSuccessful]);

  // What is wrong with all values together, or with one that has no field, would stop the form without a word.
  const unshown = isShown ? [] : (Object.values(errors) as FieldError[]).filter(({ message }) => message);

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
            void form.handleSubmit((values) => void onSubmit(values), onRefused)(event);
          }}
          className={cn("flex flex-col gap-4", className)}
        >
          {children}
          {unshown.map(({ message }) => (
            <p key={message} role="alert" className={wrongMessageStyle}>
              {message}
            </p>
          ))}
        </form>
      </FormBusy>
    </FormProvider>
  );
}
