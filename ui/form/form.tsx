import { type ComponentProps, useEffect, useRef, useState } from "react";
import { type FieldValues, FormProvider, type UseFormReturn, useFormState } from "react-hook-form";
import { cn } from "../cn";
import { wrongMessageStyle } from "../field-style";
import { FormBusy } from "../submit-button";

interface FormProps<Input extends FieldValues, Output> extends Omit<ComponentProps<"form">, "onSubmit"> {
  form: UseFormReturn<Input, unknown, Output>;
  /** Called with the values once the schema accepts them. */
  onSubmit: (values: Output) => unknown;
  /**
   * Called when the schema refuses the values. The wrong field then says why and has the focus; this is for what else
   * must happen.
   */
  onRefused?: () => void;
  /** Whether the values are still being saved: the mutation's `isPending`. */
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
  // Messages that no field shows, because they are about all values together or about one without a field. Without
  // them, nobody would know why nothing is sent.
  const [unshown, setUnshown] = useState<string[]>([]);

  useEffect(() => {
    if (submitCount === 0) return setUnshown([]);
    // The first wrong field on the screen; fields can be drawn in another order.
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
            // A dialog's form can be part of another form, which would hear of this event, too.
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
